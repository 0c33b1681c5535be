#pragma once

#include "Classic/Results/EndGameWidget.h"

#include <QVariantList>

namespace Pelmora::Leaderboard::DailyPuzzleEvent {

// The points that the daily word has earned in its event, and the player's rank. Template
// "Leaderboard/DailyPuzzleResult".
class DailyPuzzleEventWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString avatar MEMBER playerAvatar NOTIFY filled)
    Q_PROPERTY(QString rank MEMBER rank NOTIFY filled)
    Q_PROPERTY(QString total MEMBER pointsTotal NOTIFY filled)
    Q_PROPERTY(QVariantList bonuses MEMBER m_bonuses NOTIFY filled) // {icon, points} each

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
    Task<> UpdateWidgetUi(bool animated) override;
    void HandleWidgetClicked() override;

signals:
    void filled();

private:
    void showPlace();

    QString playerAvatar;
    QString rank;
    QString pointsTotal;
    QVariantList m_bonuses;
};

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
