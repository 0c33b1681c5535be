#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// Shows how the level ended within its chapter, then opens its chest. Template "WordRun/ProgressEndGameWidget".
class WordRunProgressEndGameWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *barController MEMBER barController)

public:
    using EndGameWidget::EndGameWidget;
    void Setup() override;
    Task<> UpdateWidgetUi(bool animated) override;

private:
    LevelBarController *barController = nullptr;
};

// Guesses on average, levels won in a row, and the best run. Template "WordRun/StatisticsWidget".
class WordRunStatisticsWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int average MEMBER m_average NOTIFY filled)
    Q_PROPERTY(int streak MEMBER m_streak NOTIFY filled)
    Q_PROPERTY(int best MEMBER m_best NOTIFY filled)

public:
    using EndGameWidget::EndGameWidget;
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    int m_average = 0;
    int m_streak = 0;
    int m_best = 0;
};

} // namespace Pelmora
