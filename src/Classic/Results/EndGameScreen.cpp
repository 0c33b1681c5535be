/*
 * Runs the results screen from the end of a game until the player leaves. Setup takes over the
 * back button and key, then starts a task that creates the buttons invisibly, shows the widgets
 * one after another, fades in the buttons and lets the scroller settle. Input stays limited during
 * the reveal, and other features learn of its progress through EndGameEvents. Leaving by button or
 * key ends in the same method, which hands the exit to the game's controller.
 */
#include "Classic/Results/EndGameScreen.h"

#include "Classic/Results/BoardZoom.h"
#include "Classic/Results/EndGameEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utilities.h"
#include "Core/Widgets/Celebration.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Log.h"
#include "Engine/Scenes.h"
#include "Engine/Tween.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

namespace {

constexpr double FadeSeconds = 0.25;
constexpr double SecondsBetweenWidgets = 0.1;

// Doesn't wait when the player has tapped to skip the animation.
Wait frameBetween()
{
    return Celebration::isHurried() ? Celebration::pause(0) : nextFrame();
}

QString typeName(const QObject *object)
{
    // Keeps the part after the last "::", so "Pelmora::TopBar" becomes "TopBar" in the log.
    return object ? QString::fromLatin1(object->metaObject()->className()).section(QStringLiteral("::"), -1)
                  : QStringLiteral("null");
}

} // namespace

void EndGameScreen::Setup(bool didWin, bool animate, bool showButtons, bool includeButtonsToWidget, bool isReplay)
{
    removePointsWidget();
    // Both are looked up before takeOverWayBack, which needs the bar for its button and the game
    // to detach its handlers.
    topBar = Scenes::instance().find<TopBar>();
    activeGameController = Scenes::instance().find<BaseGameController>();
    takeOverWayBack();

    victoryBanner->setVisible(didWin);
    defeatBanner->setVisible(!didWin);
    PlayerStatsManager *stats = PlayerStatsManager::Instance();
    if (stats && isReplay)
        stats->AddedXPAmountForLastLevel = 0; // nothing was won just now
    hasRoomForLevel = stats && RemoteConfigManager::PlayerStatsEnabled() && stats->CanGetXP();
    m_buttons.clear();
    hasRoomForButtons = endsAtButtons = false;
    emit layoutChanged();
    // Setup returns while the reveal is still running. Code that needs the finished screen has to
    // wait for OnWidgetsShown.
    startTask(this, reveal({didWin, animate, showButtons, includeButtonsToWidget, isReplay}));
}

// Without player levels, the results don't show the points for the calendar.
void EndGameScreen::removePointsWidget()
{
    if (RemoteConfigManager::PlayerStatsEnabled())
        return;
    for (int i = 0; i < widgetTemplates.size(); ++i) {
        // Returning right after the removal matters, since the indexes behind it have shifted.
        if (widgetTemplates[i].endsWith(QStringLiteral("/DailyPointRewardWidget")))
            return widgetTemplates.removeAt(i);
    }
}

// --- The reveal ---

Task<> EndGameScreen::reveal(Showing showing)
{
    loadingWidgets = true;
    // From here on frame() follows the growing column of widgets.
    setFrames(true);
    // Without animation the cards react from the start, otherwise only a second after everything
    // is shown. DisableInteractions sends the signal that announces the new value.
    cardsReact = !showing.animate;
    DisableInteractions();
    buttonsContainer->setOpacity(0);
    if (topBar) {
        topBar->ShouldShowHelpButton(false);
        topBar->Hide();
    }
    if (showing.showButtons)
        co_await makeButtons();
    // Buttons that declined are not in the list, so if none is left no room is reserved. This is
    // settled before the first widget is laid out.
    hasRoomForButtons = !m_buttons.isEmpty();
    emit layoutChanged();
    {
        // The celebration lasts for this block only and is over before input is enabled again.
        Celebration celebration(this);
        co_await revealWidgets(showing);
        co_await revealButtons();
        co_await settleScroller(showing);
    }
    EnableInteractions();
    loadingWidgets = false;
    // Needed here too, because settleScroller returns early when everything fits and then leaves
    // the frames on.
    setFrames(false);

    emit EndGameEvents::instance().OnWidgetsShown(this, showing.didWin);
    co_await seconds(1);
    cardsReact = true;
    emit interactableChanged();
    emit EndGameEvents::instance().OnEndGameScreenFinishLoading();
}

