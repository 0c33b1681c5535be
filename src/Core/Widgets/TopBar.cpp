/*
 * Hides and shows the bar through its opacity and swaps its title for the player label. The items
 * it switches are set from outside and must exist before these calls.
 */
#include "Core/Widgets/TopBar.h"

namespace Pelmora {

void TopBar::Hide()
{
    setOpacity(0);
    setEnabled(false);
}

void TopBar::Show()
{
    setOpacity(1);
    setEnabled(true);
}

void TopBar::ShouldShowHelpButton(bool show)
{
    helpButton->setVisible(show);
}

void TopBar::SetTitleLabelActive()
{
    titleLabel->setVisible(true);
    playerLabel->setVisible(false);
}

void TopBar::EnablePlayerLabel(bool isEndGameScreen)
{
    // An unset function counts as no level; the labels then stay as they are.
    const std::optional<int> level = PlayerLevel ? PlayerLevel() : std::nullopt;
    if (!level)
        return;
    m_playerLevel = *level;
    m_onEndGameScreen = isEndGameScreen;
    emit playerLabelChanged();
    titleLabel->setVisible(false);
    playerLabel->setVisible(true);
}

} // namespace Pelmora
