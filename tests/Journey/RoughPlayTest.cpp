#include "Journey/Journey.h"

#include "Daily/DailyWordController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>

using namespace Pelmora;

namespace {

// A player who taps anywhere at any time, on a phone that loses its line, changes its shape and ends the game. The
// sanitizers and the engine's warnings watch; this test looks at what is saved and for the way back to the menu.
//
// Each parameter is a seed. Three are a guard; ROUGH_PLAYS=200 in the environment goes out hunting.
class RoughPlay : public Journey, public testing::WithParamInterface<int>
{
protected:
    void play()
    {
        startInMenu("English");
        SaveDataManager::Instance()->PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
        EconomyManager::Instance()->Give({"GEM", 1'000}, Category::Cheat);
        for (int i = 0; i < 120 && !HasFailure(); ++i)
            act();
        expectAWayHome();
    }

private:
    using Act = void (RoughPlay::*)();

    int below(int end) { return int(m_random() % unsigned(end)); }

    void act()
    {
        static constexpr struct
        {
            int weight;
            Act act;
        } Acts[] = {{12, &RoughPlay::tapAnywhere}, {40, &RoughPlay::tapAButton}, {6, &RoughPlay::pressBack},
                    {25, &RoughPlay::guess},       {12, &RoughPlay::waitABit},   {3, &RoughPlay::changeLine},
                    {2, &RoughPlay::changeShape},  {2, &RoughPlay::restart}};
        int left = below(102);
        for (const auto &each : Acts) {
            left -= each.weight;
            if (left < 0)
                return (this->*each.act)();
        }
    }

    void tapAnywhere()
    {
        const QSize size = Stage::instance().window()->size();
        Player::tapAt(QPointF(below(size.width()), below(size.height())));
    }
    void tapAButton()
    {
        const QList<QQuickItem *> shown = buttons();
        if (!shown.isEmpty())
            Player::tap(shown[below(int(shown.size()))]);
    }
    void pressBack() { Player::pressKey(Qt::Key_Back); }
    void guess()
    {
        const auto *game = Scenes::instance().find<DailyWordController>();
        if (!game || game->CorrectWord.isEmpty())
            return;
        const QStringList words = GameManager::Instance()->Dictionary[game->Difficulty()].toList();
        Player::type(below(5) == 0 ? game->CorrectWord + '\n' : words[below(int(words.size()))] + '\n');
        Player::wait(below(20) * 0.1);
    }
    void waitABit() { Player::wait(below(40) * 0.1); }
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
    void restart()
    {
        const auto kept = [] {
            const DailyDataHandler &daily = *SaveDataManager::Instance()->DailyDataHandler;
            const QString language = GameManager::Instance()->SelectedLanguageName();
            QStringList all{language};
            for (const int length : {4, 5, 6, 7})
                all << daily.GetAttempts(language, length, today())->join(u' ')
                    << QString::number(daily.GetCurrentStreak(language, length));
            return all;
        };
        const bool isOpen = GameManager::Instance()->IsInitialized;
        const QStringList before = kept();
        start();
        waitFor([] { return GameManager::Instance()->IsInitialized; });
        if (isOpen) {
            EXPECT_EQ(kept(), before);
        }
    }

    // Those that a tap reaches.
    static QList<QQuickItem *> buttons()
    {
        QList<QQuickItem *> found;
        const auto look = [&found](const auto &self, QQuickItem *item) -> void {
            if (!item->isVisible() || !item->isEnabled())
                return;
            const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
            if (item->property("label").isValid() && topmostAt(middle) == item)
                found.append(item);
            for (QQuickItem *child : item->childItems())
                self(self, child);
        };
        look(look, Stage::instance().window()->contentItem());
        return found;
    }

    void expectAWayHome()
    {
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

    std::mt19937 m_random{unsigned(GetParam())};
};

} // namespace

TEST_P(RoughPlay, LosesNothingAndFindsTheWayHome)
{
    play();
}

INSTANTIATE_TEST_SUITE_P(Seeds, RoughPlay, testing::Range(0, std::max(3, qEnvironmentVariableIntValue("ROUGH_PLAYS"))));
