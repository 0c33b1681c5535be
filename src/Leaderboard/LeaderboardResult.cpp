/*
 * Shows the player's places on ended standing boards and hands out the prizes. Open() takes a copy
 * of the results and looks up one reward for each rank that has one; the template reads both
 * through places() and rewards(). CollectRewards() finishes the popup, whether by its button or by
 * closing it: it records the debt, marks the boards as seen, reports the ranks and gives the
 * prizes. Ranks in the data count from 0.
 */
#include "Leaderboard/LeaderboardResult.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Leaderboard/ResultPopup.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora::Leaderboard {

namespace {

constexpr OwedBundle BoardPrize{"LeaderboardPrize", Category::Competition};

void OnPlayerRanked(const QString &leaderboardId, const QString &endTime, int rank)
{
    const QVariantMap parameters{{"leaderboardId", leaderboardId},
                                 {"endTime", endTime},
                                 {"rank", rank},
                                 {"auth_id", Platform::services().accounts->playerId()}};
    if (AnalyticsManager *analytics = AnalyticsManager::Instance()) {
        analytics->LogCloudAnalyticsEvent(QStringLiteral("player_ranked"), parameters);
        analytics->LogVantigoAnalyticsEvent(QStringLiteral("player_ranked"), parameters);
    }
}

} // namespace

void LeaderboardResult::Open(const ArchivedData &data, std::function<void()> callback)
{
    // A copy, so the places and prizes stay as shown even if the manager's archive changes while
    // the popup is open.
    m_data = data;
    m_callback = std::move(callback);
    m_rewards.clear();
    for (const auto &[mode, entry] : m_data) {
        const QList<Reward> rewards = LeaderboardManager::Instance()->GetRewards(mode);
        // Rewards are listed from first place on. With three of them, rank 2 gets the third and
        // rank 3 gets none.
        if (entry.rank < rewards.size())
            m_rewards.append(rewards[entry.rank]);
    }
    emit changed();
    Show();
}

QVariantList LeaderboardResult::places() const
{
    QVariantList places;
    for (const auto &[mode, entry] : m_data) {
        const BoardKind &kind = boardKind(mode);
        places.append(QVariantMap{
            {"name", text(QLatin1String(kind.name))}, {"icon", QLatin1String(kind.icon)}, {"rank", entry.rank + 1}});
    }
    return places;
}

QVariantList LeaderboardResult::rewards() const
{
    QVariantList shown;
    for (const Reward &reward : m_rewards) {
        // A single resource is shown as itself with its amount. Several are shown as one box
        // without an amount, so a bundle of three adds one item here.
        if (reward.bundle.size() == 1)
            shown += toVariants(reward.bundle);
        else if (!reward.bundle.isEmpty())
            shown.append(QVariantMap{{"id", reward.iconName}, {"amount", QString()}});
    }
    return shown;
}

void LeaderboardResult::SaveCompetition() const
{
    Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    for (const auto &[mode, entry] : m_data) {
        // Without a version there is nothing to mark as seen, and the rank isn't saved either.
        // Each kind of board names its own member of the save data for the finished versions.
        if (entry.version.id.isEmpty())
            continue;
        (saves.*boardKind(mode).addFinished)(language, entry.version.id);
        saves.SavePlayerRank(entry.rank + 1);
    }
}

void LeaderboardResult::SendEvent() const
{
    // The id joins board and version, as in "board-version", so results of different seasons stay
    // apart. The rank is sent counting from 0, unlike the saved one.
    for (const auto &[mode, entry] : m_data) {
        OnPlayerRanked(LeaderboardManager::Instance()->standing(mode).id + u'-' + entry.version.id,
                       entry.version.end.toIso(), entry.rank);
    }
}

// Marks the boards as seen in the same save as their rewards.
void LeaderboardResult::CollectRewards()
{
    // The button and CloseClicked() both lead here. Once the popup is hidden, another press must
    // not pay a second time.
    if (!IsShown())
        return;
    QStringList boxes;
    QList<PelResource> bundle;
    for (const Reward &reward : m_rewards) {
        if (!reward.iconName.isEmpty())
            boxes.append(reward.iconName);
        bundle += reward.bundle;
    }
    Hide();
    // Must be a named variable: it covers everything up to the end of the function, while a
    // temporary would be gone after this line.
    const SaveAsOne together;
    BoardPrize.Owe(bundle);
    SaveCompetition();
    SendEvent();
    // The exchange empties m_callback before the callback can run, so a callback that opens this
    // popup again can set a new one.
    BoardPrize.Give(OwedBundle::Show::InBoxes, std::exchange(m_callback, {}), boxes);
}

} // namespace Pelmora::Leaderboard
