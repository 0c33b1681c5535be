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
    Engine::DateTime when; // local
    FIELDS(id, title, text, when)
};

// Messages that the phone shows at their time, whether the game runs or not.
class Notifications
{
public:
    virtual ~Notifications() = default;

    virtual void schedule(const Notification &notification) = 0;
    virtual void cancel(const QString &id) = 0;
    virtual QList<Notification> scheduled() const = 0;
};

} // namespace Pelmora::Platform
