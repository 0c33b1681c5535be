/*
 * Plays on a real board through its keys, in several languages, and checks letters, colours,
 * hints, sizes and overlaps while it takes pictures. Board::open() sets the language, builds the
 * screen from QML text around PlainGame and starts a game, with earlier attempts if given. Tests
 * then tap or type, submit and wait, because the tiles reveal their result over time and a check
 * made too early would see the old state. The text checks collect what is drawn on a tile and
 * compare it in scene coordinates.
 */
#include "Core/QuietGame.h"
#include "Core/Words/Languages.h"
#include "Engine/LineBreaks.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/Tween.h"
#include "Support/Player.h"
#include "Support/Reading.h"
#include "Support/ScreenReader.h"

#include <gtest/gtest.h>

#include <QFontMetricsF>
#include <QImage>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

using namespace Pelmora;
using Player::photograph;
using Player::tap;
using Player::wait;

namespace {

// The simplest mode: six rows, won or lost.
class PlainGame : public QuietGame
{
    Q_OBJECT

public:
    using QuietGame::QuietGame;

    // Lets the base class handle the word first and then decides how to go on. Rows count from
    // zero: with six rows, a wrong word in row 4 moves on since 5 < 6, and one in row 5 is a loss.
    void HandleValidWord(const CheckWordResult &result) override
    {
        BaseGameController::HandleValidWord(result);
        if (result.IsCorrect)
            HandleVictory();
        else if (CurrentWordRow + 1 < MaxAttempts)
            GoToNextRow();
        else
            HandleLoss();
    }
    void Exit() override { ++exits; }
    // Loses at once, without an offer in between.
    void ShowLoseGame() override { HandleLoss(); }
    Task<> GameOver(bool, int attempts) override
    {
        // Kept for the test to read. The co_return below makes this a coroutine that finishes
        // without waiting.
        attemptsAtEnd = attempts;
        co_return;
    }
    // Replaces the list, so it holds only the latest index, which GetRevealedIndexes() hands back
    // to the game.
    void RevealedRandomLetterCallback(int index) override { revealed = {index}; }
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys) override { hintedKeys = keys; }
    // Both kinds of keyboard hint end up in the same list, so a test sees those of the last one
    // used.
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &keys) override { hintedKeys = keys; }
    QList<int> GetRevealedIndexes() override { return revealed; }

    int exits = 0;
    int attemptsAtEnd = 0;
    QList<int> revealed;
    QList<KeyboardButton *> hintedKeys;
};

// The type PlainGame comes from Game.Tests, which open() registers before this text is compiled.
// The controller finds its board, keys and buttons through the properties bound here, so an
// unbound one would leave it without that part.
const char Screen[] = R"(
import QtQuick
import Game.Kit
import Game.Core
import Game.Tests
PlainGame {
    anchors.fill: parent
    wordPanel: area.wordPanel; keyboard: area.keyboard; submitButton: area.submitButton; message: area.message
    exitButton: page.backButton; helpButton: help
    Page {
        id: page
        title: "25 DEC 2026"
        headerItems: IconButton { id: help; iconName: "UI/help" }
        GuessArea { id: area; anchors.fill: parent }
    }
})";

class Board : public testing::Test
{
protected:
    void open(const QString &languageName, const QString &answer, QSize size = {1080, 1920},
              const QStringList &attempts = {}, int rows = 6)
    {
        // Lets a test open several games in a row, each on a stage of its own.
        close();
        stage = std::make_unique<Stage>(size);
        const QString id = findLanguage(languageName).languageId;
        // Texts and theme get the language before the screen exists, so that it is built with the
        // right ones.
        Texts::instance().setLanguage(id);
        qmlRegisterType<PlainGame>("Game.Tests", 1, 0, "PlainGame");
        QQmlComponent component(stage->qmlEngine());
        // Theme is set from within QML, by an item that does so as it completes and isn't needed
        // afterwards. The same component object then takes the real screen.
        component.setData(
            QByteArray("import QtQuick\nimport Game.Kit\nItem { Component.onCompleted: Theme.languageId = '") +
                id.toUtf8() + "' }",
            {});
        std::unique_ptr<QObject>(component.create());
        component.setData(Screen, {});
        // The parent is passed as an initial property, so that the anchors to it already hold
        // while the screen is created.
        game = qobject_cast<PlainGame *>(component.createWithInitialProperties(
            {{"parent", QVariant::fromValue(stage->layer(Stage::Layer::Scenes))}}));
        // The error text of the component tells what is wrong in the QML when no game comes out.
        ASSERT_TRUE(game) << component.errorString().toStdString();
        // The accepted guesses are looked up by word length, here that of the answer.
        game->StartNewGame(answer, attempts, rows, languageName,
                           loadLanguageWords(languageName).guesses[answer.size()]);
        wait(0.5);
    }
    void close()
    {
        // The game sits in a layer of the stage, so it goes first.
        if (game)
            game->destroyNow();
        game = nullptr;
        stage.reset();
    }
    void TearDown() override
    {
        close();
        // The texts are shared by the process, so the next test would otherwise start in this
        // language.
        Texts::instance().setLanguage("EN");
    }

