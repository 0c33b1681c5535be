#include "Calendar/DailyRewardPerMonth.h"
#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Journey/Journey.h"
#include "Journey/Ledger.h"
#include "Journey/SuddenEnd.h"
#include "Missions/DailyMissionsData.h"
#include "Missions/MissionClaims.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/Levels/BoardSolver.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Shell/GameManager.h"
#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"

#include <QQuickWindow>
#include <QRegularExpression>

#include <csignal>
#include <sys/resource.h>

using namespace Pelmora;

namespace {

// A player who does anything at any time, in all of the game, on a phone that loses its line, is full, shows a wrong
// time, changes its shape, and ends the game at any moment. The sanitizers and the engine's warnings watch, the ledger
// looks after what is owned, and in the end there must be a way back to the menu.
//
// Each parameter is a seed. Three are a guard; ROUGH_PLAYS=200 in the environment goes out hunting.
class RoughPlay : public Journey, public testing::WithParamInterface<int>
{
protected:
    ~RoughPlay() override
    {
        fillDisk(false);
        FrameLoop::instance().useManualTime(m_begin);
    }

    void play()
    {
        device().random.seed(unsigned(GetParam()) + 1);
        startInMenu("English");
        becomeAtHome();
        startAgain();
        for (int i = 0; i < 100 && !HasFailure(); ++i) {
            act();
            if (isOpen())
                m_ledger.check();
        }
        expectAWayHome();
        m_ledger.check();
        m_ledger.checkPurchases();
        tell();
    }

private:
    using Act = void (RoughPlay::*)();

    int below(int end) { return int(m_random() % unsigned(end)); }
    static bool isOpen() { return GameManager::Instance() && GameManager::Instance()->IsInitialized; }

