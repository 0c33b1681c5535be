/*
 * Turns the event's config and live leaderboard into rows for the template, and opens the popups
 * that go with them. Scores, names and rewards are read from TrelluneManager on each call and not
 * kept here, so the template learns of new data only through the changed signal. Ranks count from
 * 1 in this code, while the list of rewards and the rank in an entry count from 0.
 */
#include "Trellune/Landing/LeaderboardPanel.h"

#include "Core/Popups/SimplePopup.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Leaderboard/BoardRows.h"
#include "Leaderboard/RewardDetails.h"
#include "Shell/ShellSources.h"
#include "Shell/WorldWatch.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

namespace {

// Rank 1 reads index 0. value() returns an empty reward for an index outside the list, so rank 0
// and ranks without a reward need no check of their own.
Leaderboard::Reward rewardOf(int rank)
{
    const TrelluneManager *manager = TrelluneManager::Instance();
    const TrelluneConfig *config = manager ? manager->Config() : nullptr;
    return config ? config->leaderboardConfig->rewards.value(rank - 1) : Leaderboard::Reward();
}

// Needs the manager and its board. Both exist whenever there is an entry to name, because entries
// come from that board.
QString nameOf(const Leaderboard::LeaderboardEntry &entry)
{
    const auto &own = TrelluneManager::Instance()->Board()->LiveEntry;
    return own && own->playerId == entry.playerId ? Leaderboard::ownName(entry) : entry.playerName;
}

// Rank 0 means no rank. A single reward is shown by its own icon, several as a box.
QVariantMap row(int rank, const Leaderboard::LeaderboardEntry *entry)
{
    const Leaderboard::Reward reward = rewardOf(rank);
    const bool isSingle = reward.bundle.size() == 1;
    return {{"rank", rank},
            {"name", entry ? nameOf(*entry) : QStringLiteral("-")},
            {"score", entry ? entry->score : 0},
            {"rewardIcon", isSingle ? reward.bundle.first().id : reward.iconName},
            {"rewardAmount", isSingle ? QString::number(reward.bundle.first().amount) : QString()}};
}

} // namespace

void LeaderboardPanel::Initialize()
{
    if (LeaderboardHandler *board = TrelluneManager::Instance()->Board()) {
        connect(board, &LeaderboardHandler::changed, this, &LeaderboardPanel::changed);
        keepUpToDate(this, Change::Line, [board] { board->LoadLive(); });
    }
    emit changed();
}

QVariantList LeaderboardPanel::rows() const
{
    const TrelluneManager *manager = TrelluneManager::Instance();
    if (!manager || !manager->Config())
        return {};
    const auto entries =
        manager->Board() ? manager->Board()->LiveEntriesResult.entries : QList<Leaderboard::LeaderboardEntry>();
    QVariantList rows;
    // The table has bucketSize rows, however many players there are: with 10 rows and 3 entries,
    // ranks 4 to 10 show "-" and a score of 0, but still their rewards.
    for (int i = 0; i < manager->Config()->leaderboardConfig->bucketSize; ++i)
        rows.append(row(i + 1, i < entries.size() ? &entries[i] : nullptr));
    return rows;
}

QVariantMap LeaderboardPanel::ownEntry() const
{
    const TrelluneManager *manager = TrelluneManager::Instance();
    if (!manager || !manager->Board())
        return row(0, nullptr);
    const auto &own = manager->Board()->LiveEntry;
    // The entry's rank counts from 0, so a leader with rank 0 is shown as 1. The 0 of the other
    // case stays free to mean no rank.
    return own ? row(own->rank + 1, &*own) : row(0, nullptr);
}

// Only players with an entry can change their name here.
bool LeaderboardPanel::canRename() const
{
    const TrelluneManager *manager = TrelluneManager::Instance();
    return shellSources().openChangeNamePopup && manager && manager->Board() && manager->Board()->LiveEntry;
}

void LeaderboardPanel::RequestNameChange()
{
    if (canRename())
        shellSources().openChangeNamePopup();
}

void LeaderboardPanel::ShowReward(int rank)
{
    const Leaderboard::Reward reward = rewardOf(rank);
    if (!reward.bundle.isEmpty())
        Leaderboard::showRewardDetails(reward.iconName, reward.bundle);
}

void LeaderboardPanel::OpenHelpPopup()
{
    auto *popup = createView<SimplePopup>(QStringLiteral("Trellune/BoardHelpPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups));
    if (!popup)
        return;
    endWithScene(popup);
    popup->Show();
    // Connected after Show(), so that a change of activeChanged during the opening can't destroy
    // the popup.
    connect(popup, &View::activeChanged, popup, &View::destroy); // after its closing animation
}

} // namespace Pelmora::Trellune