    void tapKeys(const QString &keys)
    {
        // Goes by single QChar, which is enough for the letters, kana and Korean parts typed here.
        for (const QChar key : keys)
            tap(game->Keyboard->key(key));
    }
    void submit() { tap(game->SubmitButton); }
    QString row(int index) const
    {
        QString letters;
        for (const auto *tile : game->wordPanel->rows[index]->letterTiles)
            letters += tile->currentLetter;
        return letters;
    }
    // Gives the results of a row as numbers, from the first letter to the last, to compare with
    // the constants below.
    QList<int> colours(int index) const
    {
        QList<int> checks;
        for (const auto *tile : game->wordPanel->rows[index]->letterTiles)
            checks.append(tile->check());
        return checks;
    }
    LetterCheck key(const QString &label) const { return game->Keyboard->key(label)->check(); }

    std::unique_ptr<Stage> stage;
    PlainGame *game = nullptr;
};

// A text as drawn on the canvas
struct Ink
{
    QString text;
    QRectF place;
    int size = 0;
};

// Collects the texts drawn by an item and its descendants, with the area their glyphs cover in the
// scene.
QList<Ink> inkOf(const QQuickItem *item)
{
    QList<Ink> found;
    // Returns before looking at the children, because a hidden or fully transparent item hides
    // them too.
    if (!item->isVisible() || item->opacity() == 0)
        return found;
    if (const QString text = item->property("text").toString(); item->inherits("QQuickText") && !text.isEmpty()) {
        const auto font = item->property("font").value<QFont>();
        const QFontMetricsF metrics(font);
        // Assumes that the text is centred: a text 40 wide in an item 100 wide starts at 30.
        const double left = (item->width() - metrics.horizontalAdvance(text)) / 2;
        // The tight rectangle is measured from the baseline, so it has to be moved down to where
        // the baseline lies in the item.
        const double top = item->property("baselineOffset").toDouble();
        found.append(
            {text, item->mapRectToScene(metrics.tightBoundingRect(text).translated(left, top)), font.pixelSize()});
    }
    for (const QQuickItem *child : item->childItems())
        found += inkOf(child);
    return found;
}

// Each letter of a tile, and any text next to it, must be large enough and overlap nothing else.
void expectReadable(const LetterTileController *tile)
{
    // The canvas is 1080 wide, three times the width of that window, so 11 becomes 33.
    constexpr int LeastSize = 33; // 11 pixels in a window 360 pixels wide
    const QRectF face = tile->mapRectToScene(tile->boundingRect());
    const QList<Ink> ink = inkOf(tile);
    for (int i = 0; i < ink.size(); ++i) {
        SCOPED_TRACE(qPrintable(ink[i].text));
        EXPECT_GE(ink[i].size, LeastSize);
        EXPECT_TRUE(face.contains(ink[i].place)) << "it is cut off";
        // Compares only with earlier texts, so each pair is checked once.
        for (int other = 0; other < i; ++other)
            EXPECT_FALSE(ink[i].place.intersects(ink[other].place)) << "on " << qPrintable(ink[other].text);
    }
}

constexpr int ShortPhone = 1680;
constexpr int BannerAndClock = 240; // the tiles are smallest with these
// Plain numbers, because colours() returns a list of int.
constexpr int Right = int(LetterCheck::RightPlace);
constexpr int Misplaced = int(LetterCheck::WrongPlace);
constexpr int Absent = int(LetterCheck::DoesNotExist);
constexpr int Unknown = int(LetterCheck::Default);

} // namespace

