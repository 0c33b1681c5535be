/*
 * Runs the word run on top of RunController, which handles the general course of a run. FindPlace
 * turns the absolute level into Current, a chapter and a level within it, and the word length,
 * chests and level bar follow from that. After a win SaveWin stores the next place but leaves
 * Current and m_background alone, so the results and the chapter transition can still refer to the
 * level just won. Ads depend on the absolute level, chests on the level within the chapter.
 */
#include "WordRun/WordRunController.h"

#include "Classic/RunWords.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/ShareManager.h"
#include "WordRun/WordRunChest.h"
#include "WordRun/WordRunSettings.h"

#include <numeric>

namespace Pelmora {

// The configuration is read once here, so a remote change doesn't alter a game that is already
// open.
WordRunController::WordRunController(QQuickItem *parent)
    : RunController(QStringLiteral("WordRun"), saved<WordRunDataHandler>(), parent),
      LoadedWordRunConfigManager(WordRunSettings::WordRunConfig())
{}

const WordRunChapterConfig &WordRunController::Chapter() const
{
    return LoadedWordRunConfigManager.GetConfigForChapterNumber(Current.chapter);
}

QList<LevelBarController::Ball> WordRunController::ChapterBalls(bool numbered) const
{
    // Works back to the absolute number of the chapter's first level: absolute level 18 at level 3
    // of its chapter gives 16.
    auto balls = numberedLevels(CurrentAbsoluteLevel - Current.level + 1, Chapter().chapter_length);
    for (int i = 0; i < balls.size(); ++i) {
        if (!numbered)
            balls[i].label.clear();
        // Chests are listed by level from 1, the balls from 0.
        if (const auto chest = Chapter().GetRewardForLevel(i + 1))
            balls[i].icon = QStringLiteral("GameResources/") + chest->iconName;
    }
    return balls;
}

// --- Opening a level ---

Task<> WordRunController::Open()
{
    // The manager drops its chapters when the first one is missing, so a count of 0 also covers a
    // setting that couldn't be parsed.
    if (LoadedWordRunConfigManager.GetNumberOfChapters() == 0)
        GiveUp(QStringLiteral("The remote setting wordrun_config has no first chapter"));
    else
        co_await RunController::Open();
}

void WordRunController::FindPlace()
{
    RunController::FindPlace();
    // Chapter(), the word length and the chests read Current, so it has to be set before any of
    // them is used.
    Current = LoadedWordRunConfigManager.GetLevelAndChapterFromAbsoluteLevel(CurrentAbsoluteLevel);
    setUpBackground();
    const auto &rules = LoadedWordRunConfigManager.Settings();
    OfferHints(rules.hint_random_letter_enabled, rules.hint_keyboard_incorrect_letters_enabled);
}

Task<> WordRunController::WordBegan()
{
    m_chapterBar->Initialize(ChapterBalls(false), Current.level);
    // A level resumed with attempts on the board isn't interrupted by the explanation.
    if (NeedsExplanation() && Attempts.isEmpty())
        Explain({"Games/word-run", "word_run_help_title", "word_run_help_message"});
    GameEventsManager::Instance()->WordRunGameStarted(CurrentAbsoluteLevel);
    co_return;
}

void WordRunController::setUpBackground()
{
    m_background = saved<WordRunDataHandler>().GetCurrentBackground(language());
    // Covers a player without a saved background as well as one whose background left the
    // configuration. The replacement is saved at once, so the next visit shows the same one.
    if (!LoadedWordRunConfigManager.BackgroundIdExists(m_background)) {
        m_background = LoadedWordRunConfigManager.GetNextBackground(m_background);
        saved<WordRunDataHandler>().SaveCurrentBackground(language(), m_background);
    }
    emit titleChanged();
}

QString WordRunController::ChooseWord()
{
    return GenerateWordWithLength(LoadedWordRunConfigManager.GetLengthOfWordForLevel(Current));
}

QString WordRunController::GenerateWordWithLength(int length)
{
    // A length of 0 means that none is configured. newLength settles the real length before a word
    // is looked for.
    length = newLength(saved<WordRunDataHandler>(), language(), length);
    return newWord(saved<WordRunDataHandler>(), language(), length,
                   LoadedWordRunConfigManager.Settings().number_of_played_words_saved);
}

// --- After the level ---

void WordRunController::CountGame(GameResult result)
{
    DebugUtils::Log(QStringLiteral("[WORDRUN FLOW] WordRun level ended with a %1!")
                        .arg(QLatin1String(result.didWin ? "victory" : "loss")));
    m_averageAttempts = averageWith(result.attempts);
    // result is a copy, so the missions have to be filled in before it goes to the base class
    // below. A loss adds none here.
    if (result.didWin)
        result.missions = {AchievementType::CompleteXWordrunLevel, AchievementType::FindXWordsInLessThanYTries,
                           AchievementType::PlayXLevelsInATotal, AchievementType::CompleteATotalOfXLevelsInClassicMode};
    // Current still names the level just played, so this asks for the chest of that level.
    if (result.didWin && Chapter().GetRewardForLevel(Current.level))
        result.missions.append(AchievementType::OpenXGiftsInWordRun);
    RunController::CountGame(result);
}

void WordRunController::ReportGame(const GameResult &result)
{
    AnalyticsManager::Instance()->CompleteWordRunLevelEvent(language(), CurrentAbsoluteLevel, result.didWin,
                                                            result.attempts, GetBestLevelReached(), result.wordLength);
    GameEventsManager::Instance()->WordRunGameFinished(CurrentAbsoluteLevel, result.didWin);
}

// The saved words may begin with the one that ended the previous run, which doesn't count.
int WordRunController::averageWith(int attempts) const
{
    // Example at absolute level 3: saved words 6, 4, 5 and a new 3 make four entries, one more
    // than the run has levels. The oldest is cut, and 4, 5, 3 average 4.
    QList<int> words = saved<WordRunDataHandler>().LoadStats(language());
    words.append(attempts);
    words = words.mid(std::max<qsizetype>(0, words.size() - CurrentAbsoluteLevel));
    // Whole-number division drops the fraction. CurrentAbsoluteLevel must be at least 1, or the
    // list would be empty here.
    return std::accumulate(words.begin(), words.end(), 0) / int(words.size());
}

void WordRunController::SaveWin(int)
{
    // The last level of a chapter leads to level 1 of the next one, with the next background. The
    // absolute level rises by one in both branches.
    if (LoadedWordRunConfigManager.IsLastLevelInChapter(Current)) {
        saved<WordRunDataHandler>().SaveLevelAfterWin(language(), 1, Current.chapter + 1, CurrentAbsoluteLevel + 1);
        saved<WordRunDataHandler>().SaveCurrentBackground(language(),
                                                          LoadedWordRunConfigManager.GetNextBackground(m_background));
    } else {
        saved<WordRunDataHandler>().SaveLevelAfterWin(language(), Current.level + 1, Current.chapter,
                                                      CurrentAbsoluteLevel + 1);
    }
    if (const auto chest = Chapter().GetRewardForLevel(Current.level)) {
        // The contents are drawn now and owed, so they are settled before the results show the
        // chest.
        WordRunChest.Owe(PelGachaBox(chest->rewards).OpenBox());
        saved<WordRunDataHandler>().SaveClaimedChest(language(), 1);
    }
}

bool WordRunController::CountsForAds() const
{
    // With a setting of 5, level 5 doesn't count yet and level 6 is the first that does.
    return CurrentAbsoluteLevel > LoadedWordRunConfigManager.Settings().wordrun_levels_with_no_ads;
}

bool WordRunController::BringsAd() const
{
    const int interval = LoadedWordRunConfigManager.Settings().wordrun_ad_interval;
    // The check for 0 must come before the remainder, which would otherwise divide by zero. With
    // an interval of 3 and 5 levels without ads, levels 6, 9 and 12 bring one, but level 3
    // doesn't.
    return CountsForAds() && interval != 0 && CurrentAbsoluteLevel % interval == 0;
}

void WordRunController::ContinueToNextLevel()
{
    // After a loss the chapter stays the same, so only a win on its last level gets the
    // transition.
    if (DidPlayerWin && LoadedWordRunConfigManager.IsLastLevelInChapter(Current))
        startTask(this, goToNextChapter());
    else
        RunController::ContinueToNextLevel();
}

Task<> WordRunController::goToNextChapter()
{
    const QString chapter = fill(text(QStringLiteral("word_run_chapter")), "number", Current.chapter + 1);
    // m_background is still the old chapter's picture, while SaveWin has already stored the new
    // one. The next level is opened only after the transition, because setUpBackground would
    // replace the old picture.
    co_await m_transition->ShowTransition(m_background, saved<WordRunDataHandler>().GetCurrentBackground(language()),
                                          text(QStringLiteral("mode_word_run")), chapter);
    RunController::ContinueToNextLevel();
}

// --- What is shown of the run ---

int WordRunController::GetBestLevelReached() const
{
    return saved<WordRunDataHandler>().GetBestLevelReached(language());
}

QString WordRunController::current() const
{
    // Counts the levels before the open one: at absolute level 8 it shows 7.
    return fill(text(QStringLiteral("current")), "score", CurrentAbsoluteLevel - 1);
}

QString WordRunController::best() const
{
    return fill(text(QStringLiteral("best")), "score", GetBestLevelReached());
}

void WordRunController::ShareResult()
{
    const auto [level, rows, didWin] = GetShareInfo();
    ShareManager::Instance()->ShareWordRunMessage(CorrectWord, Attempts, level, rows, didWin);
}

void WordRunController::Leave()
{
    GameEventsManager::Instance()->WordRunGameClosed(CurrentAbsoluteLevel, Attempts.size() <= MaxAttempts,
                                                     DidPlayerWin);
    GameManager::Instance()->ExitWordRunMode();
}

} // namespace Pelmora
