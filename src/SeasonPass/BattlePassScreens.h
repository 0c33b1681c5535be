#pragma once

#include "Core/Popups/UIElements.h"
#include "SeasonPass/BattlePassPanel.h"

namespace Pelmora {

class BattlePassManager;
class BattlePassPopup;

// Shows the screens of the season pass in the main menu when the pass asks for them.
class BattlePassScreens : public QObject
{
    Q_OBJECT

public:
    explicit BattlePassScreens(BattlePassManager &pass);
    ~BattlePassScreens() override;

private:
    void open();
    Task<> openOver(QQuickItem *menu);
    void close();
    void handleBackButton();
    void offerPremium();
    static Task<> explainSoon(QPointer<BattlePassPanel> panel);

    QPointer<BattlePassPanel> m_panel; // belongs to the menu
    QPointer<BattlePassPopup> m_offer; // of the premium track
    TaskHandle m_opening;
    UIElements m_elements;
};

} // namespace Pelmora
