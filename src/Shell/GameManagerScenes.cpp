/*
 * Replaces the loaded scene with another one behind a coloured transition. Entry points such as
 * EnterMode() and ExitGameMode() build a task and hand it to switchTo(), which queues its target
 * in m_switches; a task goes ahead once its target is first in that list. It then covers the
 * screen, unloads, loads, starts the game or opens the menu, waits briefly and uncovers.
 * LoadScene() leaves the screen covered on success, so the code that awaits it must call
 * TransitionOut() in the end.
 */
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/SceneEnd.h"
#include "Engine/Scenes.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"

// The part of GameManager that switches between screens.
namespace Pelmora {

namespace {

const QString MainMenuScene = QStringLiteral("MainMenuScene");
constexpr double SecondsToSettle = 0.25; // gives a new scene time for its layout before the screen is uncovered

// Lets callers pass {} where they need no callback; calling an empty std::function would throw.
void call(const std::function<void()> &action)
{
    if (action)
        action();
}

} // namespace

// --- Switching ---

QColor GameManager::colorOr(const QColor &color) const
{
    // Callers pass {} for a switch without a colour of its own. A default-constructed QColor is
    // invalid, so it becomes the palette's colour here.
    return color.isValid() ? color : ColorPalette.correctColor;
}

// Switches run one after another. A second request for the same target, such as by a double tap, is ignored.
void GameManager::switchTo(const QString &target, Task<> sequence)
{
    if (m_switches.contains(target))
        return;
    // The target goes in before the task starts, because inTurn() reads m_switches.first(), which
    // needs a list that isn't empty.
    m_switches.append(target);
    startTask(this, inTurn(target, std::move(sequence)));
}

// Holds `sequence` back until its target is first in the list. The target is a copy kept by the
// coroutine, so `turn` can refer to it until the end, when removing it lets the next switch begin.
Task<> GameManager::inTurn(QString target, Task<> sequence)
{
    struct Turn // also removes the target if the task is stopped early
    {
        QStringList &switches;
        const QString &target;
        ~Turn() { switches.removeOne(target); }
    } turn{m_switches, target};
    // A friend's link can end any scene. If the old scene asks for a switch after that, for example when an ad ends,
    // ignore it.
    const bool isBehindFriend = m_switches.first() != target && m_switches.first() == mode("PlayChallenge").scene;
    // This and isBehindFriend are read before the wait, as both the front of the list and the
    // scene can change during it. With the challenge's scene first and MainMenuScene second, the
    // old scene's request for the menu waits; once the challenge has replaced that scene, `scene`
    // is null and the request is dropped.
    const QPointer<QObject> scene = sceneLife();
    co_await until([&] { return m_switches.first() == target; });
    if (isBehindFriend && !scene)
        co_return;
    co_await std::move(sequence);
}

// False can mean two states. An unregistered name returns before anything is covered or unloaded;
// a failed load has already removed the old scene, and uncovers the screen again. `afterLoading`
// runs only on success, with the screen still covered.
Task<bool> GameManager::LoadScene(QString name, QColor transitionColor, std::function<void()> afterLoading)
{
    if (!Scenes::instance().isRegistered(name)) {
        DebugUtils::LogError(QStringLiteral("There is no scene \"%1\"").arg(name));
        co_return false;
    }
    if (loadingScreen)
        co_await loadingScreen->TransitionIn(colorOr(transitionColor));
    co_await UnloadAllNonBootScenes();
    // The start-up panel isn't needed any more, because the transition covers the screen.
    if (loadingScreen)
        loadingScreen->ShowLoadingPanel(false);
    const bool loaded = co_await Scenes::instance().load(name);
    if (loaded) {
        co_await nextFrame(); // the last step of loading used up this frame
        call(afterLoading);
    } else {
        co_await TransitionOut(transitionColor);
    }
    co_return loaded;
}

Task<> GameManager::TransitionOut(QColor transitionColor)
{
    if (loadingScreen)
        co_await loadingScreen->TransitionOut(colorOr(transitionColor));
}

Task<> GameManager::UnloadAllNonBootScenes()
{
    return Scenes::instance().unloadAllButFirst();
}

// --- Entering a mode ---

void GameManager::registerMode(const ModeRecord &mode)
{
    if (!mode.screen.isEmpty())
        Scenes::instance().registerScene(mode.scene, mode.screen);
    // Such a mode is logged but still added.
    if (mode.mode != GameMode::Undefined && !mode.played.games)
        DebugUtils::LogError(QStringLiteral("The mode \"%1\" does not say what was played in it").arg(mode.name));
    m_modes.append(mode);
    if (mode.mode == GameMode::Undefined && mode.played.games)
        m_modes.last().mode = GameMode::Other;
}

// The pointer leads into m_modes, where a later registerMode() may move the records, so use it at
// once and copy what must last. If two modes share a name, the first one registered is found.
const ModeRecord *GameManager::findMode(const QString &name) const
{
    const auto mode = std::find_if(m_modes.begin(), m_modes.end(), [&](const auto &each) { return each.name == name; });
    return mode == m_modes.end() ? nullptr : &*mode;
}

// An unknown name still gives a record with a scene, because `scene` defaults to `name`.
ModeRecord GameManager::mode(const QString &name) const
{
    const ModeRecord *mode = findMode(name);
    return mode ? *mode : ModeRecord{.name = name};
}

// Also false for a registered mode whose isOn() currently says no.
bool GameManager::isModeRegistered(const QString &name) const
{
    const ModeRecord *mode = findMode(name);
    return mode && mode->isOn();
}

// Asks neither isOn() nor mayEnter(), so callers to whom these matter must check first. enter()
// takes the record by value, so a waiting switch doesn't depend on m_modes.
void GameManager::EnterMode(const QString &name)
{
    if (const ModeRecord *mode = findMode(name))
        switchTo(mode->scene, enter(*mode));
    else
        DebugUtils::LogError(QStringLiteral("There is no mode \"%1\"").arg(name));
}

Task<> GameManager::enter(ModeRecord mode)
{
    return enterScene(mode.scene, mode.transitionColor, [this, mode] { return startMode(mode); });
}

Task<> GameManager::startMode(ModeRecord mode)
{
    const QString placement = QStringLiteral("Start") + mode.name;
    // The ad is awaited before `start`, so the game doesn't begin behind it. For the mode
    // "Endless", the placement is "StartEndless".
    co_await showLevelStartInterstitial(mode.adKey, placement);
    call(mode.start);
}

void GameManager::EnterScene(const QString &name, const QColor &transitionColor, std::function<Task<>()> start)
{
    switchTo(name, enterScene(name, transitionColor, std::move(start)));
}

Task<> GameManager::enterScene(QString name, QColor transitionColor, std::function<Task<>()> start)
{
    const bool loaded = co_await LoadScene(name, transitionColor);
    if (!loaded) {
        emit ShowErrorPopup();
        // An unregistered scene fails before anything is unloaded, so the menu may still be there.
        // If it isn't, it is awaited directly as part of this turn instead of being queued through
        // switchTo().
        if (!Scenes::instance().isLoaded(MainMenuScene))
            co_await openMainMenu(returnFromGame(), transitionColor, {}, {});
        co_return;
    }
    co_await start();
    co_await seconds(SecondsToSettle);
    co_await TransitionOut(transitionColor);
}

Task<> GameManager::showLevelStartInterstitial(QString key, QString placement)
{
    // An ad needs both the key's flag and a location other than End, which is also what a key
    // without a location gets.
    if (!AdManager::Instance() || !ShouldShowLevelStartInterstitial.value(key) ||
        LevelInterstitialLocations.value(key, LevelInterstitialLocation::End) == LevelInterstitialLocation::End)
        co_return;
    // Cleared before the ad is requested, so an ad that fails uses up the flag too.
    ShouldShowLevelStartInterstitial[key] = false;
    Reply<bool> shown;
    AdManager::Instance()->ShowInterstitial([shown](bool success) { shown.send(success); }, placement);
    // Waits for the callback, not for a success: the mode starts whichever value arrives.
    co_await shown;
}

void GameManager::StartDailyWord(int difficulty, int wordIndex)
{
    SelectedDifficulty = difficulty;
    SelectedWordIndex = wordIndex;
    EnterMode(QStringLiteral("Daily"));
}

// For the buttons in SideMode/. The scene describes itself.
void GameManager::EnterGameMode(const GameModeLoadConfiguration &configuration)
{
    // Kept for ExitGameMode(), which takes the colour for the way back from it. The record below
    // has no `start`, so call() skips that step.
    m_sideMode = configuration;
    ModeRecord mode;
    mode.name = mode.scene = configuration.gameScene;
    mode.transitionColor = configuration.transitionColor;
    switchTo(mode.scene, enter(mode));
}

// --- Back to the menu ---

MainMenuVisit GameManager::returnFromGame() const
{
    MainMenuVisit visit;
    visit.language = m_selectedLanguage;
    visit.exitingGame = true;
    return visit;
}

// `opened` runs while the screen is still covered, `shown` after it is uncovered. Neither runs if
// the menu can't be loaded.
Task<> GameManager::openMainMenu(MainMenuVisit visit, QColor color, std::function<void()> opened,
                                 std::function<void()> shown)
{
    const std::function<void()> open = [visit] { shellSources().openMainMenu(visit); };
    const bool loaded = co_await LoadScene(MainMenuScene, color, open);
    if (!loaded)
        co_return;
    call(opened);
    co_await seconds(SecondsToSettle);
    co_await TransitionOut(color);
    call(shown);
}

void GameManager::leaveMode(std::function<void()> shown)
{
    switchTo(MainMenuScene, openMainMenu(returnFromGame(), {}, {}, std::move(shown)));
}

// Unlike the ways back that use returnFromGame(), this leaves exitingGame at its default.
void GameManager::LoadMainMenuScene()
{
    MainMenuVisit visit;
    visit.language = m_selectedLanguage;
    switchTo(MainMenuScene, openMainMenu(visit, {}, {}, {}));
}

void GameManager::ExitDailyWord(bool goToCalendar, const DateTime &loadedDate)
{
    MainMenuVisit visit = returnFromGame();
    visit.goToCalendar = goToCalendar;
    visit.calendarDate = loadedDate;
    switchTo(MainMenuScene, openMainMenu(visit, {}, {}, {}));
}

void GameManager::OpenMainMenuOnCalendar(std::function<void()> callback)
{
    MainMenuVisit visit = returnFromGame();
    visit.goToCalendar = true;
    switchTo(MainMenuScene, openMainMenu(visit, {}, std::move(callback), {}));
}

void GameManager::ExitFTUETutorialMode(int level, int addedAttempts)
{
    if (GameEventsManager::Instance())
        GameEventsManager::Instance()->FTUETutorialGameClosed(level, addedAttempts);
    leaveMode();
}

void GameManager::ExitGameMode()
{
    // Uses the colour the side mode was entered with and clears m_sideMode in the same step, so
    // its colour can't carry over to a later exit.
    switchTo(MainMenuScene, openMainMenu(returnFromGame(), std::exchange(m_sideMode, {}).transitionColor, {}, {}));
}

void GameManager::ExitPlayChallenge(bool shouldLoadNewChallenge)
{
    const auto leave = [this, shouldLoadNewChallenge](bool = false) {
        // Players whose first visit started with a link see the menu now, with everything for new players.
        shouldLoadNewChallenge ? EnterMode(QStringLiteral("SendChallenge")) : LoadMainMenuScene();
    };
    if (!AdManager::Instance())
        return leave();
    const QPointer<GameManager> self(this);
    const QPointer<QObject> scene = sceneLife(); // a friend's link may open another challenge before the ad ends
    AdManager::Instance()->ShowInterstitial(
        [self, scene, leave](bool) {
            // `self` is tested because `leave` uses the plain `this`. If `scene` is null, another
            // scene has taken over, and leaving now would end that one.
            if (self && scene)
                leave();
        },
        QStringLiteral("ExitPlayChallenge"));
}

} // namespace Pelmora
