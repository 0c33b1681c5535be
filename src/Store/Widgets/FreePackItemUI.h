/*
 * Declares the view that QML reads through properties and acts on through claim(). Availability is
 * static, so the menu tab can ask for it without a view.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A few free gems once a day, for watching an ad.
class FreePackItemUI : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int amount READ amount CONSTANT)
    Q_PROPERTY(bool available READ isAvailable NOTIFY changed)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY changed)
    Q_PROPERTY(bool watching MEMBER m_watching NOTIFY changed)

public:
    using View::View;

    static bool isAvailable();
    Q_INVOKABLE void claim();

signals:
    // Notifies for three properties, so one signal refreshes availability, countdown and the state
    // of the ad together.
    void changed();

protected:
    void enabled() override;
    void disabled() override;

private:
    static int amount() { return 10; }
    static QString timeLeft();

    bool m_watching = false;
};

} // namespace Pelmora
