/*
 * Plays the endless mode from the menu through the board to its results, and checks the guesses,
 * the saved level, the world rank, the ads and the pictures. The fixture reads the save data
 * through saves() and worldRank(), so that what the game has stored can be compared with what is
 * on screen. The saved level is the number of levels won, which is also the index in EndlessWords
 * of the word to guess next.
 */
#include "Endless/EndlessController.h"
#include "Endless/EndlessEndGamePopup.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Shell/WorldWatch.h"

using namespace Pelmora;
using Platform::Local::Screen;

namespace {

class EndlessJourney : public ClassicJourney
{
protected:
    static EndlessDataHandler &saves() { return saved<EndlessDataHandler>(); }
    static int worldRank() { return saved<PlayerStatsDataHandler>().GetWorldIQ(); }
};

} // namespace

TEST_F(EndlessJourney, TenLevelsWithARestartAmongTheGuesses)
{
    startInMenu("English");
    enter("modeEndless");
    picture("endless-start");
    for (int level = 0; level < 10; ++level) {
        SCOPED_TRACE(level);
        ASSERT_EQ(board()->CorrectWord, GameManager::Instance()->EndlessWords[level]);
        if (level == 4) {
            guessWrong(7);
            picture("endless-many-rows");
            // Copied before the restart, as stop() ends the game that shows this board; the new
            // board must bring back the same seven guesses.
            const QStringList guesses = board()->Attempts;
            ASSERT_EQ(guesses.size(), 7);
            stop();
            start();
            enter("modeEndless");
            EXPECT_EQ(board()->Attempts, guesses);
            // Seven rows hold the guesses and the eighth awaits the next one.
            EXPECT_EQ(board()->wordPanel->rows.size(), 8u);
            picture("endless-restored");
        } else {
            guessWrong(level % 3);
        }
        // Read just before the win, so that the 25 points are measured for this level alone, even
        // after seven wrong guesses.
        const int rank = worldRank();
        winLevel();
        EXPECT_EQ(saves().GetCurrentLevel("English"), level + 1);
        EXPECT_EQ(worldRank(), rank + 25) << "however few guesses";
        if (level == 4)
            picture("endless-results");
        enter("Continue");
    }
    EXPECT_TRUE(board()->Attempts.isEmpty());
    backToMenu();
    picture("endless-menu");
}

TEST_F(EndlessJourney, AdsComeWhereTheSettingsWantThem)
{
    const struct
    {
        const char *key, *value;
        QStringList ads; // with the number of levels won
    } cases[] = {
        {"interstitial_after_words", "3", {"EndlessVictory 6"}}, // as shipped: the first three levels don't count
        {"endless_ad_interval", "4", {"EndlessVictory 8"}},
        {"level_interstitial_location", R"({"endless": 0})", {"StartEndless 6"}},
    };
    for (const auto &[key, value, expected] : cases) {
        SCOPED_TRACE(key);
        stop();
        QDir(folder()).removeRecursively();
        QDir().mkpath(folder());
        startInMenu("English");
        QStringList ads;
        // The connection ends with this object. It is declared after ads and so destroyed before
        // it at the end of each case, and no slot can write to a list that is gone.
        const QObject player;
        QObject::connect(&Screen::instance(), &Screen::adStarted, &player, [&ads](const Platform::Local::TestAd &ad) {
            ads.append(QStringLiteral("%1 %2").arg(ad.placement).arg(saves().GetCurrentLevel("English")));
        });
        shellSources().isFirstDay = [] { return false; };
        publish(key, value);
        // Announced after the value is published, so that whoever listens finds the new one.
        tellChange(Change::Settings);
        saves().SetCurrentLevel("English", 1);
        enter("modeEndless");
        // One level counts as won already, so these seven wins bring the saved number from 2 to 8;
        // an ad after the sixth level is noted as "EndlessVictory 6".
        for (int level = 2; level <= 8; ++level) {
            Player::wait(180); // the pause between ads
            winLevel();
            enter("Continue");
        }
        EXPECT_EQ(ads, expected);
    }
}

TEST_F(EndlessJourney, AShortResultLeadsToTheNextLevel)
{
    startInMenu("English");
    enter("modeEndless");
    guessWrong(1);
    winLevel();
    auto *popup =
        createView<EndlessEndGamePopup>("Endless/EndlessEndGamePopup", Stage::instance().layer(Stage::Layer::Popups));
    ASSERT_TRUE(popup);
    popup->Attempts = 1;
    // English comes last, because the texts checked below are English.
    for (const char *language : {"FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO", "EN"}) {
        Texts::instance().setLanguage(language);
        popup->Show();
        Player::wait(1);
        pictureOfWords(QStringLiteral("endless-popup-") + language);
    }
    for (const char *line : {"Level 1 complete!", "Solved in 1\u00a0guess", "Better than 99% of players", "Share"})
        EXPECT_TRUE(sees(line)) << line;

    popup->RandomLevel = true;
    popup->Show();
    Player::wait(1);
    EXPECT_TRUE(sees("Word found!"));
    EXPECT_FALSE(sees("Share"));
    picture("endless-popup-random");
    enter("endlessContinue");
    // One level has been won, so the button leads to the second word.
    EXPECT_EQ(board()->CorrectWord, GameManager::Instance()->EndlessWords[1]);
}

TEST_F(EndlessJourney, SaysSoWhenThereAreNoWords)
{
    startInMenu("English");
    // Emptied after the start, so that the menu is open and its button finds nothing to play.
    GameManager::Instance()->EndlessWords.clear();
    tap("modeEndless");
    Player::wait(6);
    EXPECT_FALSE(board());
    picture("endless-no-words");
}

TEST_F(EndlessJourney, LooksRightInEveryScript)
{
    windowSize = {1080, 2400};
    startInMenu("English");
    for (const char *language : {"Korean", "Arabic", "German"}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        start();
        enter("modeEndless");
        guessWrong(2);
        pictureOfWords(QStringLiteral("endless-%1-board").arg(language));
        winLevel();
        pictureOfWords(QStringLiteral("endless-%1-results").arg(language));
    }
}
