#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Economy/OwedBundle.h"
#include "Leaderboard/LeaderboardUtilities.h"
#include "SaveData/Records/Reward.h"

#include <QColor>
#include <QVariantList>

namespace Pelmora::Leaderboard {

// The player's rank on an event game's board that has ended, and the reward. Template "Leaderboard/ResultPopup".
class ResultPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(int rank MEMBER m_rank NOTIFY changed)                  // counts from 1
    Q_PROPERTY(QColor resultColor MEMBER m_resultColor NOTIFY changed) // of the background behind the rank
    Q_PROPERTY(QVariantList bundle READ bundle NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // The reward is given in the same save as the changes made by `collected`.
    void Initialize(const QString &title, const QList<Reward> &possibleRewards,
                    const LeaderboardVersionEntry &playerEntry, const OwedBundle &prize, const QColor &resultColor,
                    std::function<void()> collected);
    Q_INVOKABLE void Collect();

signals:
    void changed();

protected:
    void CloseClicked() override { Collect(); }

private:
    QVariantList bundle() const;

    QString m_title;
    int m_rank = 0;
    QColor m_resultColor;
    Reward m_reward;
    OwedBundle m_prize{"", Category::Competition};
    std::function<void()> m_collected;
};

// A list of {id, amount}, for templates.
QVariantList toVariants(const QList<PelResource> &bundle, bool withTimes = false);
constexpr bool TimesAmount = true; // writes "x5", as events do

} // namespace Pelmora::Leaderboard
