#pragma once

#include "Classic/Results/EndGameButton.h"
#include "Classic/Results/EndGameWidget.h"
#include "Core/Core.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/TopBar.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QPointer>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The results after every classic game: a banner, then widgets one after another, then the buttons. The mode activates
// it and calls Setup(). The scene lists the templates of widgets and buttons in display order; each decides for itself
// whether it is shown. Scenes place the template `ResultsScreen`, inactive.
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
    Q_PROPERTY(Engine::View *playerLevel MEMBER playerLevel)
    Q_PROPERTY(QQuickItem *buttonsContainer MEMBER buttonsContainer)
    Q_PROPERTY(QStringList endButtons MEMBER endButtons)
    Q_PROPERTY(bool hasRoomForLevel MEMBER hasRoomForLevel NOTIFY layoutChanged)
    Q_PROPERTY(bool hasRoomForButtons MEMBER hasRoomForButtons NOTIFY layoutChanged)
    Q_PROPERTY(bool endsAtButtons MEMBER endsAtButtons NOTIFY layoutChanged)
    Q_PROPERTY(bool interactable MEMBER interactable NOTIFY interactableChanged)
    Q_PROPERTY(bool cardsReact MEMBER cardsReact NOTIFY interactableChanged)

public:
    using View::View;

    // The buttons are always within reach of the thumb. With `includeButtonsToWidget` they are the end of the list of
    // widgets: a short list moves down to them, and a long one scrolls above them.
    void Setup(bool didWin, bool animate, bool showButtons, bool includeButtonsToWidget, bool isReplay);
    void EnableInteractions(); // of the screen and of the bar above it
    void DisableInteractions();
    void ForceExitFromEndGame(const QString &source);

signals:
    void layoutChanged();
    void interactableChanged();

protected:
    void disabled() override;
    void frame(double seconds) override;

private:
    struct Showing // the arguments of Setup()
    {
        bool didWin;
        bool animate;
        bool showButtons;
        bool includeButtonsToWidget;
        bool isReplay;
    };

    void removePointsWidget();
    void takeOverWayBack();
    void leaveByButton();
    void leaveByKey();
    void setInteractable(bool on);
    Task<> makeButtons();
    void addSpace();
    double hiddenBelow() const; // how much of the list is below the visible area

    Task<> reveal(Showing showing);
    Task<> revealWidgets(Showing showing);
    Task<> revealButtons();
    Task<> revealLevel();
    Task<> settleScroller(Showing showing);

    QQuickItem *victoryBanner = nullptr;
    QQuickItem *defeatBanner = nullptr;
    QQuickItem *widgetsScroller = nullptr; // a Flickable
    QQuickItem *widgetContainer = nullptr; // its content
    QStringList widgetTemplates;           // in the order of their reveal
    QString emptySpaceWidget;
    View *playerLevel = nullptr; // inactive until it is revealed
    QQuickItem *buttonsContainer = nullptr;
    QStringList endButtons;
    bool hasRoomForLevel = false;
    bool hasRoomForButtons = false;
    bool endsAtButtons = false; // the list of widgets, once all of them are there
    bool interactable = true;
    bool cardsReact = false; // a moment later: the player may still be tapping to skip the animations

    QPointer<TopBar> topBar;
    QPointer<BaseGameController> activeGameController;
    QPointer<QQuickItem> endGameBackButton;
    QList<QPointer<EndGameButton>> m_buttons; // those that will be shown
    bool loadingWidgets = false;
};

} // namespace Pelmora
