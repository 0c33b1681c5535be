/*
 * Tests the lessons for new players, first in parts and then as whole playthroughs. The first
 * tests check how a set of lessons is chosen from JSON, that the built-in words work in each
 * language, and which message a guess gets. The playthroughs share a fixture that starts the game,
 * chooses a language, waits until a level has its word and enters guesses as keyboard events.
 * Calling start() again stands for closing and reopening the game: saved progress survives it, so
 * tests jump to a lesson by storing its level first and then starting. Gifts and hints are checked
 * as balances in EconomyManager.
 */
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Words/Languages.h"
#include "Daily/DailyFTUE.h"
#include "Economy/Counters/CurrencyHandler.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tutorial/FTUETutorialController.h"

using namespace Pelmora;
using Platform::Local::network;

TEST(TutorialConfig, ChoosesASetupThatCanBePlayed)
{
    // Setup 6 comes last but has no levels, so the unknown Id 9 and the Id 6 itself must both end
    // at 5, the last setup that can be played.
    const QString two = R"({"OnboardingSetups": [{"Id": 4, "Levels": [{}]}, {"Id": 5, "Levels": [{}, {}]},
                                                 {"Id": 6, "Levels": []}]})";
    EXPECT_EQ(readOnboardingSetup(two, 4).Levels.size(), 1);
    EXPECT_EQ(readOnboardingSetup(two, 9).Id, 5) << "the last one";
    EXPECT_EQ(readOnboardingSetup(two, 6).Id, 5) << "one without levels is none";
    // None of these texts yields a list of setups, so the reader must fall back to the built-in
    // ones, where setup 2 has three levels.
    for (const char *broken : {"", "{", R"({"OnboardingSetups": []})", R"({"OnboardingSetups": 3})"})
        EXPECT_EQ(readOnboardingSetup(broken, 2).Levels.size(), 3) << broken << ": the built-in one";
}

TEST(TutorialConfig, KnowsWordsOfEveryLanguage)
{
    const OnboardingSetupConfig builtIn = readOnboardingSetup({}, 1);
    for (const LanguageInfo &language : loadLanguages()) {
        EXPECT_FALSE(firstWrongWord(builtIn, language.languageId).isEmpty()) << language.languageName.toStdString();
        // A set drops duplicates, so it ends up smaller than the number of levels if two lessons
        // share a word.
        QSet<QString> answers;
        for (int level = 0; level < builtIn.Levels.size(); ++level) {
            const QString answer = tutorialAnswer(builtIn, level, language.languageId);
            EXPECT_FALSE(answer.isEmpty()) << level;
            answers << answer;
            // The answer must not vary between calls, because a lesson's prepared guesses only
            // make sense for one word. Nine repeats would expose a random choice.
            for (int opened = 0; opened < 9; ++opened)
                EXPECT_EQ(tutorialAnswer(builtIn, level, language.languageId), answer) << "the guesses belong to it";
        }
        EXPECT_EQ(answers.size(), builtIn.Levels.size()) << "each lesson has its own word";
        // An index just past the last level is a valid question and gets an empty answer.
        EXPECT_TRUE(tutorialAnswer(builtIn, int(builtIn.Levels.size()), language.languageId).isEmpty());
    }
}

TEST(DailyGuidance, SaysTheMostImportantThing)
{
    const LanguageInfo english = findLanguage("English"), korean = findLanguage("Korean");
    // The language of the texts is shared by the whole process. That is why the test sets it back
    // to English after the Arabic check.
    Texts::instance().setLanguage("EN");
    // A, R and E are also in CRANE, but elsewhere. A letter in the right place outranks them, so
    // only C is mentioned.
    EXPECT_EQ(describeGuess("CARER", "CRANE", english).message, "C is in the right place");
    // The no-break space keeps the last two words of this longer message on one line.
    EXPECT_EQ(describeGuess("PLATE", "PLANT", english).message, u"P, L and A are in the right\u00A0place");
    // The last E matches the last letter of CRANE, which counts for more than the R that belongs
    // elsewhere.
    EXPECT_EQ(describeGuess("EERIE", "CRANE", english).about, LetterCheck::RightPlace);
    EXPECT_EQ(describeGuess("EERIC", "CRANE", english).message, "E, R and C belong elsewhere") << "E counts once";
    EXPECT_EQ(describeGuess("BOOKS", "PLANT", english).about, LetterCheck::DoesNotExist);
    // The syllables 마 and 나 differ, but share their vowel. Korean guesses are therefore judged by
    // the parts of a syllable, not by whole characters.
    EXPECT_EQ(describeGuess("마감", "나비", korean).message, "ㅏ is in the right place") << "as the colours under it";
    Texts::instance().setLanguage("AR");
    EXPECT_TRUE(describeGuess("PLATE", "PLANT", english).message.startsWith("P، L، A ")) << "و reads as a letter";
    Texts::instance().setLanguage("EN");
}

