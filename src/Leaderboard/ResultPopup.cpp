/*
 * Shows the player's place and reward on a board and hands the reward over when it is collected.
 * Initialize must come before Collect, because it stores the prize, the reward and the callback
 * that Collect uses. Closing the popup collects too, so the reward isn't lost that way.
 */
#include "Leaderboard/ResultPopup.h"

#include "Engine/Saves.h"
#include "Engine/WrittenNumbers.h"

namespace Pelmora::Leaderboard {

QVariantList toVariants(const QList<PelResource> &bundle, bool withTimes)
{
    QVariantList items;
    for (const PelResource &each : bundle)
        items.append(
            QVariantMap{{"id", each.id}, {"amount", withTimes ? writtenTimes(each.amount) : written(each.amount)}});
    return items;
}

void ResultPopup::Initialize(const QString &title, const QList<Reward> &possibleRewards,
                             const LeaderboardVersionEntry &playerEntry, const OwedBundle &prize,
                             const QColor &resultColor, std::function<void()> collected)
{
    m_title = title;
    m_rank = playerEntry.rank + 1;
    // The entry's rank counts from 0 and is the place in the list: rank 2 is shown as 3 and takes
    // the third reward. A rank beyond the list gives an empty Reward.
    m_reward = possibleRewards.value(playerEntry.rank);
    m_prize = prize;
    m_resultColor = resultColor;
    m_collected = std::move(collected);
    emit changed();
    Show();
}

QVariantList ResultPopup::bundle() const
{
    return m_prize.category == Category::LeaderboardEvents ? toVariants(m_reward.bundle, TimesAmount)
                                                           : toVariants(m_reward.bundle);
}

void ResultPopup::Collect()
{
    if (!IsShown())
        return;
    const SaveAsOne together;
    m_prize.Owe(m_reward.bundle);
    m_collected();
    HideAndDestroy();
    m_prize.Give(
        OwedBundle::Show::InBoxes, [] {}, m_reward.iconName.isEmpty() ? QStringList() : QStringList{m_reward.iconName});
}

} // namespace Pelmora::Leaderboard
