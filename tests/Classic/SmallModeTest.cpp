#include "Classic/RunController.h"
#include "Engine/Files.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Shell/PlayedGames.h"

#include <QQmlAbstractUrlInterceptor>
#include <QQmlEngine>

using namespace Pelmora;

namespace {

// All that a mode must say.
class SmallMode : public RunController
{
    Q_OBJECT

public:
    explicit SmallMode(QQuickItem *parent = nullptr) : RunController(QStringLiteral("Small"), parent)
    {
        WordLength = 5;
        Rows = 4;
    }
};

constexpr const char *Scene = R"(
    import QtQuick
    import Game.Classic
    import Game.Small
    SmallMode {
        id: game
        anchors.fill: parent
        screen: parts
        ClassicScene { id: parts; game: game }
    })";

class SmallModeJourney : public ClassicJourney, public QQmlAbstractUrlInterceptor
{
protected:
    void open()
    {
        static const int registered = qmlRegisterType<SmallMode>("Game.Small", 1, 0, "SmallMode");
        Q_UNUSED(registered)
        writeFile(folder() + "/SmallScene.qml", Scene);
        Stage::instance().qmlEngine()->addUrlInterceptor(this);
        GameManager::Instance()->registerMode({.name = QStringLiteral("Small"),
                                               .screen = QStringLiteral("Small/SmallScene"),
                                               .hintCategory = int(Category::WordRunHints),
                                               .start = openClassicScene<SmallMode>,
                                               .button = {QStringLiteral("mode_endless"), {}},
                                               .played = playedRuns(QStringLiteral("Small"))});
        GameManager::Instance()->EnterMode(QStringLiteral("Small"));
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(1.5);
    }

    // Its scene is no part of the game.
    QUrl intercept(const QUrl &path, DataType) override
    {
        return path.fileName() == "SmallScene.qml" ? QUrl::fromLocalFile(folder() + "/SmallScene.qml") : path;
    }
};

} // namespace

TEST_F(SmallModeJourney, KeepsItsPlaceAndCountsLikeAllOthers)
{
    startInMenu("English");
    const int before = wordsFoundWithin(3);
    open();
    const QString first = board()->CorrectWord;
    EXPECT_EQ(first.size(), 5);
    guessWrong(2);
    const QStringList guesses = board()->Attempts;
    ASSERT_EQ(guesses.size(), 2);
    stop();

    start();
    open();
    EXPECT_EQ(board()->CorrectWord, first);
    EXPECT_EQ(board()->Attempts, guesses);
    winLevel();
    picture("small-mode-results");
    EXPECT_EQ(wordsFoundWithin(3), before + 1);
    enter("Continue");
    EXPECT_EQ(board()->ResultTitle(), "Level 2");
    EXPECT_NE(board()->CorrectWord, first);
    backToMenu();
}

TEST_F(SmallModeJourney, ALostLevelIsPlayedAgain)
{
    startInMenu("English");
    open();
    guessWrong(4);
    tap("extraTriesDecline");
    tap("extraTriesDecline"); // really
    waitFor(hasResults);
    picture("small-mode-lost");
    enter("Continue");
    EXPECT_TRUE(board()->Attempts.isEmpty());
    EXPECT_EQ(board()->ResultTitle(), "Level 1");
}

#include "SmallModeTest.moc"
