/*
 * Stores what the popup presents, announces the three values with one signal, then wires the
 * button and shows the popup.
 */
#include "Core/Popups/RewardPopup.h"

#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void RewardPopup::Show(const QString &rewardType, const QUrl &sprite, const QString &rewardName,
                       std::function<void()> callback)
{
    m_rewardType = rewardType;
    m_sprite = sprite;
    m_rewardName = rewardName;
    emit changed();
    HideThenRun(m_continueButton, std::move(callback));
    Show();
}

} // namespace Pelmora
