/*
 * Keeps the scheduled notifications in a JSON file that is read for each call and written back as
 * a whole, so the object itself holds no list. Both changes start from without(), which is why an
 * id appears at most once: scheduling it again replaces the former notification and moves it to
 * the end.
 */
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Only saves them: a desktop can't show them while the game is closed.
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
    // An unknown id is no error; the same list is just saved again.
    void cancel(const QString &id) override { saveState(m_file, without(id)); }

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

std::unique_ptr<Notifications> makeNotifications(const QString &folder)
{
    return std::make_unique<LocalNotifications>(folder);
}

} // namespace Pelmora::Platform::Local
