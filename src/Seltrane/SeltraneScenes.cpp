/*
 * Each Load method has GameManager enter a scene and hands over a coroutine, which looks up the
 * scene's controller and fills it from the save data and the remote settings. Until the gameplay
 * tutorial is completed, the way to the landing page leads into the tutorial instead, unless the
 * event has ended. A start that fails falls back: from a level to the landing page, from the
 * landing page or the tutorial to the main menu. Progress belongs to the selected language, even
 * when its boards come from the default language.
 */
#include "Core/Text/DebugUtils.h"
#include "Engine/Scenes.h"
#include "EventGames/LevelInterstitial.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/GameManager.h"

// Switches between the screens of the letter-board event.
namespace Pelmora::Seltrane {

namespace {

const QColor transitionColor(0x6A, 0x40, 0xB5);
// Both names must match those that startSeltrane() registers.
const QString LandingScene = QStringLiteral("SeltraneLanding");
const QString GameScene = QStringLiteral("SeltraneGame");

// Languages without their own boards use those of the default language.
QString playedLanguageId()
{
    const GameManager &game = *GameManager::Instance();
    return game.IsNewAddedLanguage() ? GameManager::DefaultLanguageId() : game.SelectedLanguageId();
}

} // namespace

void SeltraneManager::LoadLandingPageScene()
{
    // EventHandler is used below without a check of its own, so this return has to come first.
    if (!CurrentConfig())
        return;
    // Noted before the screen is chosen, so players who are sent to the tutorial count as well.
    if (!saves().WasAnnouncementOpened())
        saves().AnnouncementOpened();
    if (saves().IsGameplayTutorialCompleted() || EventHandler->HasEnded()) // the page says that it has ended
        GameManager::Instance()->EnterScene(LandingScene, transitionColor, [this] { return openLandingPage(); });
    else
        GameManager::Instance()->EnterScene(GameScene, transitionColor, [this] { return openTutorial(); });
}

Task<> SeltraneManager::openLandingPage()
{
    if (!CurrentConfig()) { // the event ended while the screen was loading
        LoadMainMenuScene();
        co_return;
    }
    const QString language = GameManager::Instance()->SelectedLanguageName();
    Scenes::instance().find<LandingPage::LandingPageController>()->Initialize(
        this, *CurrentConfig(), saves().GetProgressPoints(language), saves().GetRewardedPoints(language),
        playedLanguageId(), !saves().IsLandingTutorialCompleted());
    co_return;
}

Task<> SeltraneManager::openTutorial()
{
    const auto tutorials = parseJson<QList<TutorialConfig>>(SeltraneSettings::SeltraneTutorialConfig().toUtf8());
    // Text that can't be parsed gives an empty list, so it ends like a missing tutorial.
    const std::optional<TutorialConfig> tutorial =
        findTutorial(tutorials.value_or(QList<TutorialConfig>()), GameManager::Instance()->SelectedLanguageName());
    if (tutorial) {
        Scenes::instance().find<Gameplay::GameplayController>()->InitializeTutorial(this, *tutorial);
    } else {
        DebugUtils::LogError(QStringLiteral("Seltrane There is no tutorial to play"));
        // Not LoadLandingPageScene(): while the tutorial isn't completed, that would lead straight
        // back here.
        LoadMainMenuScene();
    }
    co_return;
}

void SeltraneManager::LoadGameplayScene(const Level &level)
{
    GameManager::Instance()->EnterScene(GameScene, transitionColor, [this, level] { return openLevel(level); });
}

// Takes the level by value, because a reference could dangle while the coroutine waits for the ad.
Task<> SeltraneManager::openLevel(Level level)
{
    const bool sawAd = co_await showLevelInterstitial(InterstitialKey, LevelInterstitialLocation::Start,
                                                      QStringLiteral("SeltraneLevelStart"));
    // Not awaited, so the level starts while the cooldown is still running.
    if (sawAd)
        m_interstitialPause = startTask(this, rearmInterstitial());

    const GameManager &game = *GameManager::Instance();
    // Dictionary, endless words and board must belong to the same language, so this asks the same
    // question as playedLanguageId().
    const bool playsDefault = game.IsNewAddedLanguage();
    Gameplay::LevelStart start{playsDefault ? game.DefaultDictionary() : game.Dictionary,
                               playsDefault ? game.DefaultEndlessWords() : game.EndlessWords, level};
    start.languageId = playedLanguageId();
    // If no id matches, start.difficulty keeps its initial value. If two match, the later one
    // counts.
    for (const Difficulty &difficulty : std::as_const(Difficulties)) {
        if (difficulty.id == level.difficultyId)
            start.difficulty = difficulty;
    }
    const QString language = game.SelectedLanguageName();
    const QString board = level.GetBoardByLanguageId(start.languageId);
    // Found words are only valid for the board they were found on. If the saved board is this one,
    // the player continues with them; otherwise the level starts without any and the saved data is
    // reset to this board.
    if (saves().GetUnlockedLevelBoard(language) == board)
        start.foundWords = saves().GetUnlockedFoundWords(language).value_or(QStringList());
    else
        saves().ResetUnlockedData(language, board);

    if (!Scenes::instance().find<Gameplay::GameplayController>()->InitializeLevel(this, start))
        LoadLandingPageScene();
}

Task<> SeltraneManager::rearmInterstitial()
{
    co_await seconds(SeltraneSettings::SeltraneLevelStartAdCooldown());
    DebugUtils::Log(QStringLiteral("Seltrane interstitial cooldown over!"), QStringLiteral("Seltrane"));
    GameManager::Instance()->ShouldShowLevelStartInterstitial[InterstitialKey] = true;
}

void SeltraneManager::LoadMainMenuScene()
{
    GameManager::Instance()->ExitGameMode();
}

// Leaving an unfinished tutorial goes to the main menu, because the landing page would open the
// tutorial again at once. After the event has ended, even an unfinished tutorial leads to the
// landing page.
void SeltraneManager::CloseLevel(bool isTutorial)
{
    if (isTutorial && !saves().IsGameplayTutorialCompleted() && !EventHandler->HasEnded())
        LoadMainMenuScene();
    else
        LoadLandingPageScene();
}

} // namespace Pelmora::Seltrane
