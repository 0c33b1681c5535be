/*
 * Plays challenges through the real screens: a word is written and sent, links are opened and
 * guessed, and words are typed in several scripts. The helpers bring the game to the writing or
 * the playing screen and look its controller up at each call, because it comes and goes with its
 * scene. A link holds the whole challenge, so the sender and the friend share nothing but text.
 * The save data counts what was sent and completed.
 */
#include "Challenge/PlayChallengeController.h"
#include "Challenge/SendChallengeController.h"
#include "Core/Words/KoreanHelpers.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Tutorial/FTUETutorialController.h"

using namespace Pelmora;

namespace {

class ChallengeJourney : public Journey
{
protected:
    static SendChallengeController *writing() { return Scenes::instance().find<SendChallengeController>(); }
    static PlayChallengeController *playing() { return Scenes::instance().find<PlayChallengeController>(); }
    static const SocialChallengeDataHandler &saves() { return saved<SocialChallengeDataHandler>(); }

    void openWriting()
    {
        GameManager::Instance()->EnterMode("SendChallenge");
        waitFor([] { return writing(); });
        Player::wait(1.5);
    }
    // Packs the challenge as JSON into the link and percent-encodes it, since quotes and braces
    // can't stand in a query as they are. Name and word are put in unescaped, so they must not
    // contain quotes.
    static QString linkFrom(const char *name, const char *word = "APPLE", const char *language = "English")
    {
        return QStringLiteral("https://play.pelmora.example/word?challenge=") +
               QUrl::toPercentEncoding(
                   QStringLiteral(R"({"ChallengerName":"%1","Hint":"","Word":"%2","Language":"%3"})")
                       .arg(name, word, language));
    }
    // Takes the link by value: the coroutine then keeps its own copy, while a reference would
    // dangle after the pause, when the caller's temporary is gone.
    static Task<> openLater(QString link)
    {
        co_await seconds(0.02);
        Platform::Local::Screen::instance().openLink(link);
    }
    void startWith(const QString &link)
    {
        start(link);
        waitFor([] { return playing(); });
        Player::wait(1.5);
    }
    void guess(const QString &word)
    {
        Player::type(word + '\n');
        Player::wait(1.8);
    }
};

} // namespace

TEST_F(ChallengeJourney, IsWrittenSentAndPlayedByAFriend)
{
    startInMenu("English");
    QString message;
    // Sending copies the message. The test catches it here and later starts the game with the
    // whole text, not only with the link in it.
    QObject::connect(&Platform::Local::Screen::instance(), &Platform::Local::Screen::textCopied,
                     GameManager::Instance(), [&](const QString &text) { message = text; });
    openWriting();
    Player::type("XXXXX\n");
    EXPECT_FALSE(sees("challengeSend")) << "no such word";
    Player::type("\b\b\b\b\bapple");
    picture("challenge-word");
    Player::type("\n");
    Player::wait(1);
    tap("challengeSend");
    EXPECT_EQ(saves().GetChallengesSent(), 0) << "nobody knows from whom";
    tap("challengeName");
    Player::type("Anna");
    Player::pressKey(Qt::Key_Tab);
    Player::type("A fruit");
    picture("challenge-send");
    EXPECT_TRUE(sees("Your friend gets a link to guess this word. No peeking: the word is in the link!"));
    tap("challengeSend");
    ASSERT_TRUE(message.startsWith("Anna has a secret word for you."));
    EXPECT_EQ(saves().GetChallengesSent(), 1);

    startWith(message);
    EXPECT_TRUE(sees("Challenge from Anna"));
    EXPECT_TRUE(sees("Hint: A fruit"));
    guess("CRANE");
    picture("challenge-play");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    // Refusing to leave keeps the board, so the next guess goes to the same challenge.
    tap("refuse");
    guess("APPLE");
    Player::wait(3);
    picture("challenge-won");
    EXPECT_EQ(saves().GetCompletedChallenges(), 1);
    tap("challengeBack");
    waitFor([] { return writing(); });
    Player::wait(1.5);
    Player::pressKey(Qt::Key_Back);
    waitFor([] { return !writing(); });
}

