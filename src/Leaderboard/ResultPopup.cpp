#include "Leaderboard/ResultPopup.h"

#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"

namespace Pelmora::Leaderboard {

QVariantList toVariants(const QList<PelResource> &bundle, const QString &amount)
{
    QVariantList items;
    for (const PelResource &each : bundle)
        items.append(QVariantMap{{"id", each.id}, {"amount", amount.arg(each.amount)}});
    return items;
}

void ResultPopup::Initialize(const QString &title, const QList<Reward> &possibleRewards,
                             const LeaderboardVersionEntry &playerEntry, Category category,
                             std::function<void()> collected)
{
    m_title = title;
    m_rank = playerEntry.rank + 1;
    m_reward = possibleRewards.value(playerEntry.rank);
    m_category = category;
    m_collected = std::move(collected);
    emit changed();
    Show();
}

QVariantList ResultPopup::bundle() const
{
    return m_category == Category::LeaderboardEvents ? toVariants(m_reward.bundle, TimesAmount)
                                                     : toVariants(m_reward.bundle);
}

void ResultPopup::Collect()
{
    if (!IsShown())
        return;
    const SaveAsOne together;
    const auto refused = std::make_shared<bool>(false);
    if (!m_reward.bundle.isEmpty()) {
        const QStringList boxes = m_reward.iconName.isEmpty() ? QStringList() : QStringList{m_reward.iconName};
        EconomyManager::Instance()->GiveBundle(boxes, m_reward.bundle, m_category,
                                               [refused](CurrencyRequest answer) { *refused = !answer; });
    }
    if (*refused)
        return; // the player may try again
    m_collected();
    HideAndDestroy();
}

} // namespace Pelmora::Leaderboard
