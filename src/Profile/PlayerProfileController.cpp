/*
 * Lists the badges of the catalogue for the badge page and lets the player claim those they have
 * earned. A badge is known by its name, both in the save and in ClaimBadge(). Whether it is earned
 * comes from the badge, whether it is claimed from the save. Claiming leaves m_badges as it is
 * until RefreshBadges() runs.
 */
#include "Profile/PlayerProfileController.h"

#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

const QList<Badge> &catalogueOfBadges()
{
    return PlayerStatsManager::Instance()->playerBadgeData.GetAllBadges();
}

// An earned badge keeps its disabled picture until it is claimed; only waits tells it apart before
// that.
QVariantMap describe(const Badge &badge)
{
    const bool claimed = PlayerProfileController::IsBadgeClaimed(badge.Name);
    return {{"name", badge.Name},
            {"picture", claimed ? badge.ActiveSprite : badge.DisabledSprite},
            {"claimed", claimed},
            {"waits", !claimed && badge.IsEarned()},
            {"condition", AchievementsManager::GetGoalTranslation(badge.RequiredAchievement)}};
}

} // namespace

bool PlayerProfileController::IsBadgeClaimed(const QString &name)
{
    return saved<PlayerStatsDataHandler>().GetAllClaimedBadges()->contains(name);
}

void PlayerProfileController::enabled()
{
    AnalyticsManager::Instance()->LogVantigoAnalyticsEvent(QStringLiteral("Profile:Icon:Clicked"), {});
    RefreshBadges();
}

void PlayerProfileController::RefreshBadges()
{
    m_badges.clear();
    for (const Badge &badge : catalogueOfBadges())
        m_badges.append(describe(badge));
    emit changed();
}

void PlayerProfileController::ClaimBadge(const QString &name)
{
    const auto badge = std::find_if(catalogueOfBadges().begin(), catalogueOfBadges().end(),
                                    [&](const Badge &each) { return each.Name == name; });
    // The check for end() has to come first, because IsEarned() reads through the iterator. A
    // second claim stops here, so it is neither saved nor celebrated again.
    if (badge == catalogueOfBadges().end() || IsBadgeClaimed(name) || !badge->IsEarned())
        return;
    saved<PlayerStatsDataHandler>().SaveClaimedBadge(name);
    emit claimed(name, badge->ActiveSprite);
}

void PlayerProfileController::OfferToTutorial(QQuickItem *claimButton)
{
    AchievementsManager::Instance()->RegisterTutorialButton(AchievementsManager::TutorialStep::ClaimBadge, claimButton);
}

} // namespace Pelmora
