#pragma once

#include "Core/Widgets/MainMenuButton.h"

namespace Pelmora {

// The main menu's button for the season pass: open during a season, locked while the next one is announced. Template
// "SeasonPass/SeasonShortcut".
class BattlePassShortCut : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::MainMenuButton *button MEMBER m_button)
    Q_PROPERTY(bool locked MEMBER m_locked NOTIFY changed)
    Q_PROPERTY(int unclaimed MEMBER m_unclaimed NOTIFY changed)

public:
    using View::View;

signals:
    void changed();
    void messageRequested(const QString &message);

protected:
    void created() override;

private:
    void UpdateTimer();
    void OpenBattlePass();

    MainMenuButton *m_button = nullptr;
    bool m_locked = false;
    int m_unclaimed = 0;
};

} // namespace Pelmora