Task<> EndGameScreen::revealWidgets(Showing showing)
{
    for (const QString &name : std::as_const(widgetTemplates)) {
        co_await frameBetween(); // creating and filling a widget would be too much for one frame
        // Created inactive, so that a widget that declines is never seen.
        auto *widget = createView<EndGameWidget>(name, widgetContainer, {{QStringLiteral("active"), false}});
        if (!widget)
            continue;
        widget->IsReplay = showing.isReplay;
        // DidWin isn't set yet at this point, only IsReplay. A widget whose decision depends on
        // the result has to ask the game, as CorrectWordWidget does.
        if (!widget->ShouldInstantiate()) {
            widget->destroy();
            continue;
        }
        widget->DidWin = showing.didWin;
        widget->setActive(true);
        widget->Setup();
        co_await frameBetween();
        widget->Show(showing.animate);
        // The next widget waits for this one. A widget must set Loaded at some point, otherwise
        // the reveal stops here and input stays disabled.
        co_await until([widget] { return widget->Loaded; });
        if (showing.animate)
            co_await Celebration::pause(SecondsBetweenWidgets);
    }
    if (Utilities::IsTablet())
        addSpace();
}

Task<> EndGameScreen::revealButtons()
{
    if (!m_buttons.isEmpty()) {
        co_await Celebration::pause(SecondsBetweenWidgets);
        // The buttons become active while their container is still transparent, so they appear
        // together with the fade below.
        for (const auto &button : std::as_const(m_buttons)) {
            button->setActive(true);
            button->Initialize(this);
        }
        addSpace();
    }
    const Tween buttons = fadeTo(buttonsContainer, 1, FadeSeconds);
    if (topBar) {
        topBar->SetTitleLabelActive();
        topBar->setEnabled(true); // now, because disabled parts are pale and would visibly change at the end
        fadeTo(topBar, 1, FadeSeconds);
    }
    // Not awaited, since a popup can stay open for long and the rest of the reveal shouldn't
    // depend on it.
    if (hasRoomForLevel && playerLevel)
        startTask(this, revealLevel());
    co_await Celebration::finished(buttons);
}

// The level may rise, which mustn't happen behind a popup that a widget has opened.
Task<> EndGameScreen::revealLevel()
{
    co_await until([] { return !IsPopupOpen(); });
    playerLevel->setActive(true);
    // Made transparent right after activation, so that the level fades in and doesn't flash up.
    playerLevel->setOpacity(0);
    fadeTo(playerLevel, 1, FadeSeconds);
}

// Scrolls along with the widgets down to the last one, then rests where the first one, the board, is still whole.
Task<> EndGameScreen::settleScroller(Showing showing)
{
    co_await nextFrame();              // lays out the last widget
    constexpr double NearEnough = 0.1; // share of the whole distance
    // The whole distance is what is hidden below plus what is already scrolled. With 2000 of
    // content in a height of 1000 it is 1000, and the wait ends at a contentY of 900. frame() only
    // ever covers a share of the rest, so waiting for the exact bottom could take long.
    const auto isNearBottom = [this] {
        return hiddenBelow() <= NearEnough * (hiddenBelow() + widgetsScroller->property("contentY").toDouble());
    };
    // Everything fits, so there is nothing to scroll. Only in this case can the layout end at the
    // buttons.
    if (widgetsScroller->property("contentHeight").toDouble() <= widgetsScroller->height()) {
        endsAtButtons = showing.includeButtonsToWidget && hasRoomForButtons;
        emit layoutChanged();
        co_return;
    }
    if (!Celebration::isHurried())
        co_await until(isNearBottom);
    // Must come before the tween, otherwise frame() would keep pulling the content back to the
    // bottom.
    setFrames(false);
    const double bottom = widgetsScroller->property("contentY").toDouble() + hiddenBelow();
    const QList<QQuickItem *> widgets = widgetContainer->childItems();
    const auto first = std::ranges::find_if(widgets, &QQuickItem::isVisible);
    const double gap = widgetContainer->property("spacing").toDouble();
    // Stops one gap above the first visible widget, but never beyond the bottom. If that widget is
    // at 40 and the gap is 16, it rests at 24, or at 10 if the bottom is already there. Without a
    // visible widget it stays at the bottom.
    const double rest = first == widgets.end() ? bottom : std::min(bottom, (*first)->y() - gap);
    const Tween settling = propertyTo(widgetsScroller, "contentY", rest, FadeSeconds).ease(Ease::OutQuad);
    if (Celebration::isHurried())
        settling.complete();
}

void EndGameScreen::frame(double seconds)
{
    constexpr double SharePerSecond = 5;
    const double y = widgetsScroller->property("contentY").toDouble();
    // Moves by a share of what is left, so the scrolling slows down towards the end: with 300
    // hidden and a frame of 0.02 seconds it moves by 30. The clamp keeps a frame longer than 0.2
    // seconds from overshooting.
    if (const double hidden = hiddenBelow(); hidden > 0)
        widgetsScroller->setProperty("contentY", y + hidden * std::clamp(seconds * SharePerSecond, 0.0, 1.0));
}