TEST_F(Board, PlaysAGameInEnglish)
{
    open("English", "crane");
    EXPECT_FALSE(game->SubmitButton->isEnabled());
    // Typed to exercise editing: ERAS loses its S, SE completes ERASE and the last E is dropped.
    tapKeys("ERAS");
    tap(game->Keyboard->key("Delete"));
    tapKeys("SEE"); // there is no room for the last letter
    EXPECT_EQ(row(0), "ERASE");
    photograph("board-en-typed");

    submit();
    wait(0.3);
    photograph("board-en-reveal");
    // Leaving is blocked while the tiles turn, and possible again by 1.1 seconds.
    EXPECT_FALSE(game->exitButton->isEnabled());
    wait(0.8);
    // CRANE has a single E, which the last letter takes, so the first E counts as absent. The key
    // below shows the better of the two results.
    EXPECT_EQ(colours(0), (QList<int>{Absent, Right, Right, Absent, Right}));
    EXPECT_EQ(key("E"), LetterCheck::RightPlace);
    EXPECT_EQ(key("S"), LetterCheck::DoesNotExist);
    EXPECT_EQ(game->CurrentWordRow, 1);
    EXPECT_TRUE(game->exitButton->isEnabled());

    // An invalid word shakes, shows the reason and stays.
    Player::type("xxxxx\n");
    wait(0.2);
    EXPECT_TRUE(Player::findText(stage->window()->contentItem(), text("guess_not_in_list")));
    wait(0.2);
    photograph("board-en-refused");
    wait(3);
    EXPECT_EQ(row(1), "XXXXX");
    // A refused word uses up neither a row nor an attempt.
    EXPECT_EQ(game->Attempts, QStringList{"ERASE"});
    // Empties the row, one backspace for each refused letter.
    Player::type("\b\b\b\b\b");

    game->RevealRandomLetter();
    game->RevealIncorrectKeyboardLetters();
    // After ERASE the letters R, A and E are known, which leaves C at 0 and N at 3 for the letter
    // hint.
    EXPECT_EQ(game->hintedKeys.size(), 3);
    EXPECT_TRUE(game->revealed[0] == 0 || game->revealed[0] == 3) << "only these were not known yet";
    wait(0.6);
    photograph("board-en-hints");

    tapKeys("CRANE");
    submit();
    wait(1.2);
    photograph("board-en-won");
    EXPECT_TRUE(game->DidPlayerWin);
    // ERASE and CRANE; the refused word isn't counted.
    EXPECT_EQ(game->attemptsAtEnd, 2);
    // Long enough for the animations of the win to end. A tween that still ran would keep an idle
    // board busy.
    wait(5);
    EXPECT_FALSE(TweenRunner::instance().isRunning()) << "an idle board rests";
}

TEST_F(Board, ComposesKoreanSyllables)
{
    open("Korean", "나무");
    tapKeys("ㄴㅏㅁ");
    EXPECT_EQ(row(0), "남");
    tapKeys("ㅜ");
    EXPECT_EQ(row(0), "나무") << "the final consonant moves on to the next syllable";
    tap(game->Keyboard->key("Delete"));
    // Delete takes back one part and not the whole syllable. The consonant stays on its own tile
    // instead of returning to the first syllable.
    EXPECT_EQ(row(0), "나ㅁ");
    // Two tiles are filled, but a lone consonant isn't a complete syllable and can't be submitted.
    EXPECT_FALSE(game->SubmitButton->isEnabled());
    tap(game->Keyboard->key("Delete"));
    tapKeys("ㄹㅏ");
    photograph("board-ko-typed");
    submit();
    wait(1.5);
    // The row reads 나라 against 나무, so the first syllable is right and the second absent, while the
    // parts are judged separately on their keys.
    EXPECT_EQ(colours(0), (QList<int>{Right, Absent}));
    EXPECT_EQ(key("ㄹ"), LetterCheck::DoesNotExist);
    EXPECT_EQ(key("ㅏ"), LetterCheck::RightPlace);
    // Gives 누나: the second ㄴ first closes 눈 and then moves on when ㅏ follows.
    tapKeys("ㄴㅜㄴㅏ");
    submit();
    wait(1.5);
    EXPECT_EQ(colours(1), (QList<int>{Absent, Misplaced})) << "a syllable is one letter";
    EXPECT_EQ(key("ㅜ"), LetterCheck::WrongPlace) << "and its parts have their own places";
    const QString elsewhere = plainText(text("letter_elsewhere")).replace("%letter%", "ㅜ");
    int heard = 0;
    // Counts the parts whose spoken name is the whole hint for this letter, so a differently
    // worded one isn't found.
    for (QAccessibleInterface *part : ScreenReader::parts())
        heard += ScreenReader::nameOf(part) == elsewhere;
    EXPECT_EQ(heard, 2) << "on its key and below its syllable";
    photograph("board-ko-revealed");
}