namespace {

class TutorialJourney : public Journey
{
protected:
    // The lessons are only reached by a player who has not played yet, so this must be set before
    // the first start().
    TutorialJourney() { knowsTheGame = false; }
    // Looked up anew on each call, since start() can replace the controller. It is null while no
    // lesson is open, which waitForLevel() has to expect.
    static FTUETutorialController *game() { return Scenes::instance().find<FTUETutorialController>(); }
    void begin(const LanguageInfo &language)
    {
        start();
        tap("language" + language.languageId);
        waitForLevel();
    }
    void waitForLevel()
    {
        // A level is ready once its word is set. The two seconds after that give the screen time
        // to settle before a test taps or looks.
        waitFor([] { return game() && !game()->CorrectWord.isEmpty(); });
        Player::wait(2);
    }
    void guess(const QString &word)
    {
        // keysOf() works out the keys from an empty input, so anything typed before must go first.
        game()->UserInputWord.clear();
        for (const QString &key : keysOf(word))
            emit KeyboardEvents::instance().OnKeyboardButtonPressed(key);
        emit KeyboardEvents::instance().OnSubmitButtonPressed();
        Player::wait(1.7);
    }
    // Korean is typed in parts, and Japanese marks have their own key.
    static QStringList keysOf(const QString &word)
    {
        const LanguageInfo language = game()->Language();
        QStringList keys;
        QString typed;
        // Searches greedily: tries each key of the visible keyboard on the text so far and takes
        // the first that still leads to the word. The limit of 40 keys ends the loop if the word
        // is never reached.
        while (typed != word && keys.size() < 40) {
            QString best;
            for (const KeyboardButton *button : game()->Keyboard->keys()) {
                const QString next = typeKey(typed, button->KeyLabel, int(word.size()), language);
                // A key that changes nothing would also "lead to" the word, and would be chosen
                // again and again.
                if (next != typed && leadsTo(next, word, language)) {
                    best = button->KeyLabel;
                    break;
                }
            }
            // No key fits, so the keys found so far are returned and the guess will be incomplete.
            if (best.isEmpty())
                break;
            keys.append(best);
            typed = typeKey(typed, best, int(word.size()), language);
        }
        return keys;
    }
    static bool leadsTo(const QString &typed, const QString &word, const LanguageInfo &language)
    {
        if (word.startsWith(typed))
            return true;
        // Splits a text into its keys by checking it against question marks of the same length;
        // the result of that comparison is ignored. In Korean, 막 is no prefix of 마감, but its parts
        // ㅁㅏㄱ are the beginning of ㅁㅏㄱㅏㅁ, so typing may pass through it.
        const auto parts = [&](const QString &text) {
            QString all;
            for (const KeyCheck &key : checkKeys(text, QString(text.size(), u'?'), language))
                all += key.key;
            return all;
        };
        return language.writing == u"Korean" && parts(word).startsWith(parts(typed));
    }
};

} // namespace

TEST_F(TutorialJourney, LeadsANewPlayerToTheMenu)
{
    begin(findLanguage("English"));
    picture("tutorial-intro");
    tap("tutorialBegin");
    // This relies on the first built-in English lesson: PLATE must be wrong there and its T must
    // belong elsewhere. Another word for that lesson would need another guess here.
    guess("PLATE");
    EXPECT_TRUE(sees("T is in the word, but in another place."));
    picture("tutorial-colour");
    Player::wait(4);
    picture("tutorial-board");

    start(); // closed in the middle of the level
    waitForLevel();
    EXPECT_EQ(game()->Attempts, QStringList("PLATE"));
    EXPECT_FALSE(sees("tutorialBegin")) << "it was read before";
    // The first round continues the level that already holds PLATE; each later one begins after
    // "Continue" on the results.
    for (int level = 0; level < 4; ++level) {
        waitForLevel();
        EXPECT_EQ(game()->CurrentLevel, level);
        picture(QStringLiteral("tutorial-level-%1").arg(level + 1));
        // The third and fourth lessons open with a hint to try, which has to be accepted before a
        // word can be entered.
        if (level >= 2) {
            tap("tutorialTryIt");
            Player::wait(0.5);
            picture(QStringLiteral("tutorial-hand-%1").arg(level + 1));
            EXPECT_EQ(sees("A gift waits for you!"), level == 3);
        }
        guess(game()->CorrectWord);
        Player::wait(9);
        // A win may bring no reward or several in a row, so this collects until no further one
        // appears within three seconds.
        while (sees("Collect")) {
            tap("Collect");
            Player::wait(3);
        }
        Player::wait(3);
        picture(QStringLiteral("tutorial-results-%1").arg(level + 1));
        tap("Continue");
        Player::wait(2);
    }
    picture("tutorial-end");
    // The second lesson gives 100 gems and the fourth one 200.
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), 300);
    tap("tutorialEnd");
    waitFor([this] { return sees("Daily word"); });
    start();
    EXPECT_TRUE(sees("Daily word")) << "never again";
}

