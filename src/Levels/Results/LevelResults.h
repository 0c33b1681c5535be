#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Classic/Results/EndGameButton.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

class NormalModeController;

// Shows how the level ended, among the levels of its world. Template "Levels/NormalModeProgressEndGameWidget".
class NormalModeProgressEndGameWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *levelBar MEMBER m_levelBar)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY filled)

public:
    using EndGameWidget::EndGameWidget;

    void Setup() override;
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    LevelBarController *m_levelBar = nullptr;
    QString m_title;
};

// After a win: the way to the next picture piece or card game. Template "Levels/ProgressionWidget".
class ProgressionWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *levelBar MEMBER m_levelBar)
    Q_PROPERTY(QString goal MEMBER m_goal NOTIFY filled)

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
    void Setup() override;
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    LevelBarController *m_levelBar = nullptr;
    QString m_goal;
};

// After a win: the world rank counts up to its new value. Template "Levels/WorldIQWidget".
class WorldIQWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currentIQ MEMBER m_currentIQ NOTIFY filled)
    Q_PROPERTY(QString addedIQ MEMBER m_addedIQ NOTIFY filled) // the part that hasn't been counted up yet

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    void show(int value, int end);

    QString m_currentIQ;
    QString m_addedIQ;
};

// After a loss: the lives that are left. Template "Levels/LivesWidget".
class LivesWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
};

// After a loss: plays the level again with another word, if a life is left. Template "Levels/NormalModeRetryButton".
class NormalModeRetryButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void HandleButtonClicked() override;
};

} // namespace Pelmora