double EndGameScreen::hiddenBelow() const
{
    const double bottom = widgetsScroller->property("contentHeight").toDouble() - widgetsScroller->height();
    // Never negative: content of 800 in a height of 1000 gives 0, not -200.
    return std::max(0.0, bottom - widgetsScroller->property("contentY").toDouble());
}

// The buttons are shown last, but created early so that the widgets leave room for them.
Task<> EndGameScreen::makeButtons()
{
    for (const QString &name : std::as_const(endButtons)) {
        co_await nextFrame(); // one per frame: the end of the game already keeps this one busy
        auto *button = createView<EndGameButton>(name, buttonsContainer, {{QStringLiteral("active"), false}});
        if (button && button->ShouldInstantiate())
            m_buttons.append(button);
        else if (button)
            button->destroy();
    }
}

void EndGameScreen::addSpace()
{
    createItem(emptySpaceWidget, widgetContainer);
}

// --- Input, and the way back ---

void EndGameScreen::EnableInteractions()
{
    setInteractable(true);
}

void EndGameScreen::DisableInteractions()
{
    setInteractable(false);
}

void EndGameScreen::setInteractable(bool on)
{
    interactable = on;
    emit interactableChanged();
    if (topBar)
        topBar->setEnabled(on);
}

// During a game its controller handles the back button and the back key; from here on only the results do.
void EndGameScreen::takeOverWayBack()
{
    if (!topBar) {
        logWarning(QStringLiteral("[Back_Button] EndGameScreen: TopBar not found while configuring back button."));
        return;
    }
    if (!topBar->backButton) {
        logWarning(QStringLiteral("[Back_Button] EndGameScreen: could not find a Back button under TopBar."));
        return;
    }
    endGameBackButton = topBar->backButton;
    if (activeGameController) {
        // Removes every connection from the button to the game, otherwise one tap would be handled
        // by the game and by this screen.
        disconnect(endGameBackButton, nullptr, activeGameController, nullptr);
        AndroidNativeInput::BackButtonPressed.remove(activeGameController.data(), &BaseGameController::Exit);
    }
    // Setup can run more than once, so this screen's own listeners are removed before they are
    // added again. The same holds for the back key below.
    RemoveClickListeners(endGameBackButton, this);
    AddClickListener(endGameBackButton, this, [this] { leaveByButton(); });
    AndroidNativeInput::BackButtonPressed.remove(this, &EndGameScreen::leaveByKey);
    AndroidNativeInput::BackButtonPressed.add(this, &EndGameScreen::leaveByKey);
    DebugUtils::Log(QStringLiteral("[Back_Button] EndGameScreen wired back button: %1. active_controller=%2")
                        .arg(endGameBackButton->objectName(), typeName(activeGameController)));
}

void EndGameScreen::disabled()
{
    // Undoes only what this screen has added. The handlers of the game are not restored here.
    AndroidNativeInput::BackButtonPressed.remove(this, &EndGameScreen::leaveByKey);
    if (endGameBackButton)
        RemoveClickListeners(endGameBackButton, this);
}

void EndGameScreen::leaveByButton()
{
    // The marker %2 appears twice, and the one value fills both places.
    DebugUtils::Log(QStringLiteral("[Back_Button] EndGameScreen back button clicked. active_controller=%1 "
                                   "topbar_interactable=%2 topbar_blocks_raycasts=%2")
                        .arg(typeName(activeGameController))
                        .arg(topBar && topBar->isEnabled()));
    ForceExitFromEndGame(QStringLiteral("ui_back_button"));
}

void EndGameScreen::leaveByKey()
{
    if (IsPopupOpen())
        return; // the back key closes the popup
    DebugUtils::Log(QStringLiteral("[Back_Button] EndGameScreen received Android back event while active."));
    // An open zoom takes the key first, so one press closes it and the next one leaves the
    // results.
    if (auto *zoom = activeGameController ? findChildView<BoardZoom>(activeGameController) : nullptr)
        zoom->CloseScreen();
    else
        ForceExitFromEndGame(QStringLiteral("android_back_event"));
}

void EndGameScreen::ForceExitFromEndGame(const QString &source)
{
    // Ignores requests that arrive while the screen is hidden.
    if (!isActiveInHierarchy())
        return;
    // Setup may have found no game, or the game may have gone since, so it is looked up once more
    // before giving up.
    if (!activeGameController)
        activeGameController = Scenes::instance().find<BaseGameController>();
    if (!activeGameController) {
        logWarning(QStringLiteral("[Back_Button] EndGameScreen could not resolve active game controller. source=%1")
                       .arg(source));
        return;
    }
    DebugUtils::Log(QStringLiteral("[Back_Button] EndGameScreen forwarding exit to %1. source=%2")
                        .arg(typeName(activeGameController), source));
    activeGameController->Exit();
}

} // namespace Pelmora
