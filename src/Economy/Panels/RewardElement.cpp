/*
 * Holds one reward and shows, hides and animates its container. Setup comes first and hides the
 * container, so that the panel can place it before EnableContainer reveals it.
 */
#include "Economy/Panels/RewardElement.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Tween.h"

namespace Pelmora {

void RewardElement::Setup(const PelResource &resource)
{
    m_resource = resource;
    m_container->setVisible(false);
    emit changed();
}

void RewardElement::EnableContainer()
{
    m_container->setVisible(true);
}

void RewardElement::HideContainer(double delay)
{
    constexpr double Seconds = 0.5;
    constexpr double Rise = 100;
    // Both motions share delay and length, so the reward fades while it rises.
    fadeTo(m_container, 0, Seconds).delay(delay);
    moveYTo(m_container, -Rise, Seconds).delay(delay);
}

void RewardElement::showInfo()
{
    DebugUtils::Log(QStringLiteral("Clicking reward icon!"));
    if (EconomyManager::Instance())
        EconomyManager::Instance()->ShowRewardInfo(m_resource.id);
}

} // namespace Pelmora