TEST_F(TutorialJourney, EarlierGuessesStayInSight)
{
    // Counts the rows already played that lie completely within the panel, with one pixel of
    // tolerance for rounding. The panel is fetched on each call, so this also works after a
    // restart.
    const auto guessesInSight = [] {
        const WordPanelController &panel = *game()->wordPanel;
        return std::count_if(panel.rows.begin(), panel.rows.begin() + game()->CurrentWordRow, [&](const auto *row) {
            const double top = panel.mapFromItem(row, {}).y();
            return top > -1 && top + row->height() < panel.height() + 1;
        });
    };
    begin(findLanguage("English"));
    tap("tutorialBegin");
    for (const char *word : {"HOUSE", "CHAIR", "TABLE", "SMILE", "BREAD", "GREEN", "MOUSE", "WORLD"}) {
        guess(word);
        const int guesses = int(game()->Attempts.size());
        // After three guesses all three are visible; after eight, five are and the others have
        // scrolled away. None of the words may be the answer, or the level would end early.
        EXPECT_EQ(guessesInSight(), std::min(guesses, 5));
        picture(QStringLiteral("tutorial-guesses-%1").arg(guesses));
        if (guesses == 7) { // closed in the middle of the level
            start();
            waitForLevel();
            EXPECT_EQ(guessesInSight(), 5);
            picture("tutorial-guesses-again");
        }
    }
}

TEST_F(TutorialJourney, ALessonCanTeachBothHints)
{
    // begin() would choose the language before the configuration is published, so its steps are
    // done singly here.
    start();
    publish("ftue_base_game_tutorial_configs", ""); // so that the built-in lessons are used
    publish("OnboardingSetupID", "2");
    tap("languageEN");
    waitForLevel();
    picture("tutorial-short-intro");
    EXPECT_FALSE(sees("A gift waits for you!")) << "first the introduction";
    tap("tutorialBegin");
    Player::wait(1);
    picture("tutorial-short-gift");
    EXPECT_TRUE(sees("A gift waits for you!"));

    for (const char *setup : {"2", "3"}) {
        SCOPED_TRACE(setup);
        publish("OnboardingSetupID", setup);
        // Both hints are taught in the second level of setup 2 and in the first level of setup 3.
        saved<FtueTutorialDataHandler>().SetCurrentLevel("English", *setup == '2' ? 1 : 0);
        GameManager::Instance()->EnterFTUETutorialMode();
        // Without this pause, waitForLevel() could be content with the word of the lesson that is
        // just being left.
        Player::wait(1);
        waitForLevel();
        if (sees("tutorialBegin"))
            tap("tutorialBegin");
        for (const char *hint : {"HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD"}) {
            Player::wait(1.5);
            picture(QStringLiteral("tutorial-setup-%1-%2").arg(setup, hint));
            EXPECT_TRUE(sees(text(QStringLiteral("ceremony_description_") + hint)));
            tap("tutorialTryIt");
            // The balance must be 1 in both rounds, not 2 in the second.
            EXPECT_EQ(EconomyManager::Instance()->GetBalance(hint), 1);
        }
        Player::wait(1.5);
        picture(QStringLiteral("tutorial-setup-%1-hand").arg(setup));
        EXPECT_FALSE(BasePopup::IsAnyPopupVisible());
    }
}

