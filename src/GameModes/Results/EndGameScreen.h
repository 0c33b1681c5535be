#pragma once

#include "Core/Core.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/TopBar.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QPointer>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// What follows every classic game: a banner, then widgets one after another, then the buttons. The mode switches it on
// and calls Setup(). Which widgets and buttons there are is said by the scene, as template names in their order; each
// template decides for itself whether it is shown.
class EndGameScreen : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *victoryBanner MEMBER victoryBanner)
    Q_PROPERTY(QQuickItem *defeatBanner MEMBER defeatBanner)
    Q_PROPERTY(QQuickItem *widgetsScroller MEMBER widgetsScroller)
    Q_PROPERTY(QQuickItem *widgetContainer MEMBER widgetContainer)
    Q_PROPERTY(QStringList widgetTemplates MEMBER widgetTemplates)
    Q_PROPERTY(QString emptySpaceWidget MEMBER emptySpaceWidget)
    Q_PROPERTY(QQuickItem *battlePassXPWidget MEMBER battlePassXPWidget)
    Q_PROPERTY(QQuickItem *buttonsContainer MEMBER buttonsContainer)
    Q_PROPERTY(QStringList endButtons MEMBER endButtons)

public:
    using View::View;

    void Setup(bool didWin, bool animate, bool showButtons, bool includeButtonsToWidget, bool isReplay);
    void EnableInteractions(); // of the screen and of the bar above it
    void DisableInteractions();
    void ForceExitFromEndGame(const QString &source);

protected:
    void enabled() override;
    void disabled() override;
    void frame(double seconds) override;

private:
    QQuickItem *victoryBanner = nullptr;
    QQuickItem *defeatBanner = nullptr;
    QQuickItem *widgetsScroller = nullptr; // a Flickable
    QQuickItem *widgetContainer = nullptr; // its content
    QStringList widgetTemplates;           // in the order of their reveal
    QString emptySpaceWidget;
    QQuickItem *battlePassXPWidget = nullptr;
    QQuickItem *buttonsContainer = nullptr;
    QStringList endButtons;

    QPointer<TopBar> topBar;
    QPointer<BaseGameController> activeGameController;
    QPointer<QQuickItem> endGameBackButton;
    bool loadingWidgets = false;
};

} // namespace Pelmora
