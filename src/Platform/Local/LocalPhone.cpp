#include "Engine/Log.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QUrl>

#include <utility>

namespace Pelmora::Platform::Local {

Screen &Screen::instance()
{
    static Screen *screen = new Screen; // outlives the services, which end with the program
    return *screen;
}

void Screen::openLink(const QString &link)
{
    m_link = link;
    emit linkOpened();
}

QString Screen::takeLink()
{
    return std::exchange(m_link, {});
}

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

// Only remembers them: a desktop has nobody to show them while the game is closed.
class LocalNotifications : public Notifications
{
public:
    explicit LocalNotifications(const QString &folder) : m_file(folder + QStringLiteral("/Notifications.json")) {}

    QList<Notification> scheduled() const override { return loadState<QList<Notification>>(m_file); }
    void schedule(const Notification &notification) override
    {
        QList<Notification> all = without(notification.id);
        all.append(notification);
        saveState(m_file, all);
    }
    void cancel(const QString &id) override { saveState(m_file, without(id)); }
    void cancelAll() override { saveState(m_file, QList<Notification>()); }

private:
    QList<Notification> without(const QString &id) const
    {
        QList<Notification> all = scheduled();
        all.removeIf([&](const Notification &each) { return each.id == id; });
        return all;
    }

    QString m_file;
};

} // namespace

std::unique_ptr<Phone> makePhone()
{
    return std::make_unique<LocalPhone>();
}

std::unique_ptr<Notifications> makeNotifications(const QString &folder)
{
    return std::make_unique<LocalNotifications>(folder);
}

} // namespace Pelmora::Platform::Local
