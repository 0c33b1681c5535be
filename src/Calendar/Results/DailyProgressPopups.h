#pragma once

#include "Core/PelResource.h"
#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// The reward for reaching today's goal, or twice as much after an ad. Template "Calendar/DailyProgressReward".
class DailyProgressRewardPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY changed)
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY changed)
    Q_PROPERTY(bool canDouble MEMBER m_canDouble NOTIFY changed)
    Q_PROPERTY(bool busy MEMBER m_busy NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // True if four of today's words are won (or all, in languages with fewer lengths) and nothing was collected today.
    static bool IsEarned();
    static PelResource reward(); // the built-in one if the remote setting is unusable
    static void OweIfEarned();   // call it with the win that reaches the goal
    static bool IsOwed();

    Q_INVOKABLE void CollectReward() { collect(false); }
    Q_INVOKABLE void DoubleReward();

signals:
    void changed();

protected:
    void UpdatePopupContents() override;

private:
    void collect(bool doubled);
    void setBusy(bool busy);

    QString m_icon;
    int m_amount = 0;
    bool m_canDouble = false;
    bool m_busy = false;
};

// Explains the goal. In the menu, it also leads to the calendar. Template "Calendar/DailyProgressHelp".
class DailyProgressHelpPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool complete MEMBER m_complete NOTIFY changed)
    Q_PROPERTY(bool canPlay MEMBER m_canPlay NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void goOn(); // opens the calendar if the player can play there

signals:
    void changed();

protected:
    void UpdatePopupContents() override;

private:
    bool m_complete = false;
    bool m_canPlay = false;
};

} // namespace Pelmora