// They say more about the answer than the colour of the whole syllable.
TEST_F(Board, ThePartsOfSyllablesCanBeRead)
{
    for (const int height : {1920, 2400, ShortPhone}) {
        for (const QString &answer : QStringList{"나무", "다람쥐", "고슴도치"}) {
            SCOPED_TRACE(qPrintable(QStringLiteral("%1 at %2").arg(answer).arg(height)));
            // Syllables crowded with parts are the hardest to fit. The string is cut to the length
            // of the answer, so two letters give 뷁뀄.
            const QString mostParts = QStringLiteral("뷁뀄값괅").left(answer.size());
            // Passing the words as earlier attempts shows both rows revealed without typing them.
            open("Korean", answer, {1080, height}, {mostParts, QStringLiteral("닭말찜질").left(answer.size())});
            // Takes away height at the foot, so that the board has the least room.
            if (height == ShortPhone)
                stage->setFoot(BannerAndClock);
            for (int row = 0; row < 2; ++row) {
                for (const auto *tile : game->wordPanel->rows[row]->letterTiles) {
                    // An absent syllable must show at least two parts next to itself, so three
                    // texts; for other results one is enough.
                    EXPECT_GE(inkOf(tile).size(), 1 + (tile->check() == Absent ? 2 : 0));
                    expectReadable(tile);
                }
            }
            photograph(QStringLiteral("board-ko-parts-%1-%2").arg(answer.size()).arg(height));
        }
    }
}

TEST_F(Board, PointsStandBesideEachLetter)
{
    const struct
    {
        const char *language;
        const char *answer;
    } games[] = {{"Japanese", "かばんや"}, {"English", "crane"}, {"German", "gebaude"},
                 {"Arabic", "كتاب"},       {"Korean", "나무"},   {"Russian", "слово"}};
    for (const auto &each : games) {
        SCOPED_TRACE(each.language);
        open(each.language, each.answer, {1080, ShortPhone});
        stage->setFoot(BannerAndClock);
        // Collects what the keys can produce, including the other forms of a key, so that each of
        // these letters is tried on a tile.
        QString letters;
        for (const KeyboardButton *key : game->Keyboard->keys()) {
            if (key->KeyLabel != "Delete" && key->KeyLabel != game->Language().cycleKey)
                letters += lettersOfKey(key->KeyLabel, game->Language()).join(QString());
        }
        // Korean keys carry parts, while a tile shows whole syllables, so crowded ones are used
        // instead.
        if (game->Language().languageId == u"KO")
            letters = QStringLiteral("뷁뀄값가");
        auto *tile = game->GetTile(0);
        // The points are set on a blank tile first and must stay hidden until a letter is shown;
        // then the letter and the points make two texts.
        tile->SetPoints("+15");
        EXPECT_EQ(inkOf(tile).size(), 0) << "they would give the letter away before it has turned";
        for (const QChar letter : std::as_const(letters)) {
            tile->showAtOnce(letter, LetterCheck::RightPlace, {});
            EXPECT_EQ(inkOf(tile).size(), 2);
            expectReadable(tile);
        }
        for (int i = 0; i < game->Difficulty(); ++i) {
            // Steps through the letters by three and wraps around: tile 1 takes letter 3, and with
            // the five Korean ones tile 2 takes letter 1. The first two results alternate.
            game->GetTile(i)->showAtOnce(letters.mid(i * 3 % letters.size(), 1), LetterCheck(i % 2), {});
            game->GetTile(i)->SetPoints("+15");
        }
        photograph(QStringLiteral("board-points-") + game->Language().languageId);
    }
}

