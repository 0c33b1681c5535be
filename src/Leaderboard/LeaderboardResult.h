#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Leaderboard/LeaderboardManager.h"

#include <QVariantList>

namespace Pelmora::Leaderboard {

// How the player did on the standing boards that have ended, and what they win for it. Template
// "Leaderboard/LeaderboardResult".
class LeaderboardResult : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList places READ places NOTIFY changed)   // of {name, icon, rank}; 1 is first
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // of {id, amount}

public:
    using SimplePopup::SimplePopup;

    void Open(const ArchivedData &data, std::function<void()> callback); // when all is over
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
