#include "Engine/Log.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/Makers.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QUrl>

namespace Pelmora::Platform::Local {

namespace {

class LocalPhone : public Phone
{
public:
    LocalPhone() { connect(&Screen::instance(), &Screen::linkOpened, this, &Phone::linkReceived); }

    bool isOnline() const override { return !network().offline; }
    QString appVersion() const override { return QCoreApplication::applicationVersion(); }

    void share(const QString &text) override
    {
        QGuiApplication::clipboard()->setText(text);
        emit Screen::instance().textCopied(text);
    }
    void requestReview() override { emit Screen::instance().reviewRequested(); }
    void playHaptic(const QString &preset) override { emit Screen::instance().hapticPlayed(preset); }
    void openUrl(const QString &url) override
    {
        if (!QDesktopServices::openUrl(QUrl(url)))
            logWarning(QStringLiteral("Nothing opens %1").arg(url));
    }
    void quit() override { QCoreApplication::quit(); }
    QString takeIncomingLink() override { return Screen::instance().takeLink(); }
};

} // namespace

std::unique_ptr<Phone> makePhone()
{
    return std::make_unique<LocalPhone>();
}

} // namespace Pelmora::Platform::Local
