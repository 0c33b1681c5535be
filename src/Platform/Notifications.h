#pragma once

#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>

namespace Pelmora::Platform {

struct Notification
{
    QString id; // scheduling the same id again replaces it
    QString title;
    QString text;
    Engine::DateTime when; // local time
    FIELDS(id, title, text, when)
};

// Notifications that the phone shows at a given time, even if the game isn't running.
class Notifications
{
public:
    virtual ~Notifications() = default;

    virtual void schedule(const Notification &notification) = 0;
    virtual void cancel(const QString &id) = 0;
    virtual QList<Notification> scheduled() const = 0;
};

} // namespace Pelmora::Platform