TEST_F(ChallengeJourney, TheArrowLeadsBackOnceItIsOver)
{
    startInMenu("English");
    startWith(linkFrom("Anna"));
    guess("APPLE");
    Player::wait(3);
    Player::tap(playing()->exitButton);
    waitFor([] { return !playing(); });
}

TEST_F(ChallengeJourney, ANewcomerWhoChallengesBackStillGetsTheTutorial)
{
    knowsTheGame = false;
    startWith(linkFrom("Anna"));
    guess("APPLE");
    Player::wait(3);
    tap("challengeBack");
    waitFor([] { return writing(); });
    Player::wait(1.5);
    Player::pressKey(Qt::Key_Back);
    Player::wait(4);
    // The choice of a language may or may not come first. The tutorial must follow either way.
    if (sees("languageEN"))
        tap("languageEN");
    waitFor([] { return Scenes::instance().find<FTUETutorialController>(); });
}

TEST_F(ChallengeJourney, TheLastLinkCounts)
{
    startInMenu("English");
    for (const double secondsBetween : {0.1, 0.9, 5.0}) { // while the first one is covered, uncovered and played
        Platform::Local::Screen::instance().openLink(linkFrom("Anna"));
        Player::wait(secondsBetween);
        Platform::Local::Screen::instance().openLink(linkFrom("Ben"));
        Player::wait(6);
        EXPECT_TRUE(sees("Challenge from Ben")) << secondsBetween;
    }
    // Started before the game, because startWith returns only once a board is there. Ben's link
    // comes 0.02 seconds later and must replace Anna's.
    startTask(&Platform::Local::Screen::instance(), openLater(linkFrom("Ben"))); // while the game is still loading
    startWith(linkFrom("Anna"));
    EXPECT_TRUE(sees("Challenge from Ben"));
}

// As on returning from a chat.
TEST_F(ChallengeJourney, TheSameLinkOnlyBringsItBack)
{
    const auto open = [](const char *friendsName) {
        Platform::Local::Screen::instance().openLink(linkFrom(friendsName));
        Player::wait(6);
    };
    // Without a board this gives a text of its own, so that having no challenge can't pass for
    // having no guesses.
    const auto guesses = [] { return playing() ? playing()->Attempts : QStringList("no challenge"); };
    startInMenu("English");
    startWith(linkFrom("Anna"));
    guess("CRANE");
    open("Anna");
    EXPECT_EQ(guesses(), QStringList("CRANE"));
    open("Ben");
    EXPECT_EQ(guesses(), QStringList());
    EXPECT_TRUE(sees("Challenge from Ben"));

    guess("APPLE");
    Player::wait(3);
    open("Ben");
    EXPECT_EQ(guesses(), QStringList()) << "a finished one can be played again";

    // An ad comes before the menu, and loads for a while.
    shellSources().isFirstDay = [] { return false; };
    // Twenty counted words make an ad due on leaving, and the slow network holds up the exit. Half
    // a second later the board is still there, and opening its link again must win over the exit.
    for (int words = 0; words < 20; ++words)
        AdManager::Instance()->IncrementLevelCount();
    Platform::Local::network().latency = 3;
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("accept");
    Player::wait(0.5);
    EXPECT_TRUE(playing()) << "the player still sees the board";
    open("Ben");
    Player::wait(10);
    EXPECT_TRUE(playing()) << "the player came back";
}

TEST_F(ChallengeJourney, LostOneShowsTheWordAndCountsNothing)
{
    startInMenu("English");
    startWith(linkFrom("Anna", "TISCH", "German"));
    // Grows only for words other than TISCH, because the first condition skips the increment. So
    // six wrong words are played wherever TISCH stands in the list.
    int guesses = 0;
    for (const QString &word : GameManager::GetCachedDictionary("German").value(5).toList()) {
        if (word != "TISCH" && guesses++ < 6)
            guess(word);
    }
    Player::wait(4);
    picture("challenge-lost");
    EXPECT_EQ(saves().GetCompletedChallenges(), 0);
    tap("challengeEnd");
    waitFor([] { return !playing(); });
}

