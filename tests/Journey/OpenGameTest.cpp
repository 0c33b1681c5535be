#include "Journey/Journey.h"

#include "Core/Popups/BasePopup.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Leaderboard/LeaderboardManager.h"
#include "MainMenu/LanguageChoice.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Local/LocalNetwork.h"
#include "Profile/PlayerProfilePageController.h"
#include "Profile/ProfileManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"

#include <QQuickWindow>
#include <QRegularExpression>

using namespace Pelmora;
using Platform::Local::network;

namespace {

// Something that happens to a game that lies open in the menu. Afterwards each page shows what it would show if the
// game had been started only then.
struct Happening
{
    const char *name;
    void (*before)();  // the game starts after it
    void (*happens)(); // while it is open
};

DateTime endOfRunningEvent()
{
    const auto &running = Leaderboard::LeaderboardManager::Instance()->events().CurrentRunningEventConfigs();
    return DateTime::fromUnixSeconds(running.first().endTimestamp);
}

// The phone sleeps in a pocket, and is taken out again.
void sleepUntil(const DateTime &utc)
{
    emit FrameLoop::instance().paused();
    FrameLoop::instance().useManualTime(utc);
    emit FrameLoop::instance().resumed();
}

void sleepDays(int days)
{
    sleepUntil(utcNow().addDays(days));
}

constexpr Happening All[] = {
    {"Nothing", [] {}, [] {}},
    {"Midnight", [] {}, [] { sleepDays(1); }},
    {"Week", [] {}, [] { sleepDays(7); }},
    {"Month", [] {}, [] { sleepDays(31); }}, // and the end of each event, and the begin of others
    {"BoardEventEnds", [] {}, [] { sleepUntil(endOfRunningEvent().addSeconds(60)); }}, // and the next one begins
    {"Name", [] { network().offline = true; },
     [] {
         ProfileManager::Instance()->TryUpdatePlayerName("Wordsmith");
         network().offline = false;
     }},
    {"LineComes", [] { network().offline = true; }, [] { network().offline = false; }},
    {"SlowLine", [] { network().latency = 20; }, [] { network().latency = 0.1; }},
    {"Language", [] {}, // as the settings do it
     [] {
         MainMenuController *menu = MainMenuController::Instance();
         auto *choice = menu->popup<LanguageChoice>("MainMenu/LanguageChoice");
         choice->open([menu] { menu->Refresh(); });
         choice->choose("French");
     }},
};

void collect(const QQuickItem *item, QStringList &shown)
{
    static const QRegularExpression runningTime(
        QStringLiteral("\\d+ ?[^\\d\\s:]{1,4}[: ]+\\d+ ?\\D{1,4}$|\\d+(:\\d+)+"));
    if (!item->isVisible() || item->opacity() == 0)
        return;
    const QRectF window({}, Stage::instance().window()->size());
    const bool isSeen = window.intersects(item->mapRectToScene(item->boundingRect())); // lists make more than that
    if (isSeen && item->inherits("QQuickText")) {
        const QString text = item->property("text").toString().replace(runningTime, QStringLiteral("<time>"));
        if (text.trimmed().size() > 1) // single letters belong to the title behind the first screen
            shown << text;
    } else if (isSeen && item->property("label").isValid() && !item->objectName().isEmpty()) {
        shown << QStringLiteral("[%1%2]").arg(item->objectName(),
                                              item->isEnabled() ? QString() : QStringLiteral(" off"));
    }
    for (const QQuickItem *child : item->childItems())
        collect(child, shown);
}

} // namespace

class OpenGame : public Journey
{
protected:
    static void closePopups()
    {
        for (int tries = 0; tries < 8 && BasePopup::IsAnyPopupVisible(); ++tries) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1.5);
        }
    }
    // Without what differs between two looks at the same page.
    static QString shown(const char *changing = nullptr, const char *instead = "")
    {
        QStringList texts;
        collect(Stage::instance().layer(Stage::Layer::Scenes), texts);
        if (changing)
            texts.replaceInStrings(QRegularExpression(QLatin1String(changing)), QLatin1String(instead));
        texts.sort();
        return texts.join(u'\n');
    }
    static QString page(PanelType type)
    {
        BottomPanelController::EnablePanelSelection(type);
        Player::wait(3);
        closePopups();
        if (type == PanelType::leaderboard)
            return shown("^[\\d,\\s]{3,}$", "<score>"); // rivals go on playing
        if (type == PanelType::weeklyMissions)
            return shown("^\\d+ / ", "<count> / "); // minutes of play count
        return shown();
    }
    static QString profile()
    {
        QStringList tabs;
        GameManager::Instance()->LoadPlayerProfileScene();
        Player::wait(4);
        for (int tab = 0; tab < 5; ++tab) {
            Scenes::instance().find<PlayerProfilePageController>()->setProperty("page", tab); // also under a notice
            Player::wait(1);
            tabs << shown();
        }
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
        return tabs.join(u'\n');
    }
    QMap<QString, QString> pages()
    {
        Player::wait(4);
        closePopups();
        QMap<QString, QString> all;
        all["home"] = page(PanelType::home);
        for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels)
            all[name] = page(panel->type);
        BottomPanelController::EnableHomePanelSelection();
        Player::wait(1);
        all["profile"] = profile();
        return all;
    }
    static QString difference(const QString &open, const QString &fresh)
    {
        QStringList added = open.split(u'\n'), missing;
        for (const QString &line : fresh.split(u'\n')) {
            if (!added.removeOne(line))
                missing << line;
        }
        return added.isEmpty() && missing.isEmpty()
                   ? QString()
                   : QStringLiteral("only in the open game: %1\nonly after a new start: %2")
                         .arg(added.join(QStringLiteral(" | ")), missing.join(QStringLiteral(" | ")));
    }
    static void expectSame(const QMap<QString, QString> &open, const QMap<QString, QString> &fresh)
    {
        for (auto page = fresh.begin(); page != fresh.end(); ++page)
            EXPECT_EQ(difference(open.value(page.key()), page.value()).toStdString(), "") << qPrintable(page.key());
        EXPECT_EQ(open.keys(), fresh.keys());
    }
};

class Happenings : public OpenGame, public testing::WithParamInterface<Happening>
{};

TEST_P(Happenings, ShowsWhatANewStartWouldShow)
{
    startInMenu("English");
    SaveDataManager::Instance()->PlayerStatsDataHandler->SavePlayerLevel(12);
    EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
    stop();
    GetParam().before();
    start();
    pages(); // each has been open
    GetParam().happens();
    Player::wait(45);
    const auto open = pages();
    start();
    expectSame(open, pages());
}

TEST_F(OpenGame, AFirstStartWithoutALineLacksNothingOnceThereIsOne)
{
    network().offline = true;
    startInMenu("English");
    network().offline = false;
    Player::wait(60);
    const auto open = pages();
    start();
    expectSame(open, pages());
}

INSTANTIATE_TEST_SUITE_P(OpenGame, Happenings, testing::ValuesIn(All),
                         [](const auto &info) { return std::string(info.param.name); });