TEST_F(Board, KeysThatAreOffAreSolid)
{
    open("English", "crane");
    game->Keyboard->EnableKeyboard(false);
    // Puts a plain colour behind the keys and returns a picture of the window. The rectangle is
    // removed when the function returns, so the next colour doesn't lie on top of it.
    const auto look = [&](const char *ground) {
        QQmlComponent component(stage->qmlEngine());
        component.setData(
            QByteArray("import QtQuick\nRectangle { z: -1; anchors.fill: parent; color: '") + ground + "' }", {});
        QQuickItem *area = game->SubmitButton->parentItem()->parentItem();
        const std::unique_ptr<QObject> world(
            component.createWithInitialProperties({{"parent", QVariant::fromValue(area)}}));
        stage->window()->setVisible(true);
        return stage->window()->grabWindow();
    };
    const QImage dark = look("black"), light = look("white");
    for (const QQuickItem *key :
         {static_cast<QQuickItem *>(game->SubmitButton), static_cast<QQuickItem *>(game->Keyboard->key("E"))}) {
        // Leaves out 20 pixels on each side, because the background may show at the edges and
        // rounded corners.
        const QRect face = key->mapRectToScene(key->boundingRect()).adjusted(20, 20, -20, -20).toRect();
        EXPECT_EQ(dark.copy(face), light.copy(face));
    }
    // Shows that the background did change the picture; without this, equal keys would prove
    // nothing.
    EXPECT_NE(dark, light);
}

TEST_F(Board, ChangesKanaWithOneKey)
{
    open("Japanese", "かばん");
    const QString cycle = game->Language().cycleKey;
    // た is absent from かばん, but that says nothing about its other form, which the key must keep
    // offering.
    tapKeys("かたな");
    submit();
    wait(2);
    EXPECT_EQ(game->Keyboard->key("た")->property("openForms").toString(), "だ") << "た itself is out";
    EXPECT_EQ(game->Keyboard->key("か")->property("openForms").toString(), "");
    // Rules out ほ as well, a key with two other forms left.
    tapKeys("ほたる");
    submit();
    wait(2);
    EXPECT_EQ(game->Keyboard->key("ほ")->property("openForms").toString(), "ぼぽ");
    Player::photographWords("board-ja-revealed");
    tapKeys("かは");
    // One tap turns the last letter typed, は, into ば.
    tap(game->Keyboard->key(cycle));
    EXPECT_EQ(row(2), "かば");
    tapKeys("ん");
    submit();
    wait(2);
    EXPECT_TRUE(game->DidPlayerWin);
    // The forms share a key, so ば in its right place colours the key of は.
    EXPECT_EQ(key("は"), LetterCheck::RightPlace);
    photograph("board-ja-won");
}

TEST_F(Board, RunsFromTheRightInArabic)
{
    open("Arabic", "كتاب");
    tapKeys("كلام");
    // Tile 0 holds the first letter of the word and must lie to the right of the second.
    EXPECT_GT(game->GetTile(0)->x(), game->GetTile(1)->x());
    submit();
    wait(1.5);
    // In reading order: the first and third letters of كلام match those of كتاب, the other two are
    // absent.
    EXPECT_EQ(colours(0), (QList<int>{Right, Absent, Right, Absent}));
    photograph("board-ar-revealed");
}

TEST_F(Board, RestoresAGameWithMoreThanSixRows)
{
    // Seven attempts of eight leave row 7, the last one, to type on.
    const QStringList attempts = {"STONE", "PRIDE", "BRAKE", "GRACE", "TRACE", "CRATE", "CRAZE"};
    open("English", "crane", {1080, 2400}, attempts, 8);
    const double tall = game->wordPanel->LetterTileSize;
    EXPECT_EQ(game->CurrentWordRow, 7);
    EXPECT_EQ(row(6), "CRAZE");
    EXPECT_EQ(colours(7), QList<int>(5, Unknown));
    // TRACE against CRANE: T is absent, C stands elsewhere, and R, A and E are in place.
    EXPECT_EQ(colours(4), (QList<int>{Absent, Right, Right, Misplaced, Right}));
    // Takes the lower edge of the first tile in the current row, within the panel, and allows one
    // pixel for rounding.
    const QPointF last = game->GetTile(0)->mapToItem(game->wordPanel, {0, tall});
    EXPECT_LE(last.y(), game->wordPanel->height() + 1) << "the row to type on is in sight";
    photograph("board-en-tall");
    open("English", "crane", {1080, 2400});
    // A new board with six rows has tiles of the same size, so the two extra rows didn't make them
    // smaller.
    EXPECT_EQ(game->wordPanel->LetterTileSize, tall);
}

#include "BoardPicturesTest.moc"
