/*
 * Runs the introductory levels on top of the classic game. Open() reads the setup and the saved
 * level, ends the tutorial if no level or word is left, and otherwise starts the level with the
 * saved guesses and teaches the hints. Guesses and revealed letters and keys are saved per
 * language, so a level can be resumed. GameOver() moves the saved level on, and
 * ContinueToNextLevel() compares it with the setup to go on or to finish.
 */
#include "Tutorial/FTUETutorialController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tutorial/TutorialMode.h"
#include "Tutorial/TutorialSettings.h"

namespace Pelmora {

namespace {

constexpr OwedBundle LessonHint{"TutorialHint", Category::FTUETutorial};

QString languageId()
{
    return GameManager::Instance()->SelectedLanguageId();
}

QString currencyOf(HintType hint)
{
    QString currencyId;
    int balance = 0;
    // The call fills both variables, but only the currency id is wanted here.
    HintsController::GetInventoryBalance(hint, &currencyId, &balance);
    return currencyId;
}

} // namespace

FTUETutorialController::FTUETutorialController(QQuickItem *parent)
    : ClassicController(QStringLiteral("FTUETutorial"), parent)
{
    RowsHaveNoEnd = true;
}

// --- Opening a level ---

Task<> FTUETutorialController::Open()
{
    constexpr int FirstRows = 5;
    Setup = readOnboardingSetup(TutorialSettings::FTUETutorialConfigs(), RemoteConfigManager::OnBoardingSetupID());
    CurrentLevel = saved<FtueTutorialDataHandler>().GetCurrentLevel(language());
    if (CurrentLevel >= Setup.Levels.size()) { // closed on the last results, or the setup has become shorter
        saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent(language(), true);
        GameManager::Instance()->LoadMainMenuScene();
        co_return;
    }
    // Notes that the tutorial has begun, so that players who leave it see the menu.
    saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent(language(), false);
    const QString word = tutorialAnswer(Setup, CurrentLevel, languageId());
    if (word.isEmpty()) {
        // Takes back the false written above, since in this language there is no tutorial to
        // return to.
        saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent(language(), true);
        GiveUp(QStringLiteral("There is no tutorial in %1").arg(language()));
        co_return;
    }
    const QStringList attempts = saved<FtueTutorialDataHandler>().GetCurrentAttempts(language());
    // Leaves at least one free row below the saved guesses: 4 guesses fit into the 5 first rows,
    // and 5 guesses need 5 + 1 = 6.
    const int rows = attempts.size() < FirstRows ? FirstRows : int(attempts.size()) + 1;
    // These numbers are also the gifts in teachHints(): a negative one means the hint isn't
    // offered, and 0 offers it without a gift.
    OfferHints(Level().revealHintTuto >= 0, Level().keyboardHintTuto >= 0, false);
    co_await PrepareScreen(rows, int(word.size()));
    startLevel(word, attempts, rows);
    // Only for an untouched first level; with a saved guess, the player has already been past this
    // popup.
    if (CurrentLevel == 0 && attempts.isEmpty()) {
        firstLevelPopup->Open(firstWrongWord(Setup, languageId()), word);
        // Waits for the popup to close, so that the hint lessons don't open on top of it.
        co_await until([this] { return !firstLevelPopup->isActive(); });
    }
    co_await teachHints();
    if (Level().showHiddenRewardPopup)
        QMetaObject::invokeMethod(message, "show", Q_ARG(QVariant, text(QStringLiteral("ftue_hidden_reward"))),
                                  Q_ARG(QVariant, QStringLiteral("GameResources/GIFT_BOX_PINK")));
}

QList<LevelBarController::Ball> FTUETutorialController::Balls() const
{
    QList<LevelBarController::Ball> balls = numberedLevels(1, int(Setup.Levels.size()));
    for (int i = 0; i < balls.size(); ++i) {
        // The list counts from 0 and the rewards from level 1, so balls[0] asks for the reward of
        // level 1.
        if (const auto reward = Setup.GetRewardForLevel(i + 1))
            balls[i].icon = QStringLiteral("GameResources/") + reward->iconName;
    }
    return balls;
}

void FTUETutorialController::startLevel(const QString &word, const QStringList &attempts, int rows)
{
    progressBar->Initialize(Balls(), CurrentLevel + 1);
    m_showsGems = Level().showGemCounter;
    emit titleChanged();
    StartLevel(word, attempts, rows);
    GameEventsManager::Instance()->FTUETutorialGameStarted(CurrentLevel);
    revealFirstLetters();
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Start, QStringLiteral("FtueTutorial"), LevelName());
}

