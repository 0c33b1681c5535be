#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Leaderboard/LeaderboardManager.h"

#include <QVariantList>

namespace Pelmora::Leaderboard {

// The player's ranks on standing boards that have ended, and the rewards. Template "Leaderboard/LeaderboardResult".
class LeaderboardResult : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList places READ places NOTIFY changed)   // {name, icon, rank} each; ranks count from 1
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // {id, amount} each

public:
    using SimplePopup::SimplePopup;

    void Open(const ArchivedData &data, std::function<void()> callback); // `callback` is called at the end
    Q_INVOKABLE void CollectRewards();

signals:
    void changed();

protected:
    void CloseClicked() override { CollectRewards(); }

private:
    QVariantList places() const;
    QVariantList rewards() const;
    void SaveCompetition() const;
    void SendEvent() const;

    ArchivedData m_data;
    QList<Reward> m_rewards;
    std::function<void()> m_callback;
};

} // namespace Pelmora::Leaderboard
