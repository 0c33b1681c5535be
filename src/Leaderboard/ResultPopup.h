#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Economy/OwedBundle.h"
#include "Leaderboard/LeaderboardUtilities.h"
#include "SaveData/Records/Reward.h"

#include <QColor>
#include <QVariantList>

namespace Pelmora::Leaderboard {

// Where the player came in on the board of an event game that has ended, and what they win for it. Template
// "Leaderboard/ResultPopup".
class ResultPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(int rank MEMBER m_rank NOTIFY changed)                  // 1 is first
    Q_PROPERTY(QColor resultColor MEMBER m_resultColor NOTIFY changed) // of the ground behind the rank
    Q_PROPERTY(QVariantList bundle READ bundle NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // The reward and what `collected` saves are saved as one.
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

// Of {id, amount}, for templates.
QVariantList toVariants(const QList<PelResource> &bundle, bool withTimes = false);
constexpr bool TimesAmount = true; // "x5", as events write it

} // namespace Pelmora::Leaderboard
