/*
 * Fetches one page over HTTP and shows it as HTML in a popup that reports its closing before it
 * destroys itself.
 */
#include "Shell/LocalWebPage.h"

#include "Platform/Http.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Services.h"

#include <QUrl>

namespace Pelmora {

void LocalWebPage::Open(const QString &address)
{
    HideAction = [this] {
        emit Platform::Local::Screen::instance().webPageClosed();
        destroy();
    };
    m_host = QUrl(address).host();
    startTask(this, load(address));
    Show();
}

Task<> LocalWebPage::load(QString address)
{
    const Platform::HttpRequest request{.url = address};
    const Platform::HttpAnswer page = co_await Platform::services().http->send(request);
    // The error is plain text shown as HTML, so it is escaped; the page keeps its markup.
    m_html = page ? QString::fromUtf8(page.body) : page.error.toHtmlEscaped();
    m_loading = false;
    emit changed();
}

} // namespace Pelmora