    // One for whom every feature is open.
    void becomeAtHome()
    {
        SaveDataManager &saves = *SaveDataManager::Instance();
        saves.PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
        saves.PlayerStatsDataHandler->SavePlayerLevel(8 + below(8));
        for (int day = 1; day <= 3; ++day)
            saves.DailyDataHandler->SaveAttemptData(today().addDays(-day), "English", 5, "CRANE", "CRANE", true, true);
        saves.SeltraneDataHandler->RegisterGameplayTutorialAsCompleted();
        saves.SeltraneDataHandler->RegisterLandingTutorialAsCompleted();
        saves.TrelluneDataHandler->SetTutorialAsCompleted();
        saves.TrelluneDataHandler->SetHelpPopupOpened();
        saves.BattlePassDataHandler->SetCurrentLevel(8);
        DailyRewardPerMonth::Instance()->AddPoints(100);
        for (int mission = 0; mission < 5; ++mission)
            MissionClaims::complete(mission);
        for (const QLatin1String currency : CurrencyIds::All)
            EconomyManager::Instance()->Give({currency, currency == CurrencyIds::GemsKey ? 1'000 : 10},
                                             Category::Cheat);
    }
    void startAgain()
    {
        stop();
        Platform::setServices(Platform::Local::makeServices({})); // they end with the game
        start();
        waitFor(isOpen);
        m_ledger.gameStarted();
    }

    void act()
    {
        static constexpr struct
        {
            int weight;
            const char *name;
            Act act;
        } Acts[] = {{8, "tapAnywhere", &RoughPlay::tapAnywhere},
                    {33, "tap", &RoughPlay::tapAButton},
                    {12, "open", &RoughPlay::openAGame},
                    {5, "back", &RoughPlay::pressBack},
                    {20, "guess", &RoughPlay::guess},
                    {10, "wait", &RoughPlay::waitABit},
                    {3, "line", &RoughPlay::changeLine},
                    {2, "shape", &RoughPlay::changeShape},
                    {2, "clock", &RoughPlay::changeClock},
                    {1, "disk", &RoughPlay::changeDisk},
                    {1, "restart", &RoughPlay::restart},
                    {3, "kill", &RoughPlay::beKilled}};
        const bool isPlaying = Scenes::instance().find<ClassicController>() && below(2);
        int left = isPlaying ? 60 : below(100); // a guess: by taps alone no game would end
        for (const auto &each : Acts) {
            left -= each.weight;
            if (left >= 0)
                continue;
            ++m_acts;
            std::cout << ' ' << each.name << std::flush; // a crash leaves the way to it
            return (this->*each.act)();
        }
    }

    // --- What the player does ---
    void tapAnywhere()
    {
        const QSize size = Stage::instance().window()->size();
        Player::tapAt(QPointF(below(size.width()), below(size.height())));
    }
    void tapAButton()
    {
        QList<QQuickItem *> shown = buttons();
        if (shown.isEmpty())
            return;
        const auto isDeal = [](const QQuickItem *button) {
            static const QRegularExpression deals("Collect|Claim|Free|Spin|Buy|Open|Continue|OK|[€$]|claim|^\\d+$");
            return (button->objectName() + ' ' + button->property("label").toString()).contains(deals);
        };
        if (below(2) && std::any_of(shown.begin(), shown.end(), isDeal))
            shown.removeIf([&](const QQuickItem *button) { return !isDeal(button); });
        QQuickItem *button = shown[below(int(shown.size()))];
        std::cout << ':' << (button->objectName() + button->property("label").toString()).toStdString();
        Player::tap(button);
    }
    void openAGame() // which would take long to find by chance
    {
        if (!sees("tab_home"))
            return pressBack();
        GameManager &game = *GameManager::Instance();
        switch (below(7)) {
        case 0:
            return EventGameLocks::OpenTrellune();
        case 1:
            return EventGameLocks::OpenSeltrane();
        case 2:
            return game.EnterEndlessMode();
        case 3:
            return game.EnterNormalMode();
        case 4:
            return game.EnterWordRunMode();
        default:
            return game.StartDailyWord(4 + below(4), -1);
        }
    }
    void pressBack() { Player::pressKey(Qt::Key_Back); }
    void guess()
    {
        if (const auto *game = Scenes::instance().find<ClassicController>())
            guessWord(*game);
        else if (const auto *crossword = Scenes::instance().find<Trellune::GameplayController>())
            swapLetters(*crossword);
        else if (const auto *letters = Scenes::instance().find<Seltrane::Gameplay::GameplayController>())
            traceWords(*letters);
        else
            return tapAButton();
        Player::wait(below(30) * 0.1);
    }
    void guessWord(const ClassicController &game)
    {
        if (game.CorrectWord.isEmpty())
            return;
        const QStringList words = GameManager::Instance()->Dictionary[game.Difficulty()].toList();
        const bool isRight = words.isEmpty() || below(2);
        Player::type((isRight ? game.CorrectWord : words[below(int(words.size()))]) + '\n');
    }
    void swapLetters(const Trellune::GameplayController &game)
    {
        if (game.IsInputDisabled())
            return;
        const QList<Swap> moves = solve(game.puzzle());
        for (const Swap &move : moves.mid(0, below(int(moves.size()) + 1))) {
            for (const Position at : {move.firstNodePos, move.secondNodePos}) {
                if (QQuickItem *cell = find(QStringLiteral("cell%1-%2").arg(at.x).arg(at.y)))
                    Player::tap(cell);
            }
            Player::wait(1);
        }
    }
    void traceWords(const Seltrane::Gameplay::GameplayController &game)
    {
        const auto board = Seltrane::MatrixUtils::ConvertListToMatrix(game.GetBoardSetup());
        if (!game.TakesInput() || !board || game.boardController->TilesArray.isEmpty())
            return;
        Seltrane::BoardSolver solver;
        solver.Solve(GameManager::Instance()->Dictionary, *board);
        const QStringList words = game.GetRemainingScorableWords();
        for (const QString &word : words.mid(0, below(int(words.size()) + 1))) {
            QList<QQuickItem *> tiles;
            for (const TilePosition position : solver.TileComboPerWord.value(word))
                tiles.append(game.boardController->GetLetterTile(position));
            if (!game.TakesInput() || tiles.isEmpty())
                return;
            Player::swipe(tiles);
            Player::wait(0.2);
        }
    }
    void waitABit() { Player::wait(below(40) * 0.1); }

    // --- What happens to the phone ---
    void changeLine()
    {
        Platform::Local::network().offline = below(2);
        Platform::Local::network().latency = below(2) * 10 + 0.05;
    }
    void changeShape()
    {
        static constexpr QSize Shapes[] = {{1080, 1920}, {360, 800}, {1600, 1200}};
        Stage::instance().window()->resize(Shapes[below(3)]);
    }
    void changeClock()
    {
        static constexpr double Hour = 3'600;
        static constexpr double Jumps[] = {-24 * Hour, -Hour,     0.2 * Hour,   8 * Hour,
                                           24 * Hour,  24 * Hour, 7 * 24 * Hour};
        FrameLoop::instance().useManualTime(utcNow().addSeconds(Jumps[below(int(std::size(Jumps)))]));
        Player::wait(0.1);
    }
    void changeDisk() { m_isDiskFull ? makeRoom() : fillDisk(true); }
    void fillDisk(bool isFull)
    {
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit limit{};
        getrlimit(RLIMIT_FSIZE, &limit);
        limit.rlim_cur = isFull ? rlim_t(below(3'000)) : limit.rlim_max;
        setrlimit(RLIMIT_FSIZE, &limit);
        m_isDiskFull = isFull;
        std::cout.clear(); // may lead to a file, too
    }
    void makeRoom()
    {
        if (!m_isDiskFull)
            return;
        fillDisk(false);
        Player::wait(6); // until the game tries again
    }

    void restart()
    {
        makeRoom();
        if (!isOpen())
            return startAgain();
        const Belongings before = Belongings::inGame();
        stop();
        expectWhole(Belongings::tornBetween(Belongings::onPhone(folder()), before, before));
        startAgain();
    }
    void beKilled()
    {
        makeRoom();
        if (!isOpen())
            return;
        const auto when = below(3) ? SuddenEnd::InADeal : SuddenEnd::Anywhen;
        SuddenEnd end(folder(), when, below(when == SuddenEnd::InADeal ? 3 : 8));
        for (int i = 0; i < 12 && !end.hasCome() && isOpen(); ++i)
            below(2) ? tapAButton() : guess();
        if (!end.hasCome())
            end.comeNow();
        stop();
        end.restoreDevice();
        m_ledger.forget();
        expectWhole(end.torn(Belongings::onPhone(folder())));
        ++m_kills;
        startAgain();
    }
    void expectWhole(const QStringList &torn) const
    {
        EXPECT_EQ(torn.size(), 0) << qPrintable(torn.mid(0, 40).join(u'\n'));
    }

    void tell() const
    {
        std::cout << "\nSeed " << GetParam() << ": " << m_acts << " acts, " << m_kills << " kills; balances:";
        for (const auto &[balance, times] : m_ledger.movements)
            std::cout << ' ' << balance.toStdString() << " x" << times;
        std::cout << std::endl;
    }

    // Those that a tap reaches.
    static QList<QQuickItem *> buttons()
    {
        QList<QQuickItem *> found;
        const auto look = [&found](const auto &self, QQuickItem *item) -> void {
            if (!item->isVisible() || !item->isEnabled())
                return;
            const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
            if (item->objectName() != u"signOut" && !qobject_cast<KeyboardButton *>(item) &&
                item->property("label").isValid() && topmostAt(middle) == item)
                found.append(item);
            for (QQuickItem *child : item->childItems())
                self(self, child);
        };
        look(look, Stage::instance().window()->contentItem());
        return found;
    }

    void expectAWayHome()
    {
        makeRoom();
        Platform::Local::network() = {};
        Player::wait(30); // for what still waits for its answer
        const auto isHome = [this] {
            const QQuickItem *card = find("daily4"); // in every language
            const QList<QQuickItem *> shown = buttons();
            return card && std::any_of(shown.begin(), shown.end(),
                                       [card](QQuickItem *button) { return card->isAncestorOf(button); });
        };
        for (int tries = 0; tries < 60 && !isHome(); ++tries) {
            tries < 6 || tries % 2 ? pressBack() : tapAButton();
            Player::wait(3);
        }
        EXPECT_TRUE(isHome());
        if (!isHome())
            picture("stuck");
    }

    const DateTime m_begin = utcNow();
    std::mt19937 m_random{unsigned(GetParam())};
    Ledger m_ledger;
    int m_acts = 0;
    int m_kills = 0;
    bool m_isDiskFull = false;
};

} // namespace

TEST_P(RoughPlay, LosesNothingAndFindsTheWayHome)
{
    play();
}

INSTANTIATE_TEST_SUITE_P(Seeds, RoughPlay, testing::Range(0, std::max(3, qEnvironmentVariableIntValue("ROUGH_PLAYS"))));