// Adds the tutorial's own words if the lists lack them: a remote setting may name any word.
WordList FTUETutorialController::ValidWords(const QString &word) const
{
    const WordList words = ClassicController::ValidWords(word);
    const QString wrongWord = firstWrongWord(Setup, languageId());
    // The wrong word is needed only in the first level, where GoToNextRow() reacts to it. In later
    // levels it is enough that the answer is in the list.
    if (words.contains(word) && (CurrentLevel > 0 || words.contains(wrongWord)))
        return words;
    return WordList(words.toList() << word << wrongWord);
}

void FTUETutorialController::revealFirstLetters()
{
    const bool hasFewLetters = languageId() == u"KO" || languageId() == u"JA";
    // Korean and Japanese always get one letter, whatever the level's setting says. Elsewhere, a
    // setting of 2 reveals the letters at 0 and 1.
    const int letters = hasFewLetters ? 1 : Level().numberOfRevealedletters;
    for (int i = 0; i < letters; ++i)
        RevealLetterByIndex(i);
}

// --- Hints ---

Task<> FTUETutorialController::teachHints()
{
    // The lessons run one after the other, because each teach() is awaited before the next begins.
    if (Level().revealTutorial)
        co_await teach(HintType::RevealRandomLetter, Level().revealHintTuto);
    if (Level().KeyboardTutorial)
        co_await teach(HintType::RevealKeyboardIncorrectLetters, Level().keyboardHintTuto);
}

// Makes sure the player owns the hint, explains it in the lesson popup, and then points at its
// button. The task stays suspended until the popup's callback sends the reply.
Task<> FTUETutorialController::teach(HintType hint, int gift)
{
    const QString currencyId = currencyOf(hint);
    // Asks for the balance anew on each call, since the gift below may change it.
    const auto hasHint = [&currencyId] { return EconomyManager::Instance()->GetBalance(currencyId) > 0; };
    // A player who already owns this hint gets no gift but still sees the lesson.
    if (gift > 0 && !hasHint()) {
        const QList<PelResource> owed = LessonHint.GetOwed();
        // A gift that is still owed is handed over again instead of adding a second one.
        if (std::ranges::count(owed, currencyId, &PelResource::id) == 0)
            LessonHint.GiveAtOnce({{currencyId, gift}});
        else // the wallet refused it last time, and the lesson needs it before the next menu
            LessonHint.Give(OwedBundle::Show::Flying);
    }
    if (!hasHint()) // offline: the gift arrives later
        co_return;
    co_await until([this] { return !lesson->isActive(); }); // the last one slides away
    Reply<bool> tried;
    lesson->Open(currencyId, [tried] { tried.send(true); });
    co_await tried;
    pointAt(hint);
}

// Points at the hint until it is pressed.
void FTUETutorialController::pointAt(HintType hint)
{
    // The buttons are child items of a QML element, which may hold other items too; the cast
    // leaves those out.
    for (QQuickItem *item : screen->hintBar->property("buttons").value<QQuickItem *>()->childItems()) {
        auto *button = qobject_cast<HintButton *>(item);
        if (!button || button->type != hint)
            continue;
        m_hand = std::make_unique<TutorialHandController>(this);
        m_hand->PointAt(button);
        // Pressing the button removes the hand. GameOver() removes it as well, for a level that is
        // won without the hint.
        AddClickListener(button, this, [this] { m_hand.reset(); });
    }
}

void FTUETutorialController::RevealedRandomLetterCallback(int indexToReveal)
{
    // GetRevealedIndexes() reads these back, so a resumed level knows its revealed letters.
    saved<FtueTutorialDataHandler>().SetRevealedLetterIndex(language(), indexToReveal);
}

