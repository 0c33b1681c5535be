#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora::Trellune {

// The player's lives, and the time until the next one. A tap offers more. Template `LivesWidget`.
class VisualLivesController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int lives MEMBER m_lives NOTIFY changed)
    Q_PROPERTY(int cap MEMBER m_cap NOTIFY changed)
    Q_PROPERTY(QString timeToNext MEMBER m_timeToNext NOTIFY changed) // empty if none is regenerating
    Q_PROPERTY(bool canGetMore MEMBER m_canGetMore NOTIFY changed)

public:
    using View::View;

    // Shows the wallet's lives and follows them. For the first `delay` seconds, shows `moreAtFirst` more.
    void Initialize(int moreAtFirst = 0, double delay = 0);
    Q_INVOKABLE void OpenMoreLivesPopup() { OfferLives({}); }
    void OfferLives(const std::function<void()> &goOn); // then continues with `goOn`

signals:
    void changed();

private:
    Task<> follow(double delay);
    void update();

    int m_lives = 0;
    int m_cap = 0;
    QString m_timeToNext;
    bool m_canGetMore = false;
    UIElements m_popups;
};

} // namespace Pelmora::Trellune