TEST_F(ChallengeJourney, KoreanIsWrittenPartByPart)
{
    startInMenu("English");
    openWriting();
    tap("challengeLanguageKO");
    const auto row = [] {
        QString word;
        for (const auto *tile :
             writing()->property("createWordPanel").value<WordPanelController *>()->rows[0]->letterTiles)
            word += tile->property("letter").toString();
        return word;
    };
    // Every syllable can be typed.
    const auto offers = [&](bool (*fits)(QChar)) {
        // Walks through the 51 letters from ㄱ to ㅣ and compares what is visible with what may come
        // next. A letter on a tile is found by sees() as well, so it counts as visible even when
        // its key is not offered.
        for (char16_t jamo = u'ㄱ'; jamo <= u'ㅣ'; ++jamo) {
            const bool isOnTile = row().contains(jamo);
            EXPECT_EQ(sees(QString(QChar(jamo))), fits(jamo) || isOnTile) << int(jamo);
        }
    };
    tap("challengeLength2");
    // After the initial ㅅ only vowels fit, and after the vowel only finals. Empty stands for no
    // final and moves on to the next initial.
    tap("ㅅ");
    offers(KoreanHelpers::IsValidVowel);
    picture("challenge-korean-vowel");
    tap("ㅏ");
    offers(KoreanHelpers::IsValidFinalConsonant);
    picture("challenge-korean-final");
    tap("Empty");
    offers(KoreanHelpers::IsValidConsonant);
    picture("challenge-korean-initial");
    tap("ㄱ");
    tap("ㅘ");
    EXPECT_EQ(row(), "사과");
    Player::type("\n");
    EXPECT_FALSE(sees("challengeSend")) << "a final consonant may still come";

    // Each step goes on from the row before it, beginning with 사과 whose last syllable is still
    // open. There a backspace takes only the vowel ㅘ, but a finished syllable goes as a whole, so
    // 사ㄱ is empty after two. A consonant is refused where a vowel is due, and a vowel can't begin
    // a word. ㄸ can't be a final, so it closes 이, and the ㄱ after it changes nothing. A space
    // closes a syllable without a final, which is why Enter works at the end.
    const std::pair<QString, QString> steps[] = {
        {"\b", "사ㄱ"},   {"ㄴ", "사ㄱ"},     {"\b\b", ""},   {"\bㅏ", ""},
        {"ㄷㅏㄺ", "닭"}, {"ㅇㅣㄸ", "닭이"}, {"ㄱ", "닭이"}, {"\b\bㅅㅏ ㄱㅘ ", "사과"}};
    for (const auto &[keys, word] : steps) {
        Player::type(keys);
        EXPECT_EQ(row(), word) << qPrintable(keys);
    }
    Player::type("\n");
    EXPECT_TRUE(sees("challengeSend"));

    Player::pressKey(Qt::Key_Back);
    // Leaves the word waiting for a vowel before the length changes. ㄸ is neither a vowel nor a
    // final, so seeing it proves that typing began anew.
    Player::type("\bㄱ");
    tap("challengeLength3");
    EXPECT_TRUE(sees("ㄸ")) << "another length begins with an initial";
    tap("challengeLanguageEN");
    Player::type("apple");
    EXPECT_EQ(row(), "APPLE");
    EXPECT_FALSE(sees("Empty"));
}

TEST_F(ChallengeJourney, IsWrittenInEveryScript)
{
    startInMenu("English");
    for (const char *language : {"German", "Arabic", "Korean", "Japanese"}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        openWriting();
        // The word comes from the game's own list for the current language, at the length selected
        // on the screen.
        const QString word = GameManager::Instance()->DailyWords[writing()->property("selectedLength").toInt()].first();
        picture(QStringLiteral("challenge-write-%1").arg(language));
        // A Korean syllable takes several keys, so such a word can't be typed as it stands. Korean
        // and Japanese are therefore only pictured.
        if (language != QLatin1String("Korean") && language != QLatin1String("Japanese")) {
            Player::type(word + '\n');
            Player::wait(1);
            picture(QStringLiteral("challenge-send-%1").arg(language));
            EXPECT_TRUE(sees("challengeSend")) << language;
            Player::pressKey(Qt::Key_Back);
            Player::wait(0.5);
        }
        // For the typed languages the first Back only left the sending step. This one leaves the
        // screen, so the next language begins afresh.
        Player::pressKey(Qt::Key_Back);
        waitFor([] { return !writing(); });
        Player::wait(1);
    }
}