TEST_F(TutorialJourney, OfflineTheHintsComeLaterAndNoLessonLeadsToTheShop)
{
    const auto hints = [] {
        const EconomyManager &wallet = *EconomyManager::Instance();
        return QList{wallet.GetBalance("HINT_REVEAL_LETTER"), wallet.GetBalance("HINT_REVEAL_KEYBOARD")};
    };
    network().offline = true;
    begin(findLanguage("English"));
    for (const int level : {2, 3}) {
        saved<FtueTutorialDataHandler>().SetCurrentLevel("English", level);
        // Opening the same lesson again must not offer a hint that the player has not received
        // either.
        for (int opened = 0; opened < 2; ++opened) {
            start();
            waitForLevel();
            EXPECT_FALSE(sees("tutorialTryIt")) << level;
        }
    }
    EXPECT_EQ(hints(), QList({0, 0}));
    network().offline = false;
    Player::wait(5);
    // The lessons with hints were opened four times while offline, yet exactly one hint of each
    // kind arrives, without a restart.
    EXPECT_EQ(hints(), QList({1, 1}));
    start();
    waitForLevel();
    EXPECT_TRUE(sees("tutorialTryIt")) << "now there is something to try";
}

TEST_F(TutorialJourney, ShowsTheGemsOnce)
{
    begin(findLanguage("English"));
    for (const int level : {2, 3}) {
        saved<FtueTutorialDataHandler>().SetCurrentLevel("English", level);
        start();
        waitForLevel();
        tap("tutorialTryIt");
        Player::wait(0.5);
        // Hints cost gems only when the free ones of the day are used up and none is left in the
        // wallet, so both are arranged here.
        saved<HintsDataHandler>().SetFreePurchases(RemoteConfigManager::FreeHintsPerDay()); // the next one costs gems
        for (const char *hint : {"HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD"})
            EconomyManager::Instance()->ResetBalance(hint, Category::Cheat, 0);
        Player::wait(1);
        picture(QStringLiteral("tutorial-gems-%1").arg(level + 1));
        // Stops the test if the hint bar does not ask for gems, because the count below would then
        // say nothing.
        ASSERT_TRUE(game()->screen->hintBar->property("takesGems").toBool());
        int counters = 0;
        // The search also finds hidden counters at any depth, so only visible ones are added up.
        for (const CurrencyHandler *each : game()->findChildren<CurrencyHandler *>())
            counters += each->isVisible();
        EXPECT_EQ(counters, 1) << level;
    }
}

TEST_F(TutorialJourney, CanBePlayedInEveryLanguage)
{
    for (const LanguageInfo &language : loadLanguages()) {
        SCOPED_TRACE(language.languageName.toStdString());
        // Without its save data the game asks for the language again, as begin() needs. The empty
        // folder must exist again before the game saves into it.
        QDir(folder()).removeRecursively();
        QDir().mkpath(folder());
        begin(language);
        if (language.languageId == u"AR" || language.languageId == u"KO" || language.languageId == u"DE")
            picture("tutorial-intro-" + language.languageId);
        tap("tutorialBegin");
        guess(firstWrongWord(game()->Setup, language.languageId));
        EXPECT_EQ(game()->Attempts.size(), 1);
        EXPECT_TRUE(BasePopup::IsAnyPopupVisible()) << "the lesson of the third colour";
        Player::wait(4);
        guess(game()->CorrectWord);
        EXPECT_TRUE(game()->DidPlayerWin);
    }
}

TEST_F(TutorialJourney, AGiftIsGivenOnceWhenTheGameIsClosedBeforeIt)
{
    begin(findLanguage("English"));
    saved<FtueTutorialDataHandler>().SetCurrentLevel("English", 3);
    start();
    waitForLevel();
    tap("tutorialTryIt");
    guess(game()->CorrectWord);
    // The game is closed before "Collect" could be tapped, so the 200 gems of the fourth lesson
    // must arrive with this start, and the next start must not add them again.
    start(); // after the last level: the menu with the gift
    Player::wait(3);
    EXPECT_TRUE(sees("Daily word"));
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), 200);
    start();
    Player::wait(3);
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), 200);
}

TEST_F(TutorialJourney, WhoLeavesItForAnotherWordOnlyGetsTheGiftsOfWonLessons)
{
    begin(findLanguage("English"));
    tap("tutorialBegin");
    for (int lesson = 0; lesson < 2; ++lesson) { // the second and the fourth one have a gift
        guess(game()->CorrectWord);
        // The win is already saved at this point, so reopening leads to the next lesson. After two
        // rounds that is the third one, with its hint to try.
        start(); // closed before the results
        waitForLevel();
    }
    tap("tutorialTryIt");
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("modeEndless"); });
    tap("modeEndless");
    Player::wait(5);
    Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
    Player::wait(8);
    start();
    Player::wait(4);
    EXPECT_TRUE(sees("Daily word"));
    // Only the 100 gems of the second lesson are paid. The 200 of the fourth are not, as it was
    // never won.
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), 100);
}