void FTUETutorialController::SaveRevealedKeys(const QStringList &labels)
{
    saved<FtueTutorialDataHandler>().SetRevealedKeyboardLabels(language(), labels);
}

QList<int> FTUETutorialController::GetRevealedIndexes()
{
    return saved<FtueTutorialDataHandler>().GetRevealedLetterIndexes(language());
}

QStringList FTUETutorialController::GetRevealedKeyboardLabels()
{
    return saved<FtueTutorialDataHandler>().GetRevealedKeyboardLabels(language());
}

// --- Guesses ---

void FTUETutorialController::SaveAttempt(bool, bool)
{
    ++TotalWordsPlayed;
    saved<FtueTutorialDataHandler>().SaveAttempt(language(), CurrentLevel, UserInputWord);
}

void FTUETutorialController::GoToNextRow()
{
    const QString wrongWord = firstWrongWord(Setup, languageId());
    // The popup explains exactly this guess, so another first guess doesn't open it. The typed
    // word is compared before the base class moves to the next row.
    if (CurrentLevel == 0 && UserInputWord == wrongWord)
        yellowLetterPopup->Open(wrongWord, CorrectWord);
    ClassicController::GoToNextRow();
}

// --- After the level ---

Task<> FTUETutorialController::GameOver(bool didWin, int attempts)
{
    m_hand.reset();
    {
        const SaveAsOne together; // the next level begins, and the gift is owed
        // Read before the saved level moves on, because the event at the end of this block reports
        // the data of the finished level.
        const auto finishedLevel = saved<FtueTutorialDataHandler>().GetLevelData(language());
        saved<FtueTutorialDataHandler>().SaveStats(language(), CurrentLevel, attempts);
        // Only the save moves on; CurrentLevel keeps the finished level for the reports and
        // results below. After CurrentLevel = 2 the save holds 3, while the reward and the title
        // use 2 + 1 = 3, the same level counted from 1.
        saved<FtueTutorialDataHandler>().SetCurrentLevel(language(), CurrentLevel + 1);
        // The box is opened here and its contents are owed, so the gift is settled together with
        // the progress.
        if (const auto reward = Setup.GetRewardForLevel(CurrentLevel + 1))
            TutorialGift.Owe(PelGachaBox(reward->rewards).OpenBox());
        AnalyticsManager &analytics = *AnalyticsManager::Instance();
        if (saved<PlayerDataHandler>().IsFirstGameSession())
            analytics.GameCompletedDuringFirstSessionEvent(GameMode::Endless, language(), Difficulty(), didWin);
        analytics.CompleteFtueTutorialLevelEvent(language(), CurrentLevel, attempts);
        GameEventsManager::Instance()->FTUETutorialGameFinished(CurrentLevel, TotalWordsPlayed, *finishedLevel);
    }
    DebugUtils::Log(
        QStringLiteral("FTUE Tutorial level ended with a victory! Level: %1 %2").arg(CurrentLevel).arg(language()));
    co_await seconds(1);
    co_await Celebrate(attempts);
    if (TutorialSettings::FTUETutorialAllowAds()) {
        // Levels are counted for the ads only while the tutorial allows them.
        AdManager::Instance()->IncrementLevelCount();
        co_await ShowInterstitial(didWin);
    }
    ShowResults(didWin);
}

QString FTUETutorialController::ResultTitle() const
{
    return fill(text(QStringLiteral("TutotorialLabel")), "Level", CurrentLevel + 1);
}

void FTUETutorialController::ContinueToNextLevel()
{
    // Uses the saved level, which GameOver() has already raised. After the last of 5 levels it is
    // 5, and 5 < 5 fails, so the tutorial ends.
    if (saved<FtueTutorialDataHandler>().GetCurrentLevel(language()) < Setup.Levels.size())
        return GameManager::Instance()->EnterFTUETutorialMode();
    saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent(language(), true);
    endTutorialPopup->HideAction = [this] { Leave(); }; // however it is closed
    endTutorialPopup->Show();
}

void FTUETutorialController::Leave()
{
    GameManager::Instance()->ExitFTUETutorialMode(CurrentLevel, TotalWordsPlayed);
}

} // namespace Pelmora
