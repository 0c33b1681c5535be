#pragma once

#include "Core/Widgets/CountdownIndicator.h"

#include <QVariantList>

namespace Pelmora {

// The board of the season pass: the player's progress, every milestone with its two rewards, and the gift after the
// last one. Template "SeasonPass/SeasonPanel".
class BattlePassPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count READ count NOTIFY changed) // of milestones
    Q_PROPERTY(int level READ level NOTIFY changed)
    Q_PROPERTY(int points READ points NOTIFY changed) // since the level began
    Q_PROPERTY(int pointsNeeded READ pointsNeeded NOTIFY changed)
    Q_PROPERTY(int priceOfLevel READ priceOfLevel NOTIFY changed) // gems to skip it; 0 after the last
    Q_PROPERTY(bool isPremium READ isPremium NOTIFY changed)
    Q_PROPERTY(QString price READ price NOTIFY changed) // of the premium track; empty if the store has none
    Q_PROPERTY(QVariantList premiumTotal READ premiumTotal CONSTANT) // what all its levels bring: {icon, amount}
    Q_PROPERTY(int finalPoints READ finalPoints NOTIFY changed)
    Q_PROPERTY(int finalPointsNeeded READ finalPointsNeeded NOTIFY changed)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    explicit BattlePassPanel(QQuickItem *parent = nullptr);

    void Open();
    Q_INVOKABLE void close();
    Q_INVOKABLE void skipLevel();
    Q_INVOKABLE void offerPremium();
    Q_INVOKABLE void collectFinalReward();
    Q_INVOKABLE void getMorePoints(); // continues with a game

signals:
    void changed();
    void opened(int row); // the first row that has something for the player

protected:
    void created() override;

private:
    static int count();
    static int level();
    static int points();
    static int pointsNeeded();
    static int priceOfLevel();
    static bool isPremium();
    static QString price();
    static QVariantList premiumTotal();
    static int finalPoints();
    static int finalPointsNeeded();
    void UpdateTimer();

    CountdownIndicator *countdownIndicator = nullptr;
};

} // namespace Pelmora
