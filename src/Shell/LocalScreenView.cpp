#include "Shell/LocalScreenView.h"

#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Shell/LocalWebPage.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

void LocalScreenView::created()
{
    using Platform::Local::Screen;
    const Screen *screen = &Screen::instance();
    connect(screen, &Screen::adStarted, this, &LocalScreenView::showAd);
    connect(screen, &Screen::adEnded, this, &LocalScreenView::endAd);
    connect(screen, &Screen::bannerChanged, this, &LocalScreenView::showBanner);
    connect(screen, &Screen::textCopied, this,
            [this] { emit noted(text(QStringLiteral("share_copied")), QStringLiteral("UI/copy")); });
    connect(screen, &Screen::consentAsked, this, [](const std::function<void(bool)> &answer) {
        showNotice(
            {"UI/lock", "consent_title", "consent_form_message", "consent_form_allow", "consent_form_decline"},
            [answer] { answer(true); }, [answer] { answer(false); });
    });
    connect(screen, &Screen::reviewRequested, this,
            [this] { emit noted(text(QStringLiteral("review_requested")), QStringLiteral("UI/star")); });
    connect(screen, &Screen::webPageOpened, this, [this](const QString &address) {
        if (auto *page = createView<LocalWebPage>(QStringLiteral("Shell/LocalWebPage"), this, {{"active", false}}))
            page->Open(address);
    });
    connect(screen, &Screen::storeOpened, this,
            [this] { emit noted(text(QStringLiteral("store_opened")), QStringLiteral("UI/shop")); });
}

void LocalScreenView::destroyed()
{
    showBanner(false);
}

void LocalScreenView::showAd(const Platform::Local::TestAd &ad)
{
    m_ad = ad;
    emit adChanged();
}

void LocalScreenView::endAd()
{
    m_ad.reset();
    emit adChanged();
}

void LocalScreenView::showBanner(bool isShown)
{
    m_banner->setVisible(isShown);
    Stage::instance().setFoot(isShown ? m_banner->height() : 0);
}

void LocalScreenView::closeAd()
{
    if (m_ad)
        m_ad->close();
}

} // namespace Pelmora
