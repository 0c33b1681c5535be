#include "Core/QuietGame.h"
#include "Core/Words/Languages.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/Tween.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

using namespace Pelmora;
using Player::photograph;
using Player::tap;
using Player::wait;

namespace {

// The plainest mode there is: six rows, won or lost.
class PlainGame : public QuietGame
{
    Q_OBJECT

public:
    using QuietGame::QuietGame;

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
    void ShowLoseGame() override { HandleLoss(); }
    Task<> GameOver(bool, int attempts) override
    {
        attemptsAtEnd = attempts;
        co_return;
    }
    void RevealedRandomLetterCallback(int index) override { revealed = {index}; }
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys) override { hintedKeys = keys; }
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &keys) override { hintedKeys = keys; }
    QList<int> GetRevealedIndexes() override { return revealed; }

    int exits = 0;
    int attemptsAtEnd = 0;
    QList<int> revealed;
    QList<KeyboardButton *> hintedKeys;
};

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
        close();
        stage = std::make_unique<Stage>(size);
        const QString id = findLanguage(languageName).languageId;
        Texts::instance().setLanguage(id);
        qmlRegisterType<PlainGame>("Game.Tests", 1, 0, "PlainGame");
        QQmlComponent component(stage->qmlEngine());
        component.setData(
            QByteArray("import QtQuick\nimport Game.Kit\nItem { Component.onCompleted: Theme.languageId = '") +
                id.toUtf8() + "' }",
            {});
        std::unique_ptr<QObject>(component.create());
        component.setData(Screen, {});
        game = qobject_cast<PlainGame *>(component.createWithInitialProperties(
            {{"parent", QVariant::fromValue(stage->layer(Stage::Layer::Scenes))}}));
        ASSERT_TRUE(game) << component.errorString().toStdString();
        game->StartNewGame(answer, attempts, rows, languageName,
                           loadLanguageWords(languageName).guesses[answer.size()]);
        wait(0.5);
    }
    void close()
    {
        if (game)
            game->destroyNow();
        game = nullptr;
        stage.reset();
    }
    void TearDown() override
    {
        close();
        Texts::instance().setLanguage("EN");
    }

    void tapKeys(const QString &keys)
    {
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

constexpr int Right = int(LetterCheck::RightPlace);
constexpr int Misplaced = int(LetterCheck::WrongPlace);
constexpr int Absent = int(LetterCheck::DoesNotExist);
constexpr int Unknown = int(LetterCheck::Default);

} // namespace

TEST_F(Board, PlaysAGameInEnglish)
{
    open("English", "crane");
    EXPECT_FALSE(game->SubmitButton->isEnabled());
    tapKeys("ERAS");
    tap(game->Keyboard->key("Delete"));
    tapKeys("SEE"); // the last one finds no room
    EXPECT_EQ(row(0), "ERASE");
    photograph("board-en-typed");

    submit();
    wait(0.3);
    photograph("board-en-reveal");
    EXPECT_FALSE(game->exitButton->isEnabled());
    wait(0.8);
    EXPECT_EQ(colours(0), (QList<int>{Absent, Right, Right, Absent, Right}));
    EXPECT_EQ(key("E"), LetterCheck::RightPlace);
    EXPECT_EQ(key("S"), LetterCheck::DoesNotExist);
    EXPECT_EQ(game->CurrentWordRow, 1);
    EXPECT_TRUE(game->exitButton->isEnabled());

    // A word that isn't one shakes, says why and stays.
    Player::type("xxxxx\n");
    wait(0.2);
    EXPECT_TRUE(Player::findText(stage->window()->contentItem(), text("guess_not_in_list")));
    wait(0.2);
    photograph("board-en-refused");
    wait(3);
    EXPECT_EQ(row(1), "XXXXX");
    EXPECT_EQ(game->Attempts, QStringList{"ERASE"});
    Player::type("\b\b\b\b\b");

    game->RevealRandomLetter();
    game->RevealIncorrectKeyboardLetters();
    EXPECT_EQ(game->hintedKeys.size(), 3);
    EXPECT_TRUE(game->revealed[0] == 0 || game->revealed[0] == 3) << "only these were not known yet";
    wait(0.6);
    photograph("board-en-hints");

    tapKeys("CRANE");
    submit();
    wait(1.2);
    photograph("board-en-won");
    EXPECT_TRUE(game->DidPlayerWin);
    EXPECT_EQ(game->attemptsAtEnd, 2);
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
    EXPECT_EQ(row(0), "나ㅁ");
    EXPECT_FALSE(game->SubmitButton->isEnabled());
    tap(game->Keyboard->key("Delete"));
    tapKeys("ㄹㅏ");
    photograph("board-ko-typed");
    submit();
    wait(1.5);
    EXPECT_EQ(colours(0), (QList<int>{Right, Absent}));
    EXPECT_EQ(key("ㄹ"), LetterCheck::DoesNotExist);
    EXPECT_EQ(key("ㅏ"), LetterCheck::RightPlace);
    tapKeys("ㄴㅜㄴㅏ");
    submit();
    wait(1.5);
    EXPECT_EQ(colours(1), (QList<int>{Absent, Misplaced})) << "a syllable is one letter";
    EXPECT_EQ(key("ㅜ"), LetterCheck::WrongPlace) << "and its parts have their own places";
    photograph("board-ko-revealed");
}

TEST_F(Board, ChangesKanaWithOneKey)
{
    open("Japanese", "かばん", {1080, 2400});
    const QString cycle = game->Language().cycleKey;
    tapKeys("かたな");
    submit();
    wait(2);
    EXPECT_EQ(game->Keyboard->key("た")->property("openForms").toString(), "だ") << "た itself is out";
    EXPECT_EQ(game->Keyboard->key("か")->property("openForms").toString(), "");
    photograph("board-ja-revealed");
    tapKeys("かは");
    tap(game->Keyboard->key(cycle));
    EXPECT_EQ(row(1), "かば");
    tapKeys("ん");
    submit();
    wait(2);
    EXPECT_TRUE(game->DidPlayerWin);
    EXPECT_EQ(key("は"), LetterCheck::RightPlace);
    photograph("board-ja-won");
}

TEST_F(Board, RunsFromTheRightInArabic)
{
    open("Arabic", "كتاب");
    tapKeys("كلام");
    EXPECT_GT(game->GetTile(0)->x(), game->GetTile(1)->x());
    submit();
    wait(1.5);
    EXPECT_EQ(colours(0), (QList<int>{Right, Absent, Right, Absent}));
    photograph("board-ar-revealed");
}

TEST_F(Board, RestoresAGameWithMoreThanSixRows)
{
    const QStringList attempts = {"STONE", "PRIDE", "BRAKE", "GRACE", "TRACE", "CRATE", "CRAZE"};
    open("English", "crane", {1080, 2400}, attempts, 8);
    const double tall = game->wordPanel->LetterTileSize;
    EXPECT_EQ(game->CurrentWordRow, 7);
    EXPECT_EQ(row(6), "CRAZE");
    EXPECT_EQ(colours(7), QList<int>(5, Unknown));
    EXPECT_EQ(colours(4), (QList<int>{Absent, Right, Right, Misplaced, Right}));
    const QPointF last = game->GetTile(0)->mapToItem(game->wordPanel, {0, tall});
    EXPECT_LE(last.y(), game->wordPanel->height() + 1) << "the row to type on is in sight";
    photograph("board-en-tall");
    open("English", "crane", {1080, 2400});
    EXPECT_EQ(game->wordPanel->LetterTileSize, tall);
}

#include "BoardPicturesTest.moc"
