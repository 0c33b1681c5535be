/*
 * Runs the game on a save that writeYearsOfPlay() fills before start(), so that a long history is
 * there from the launch. One test walks through the pages in four languages and takes pictures.
 * The other saves through the data handlers, uploads, and compares the cloud file before and after
 * to find how much has changed.
 */
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Journey/Journey.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/RemoteConfigManager.h"

#include "YearsOfPlay.h"

using namespace Pelmora;

namespace {

class AfterYearsOfPlay : public Journey, public testing::WithParamInterface<const char *>
{
protected:
    void read(const QString &page) { pictureOfWords("years-" + page + u'-' + GetParam()); }
    void goBack()
    {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
};

} // namespace

// Numbers with four or five digits and half-filled bars, where new players have zeros.
TEST_P(AfterYearsOfPlay, PagesHaveRoomForAllFigures)
{
    writeYearsOfPlay(3, GetParam());
    start();
    saved<WordRunDataHandler>().GetAllAttempts(GetParam())->insert(4, 23'456);
    // News may cover the menu at first. The limit of five ends the loop even if the button never
    // appears.
    for (int news = 0; news < 5 && !sees("statistics"); ++news)
        goBack();
    tap("statistics");
    Player::wait(1);
    picture("years-statistics-" + QString::fromLatin1(GetParam())); // the menu behind it has its own texts
    goBack();
    tap("calendar");
    Player::wait(1);
    read("calendar");
    tap("previousMonth");
    Player::wait(1);
    read("calendar-before");
    tap("previousMonth");
    Player::wait(1);
    read("calendar-older");
    goBack();
    tap("profileButton");
    Player::wait(3);
    for (int tab = 0; tab < 5; ++tab) {
        tap(QStringLiteral("profileTab%1").arg(tab));
        Player::wait(1);
        read("profile" + QString::number(tab));
        if (tab == 3) {
            Player::drag({540, 1'500}, {540, 100}, 0.5, 0.5);
            read("profile-guesses");
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, AfterYearsOfPlay, testing::Values("German", "Portuguese", "Japanese", "Arabic"));

// The whole save has several megabytes, and there is an upload each time the player leaves the game.
TEST_F(Journey, AnEagerPlayerUploadsLittleInAMonth)
{
    using Items = OrderedMap<QString, RawJson>;
    // The upload goes on by itself after StartPush(), so 30 seconds pass before its file is read.
    const auto upload = [this] {
        SaveDataManager::Instance()->StartPush();
        Player::wait(30);
        const QString player = Platform::services().accounts->playerId();
        return parseJson<Items>(*readFile(folder() + "/Services/Accounts/" + player + "/CloudSave.json")).value();
    };
    writeYearsOfPlay(3);
    start();
    Items before = upload();
    qsizetype sent = 0;
    constexpr int Uploads = 10;
    for (int level = 5'000; level < 5'000 + Uploads; ++level) {
        // The third argument goes round 4, 5 and 6: level 5'000 gives 6, and level 5'001 gives 4.
        saved<DailyDataHandler>().SaveAttemptData(today(), "English", 4 + level % 3, "CRANE", "CRANE", true, true);
        saved<EndlessDataHandler>().SaveStats("English", level, 4);
        saved<EndlessDataHandler>().SetCurrentLevel("English", level + 1);
        saved<WordRunDataHandler>().SaveLevelAfterWin("English", level % 10 + 1, level / 10, level);
        saved<WordRunDataHandler>().SaveStats("English", 4);
        const Items after = upload();
        for (const auto &[key, item] : after) {
            // A small change counts with the item's whole text. The first upload is only the
            // starting point and isn't counted.
            if (before.value(key) != item)
                sent += item.text.size();
        }
        before = after;
    }
    // Three hours of play on 30 days are 324'000 seconds, with one upload per cooldown. A cooldown
    // of 86'400 seconds would give 3.75 uploads, which are multiplied by the average size of the
    // ten measured here.
    constexpr double SecondsInAMonth = 30 * 3 * 3'600, Megabytes = 1e6;
    const double uploads = SecondsInAMonth / RemoteConfigManager::CloudSaveWriteCooldownSeconds();
    // If nothing had been sent, the limit below would hold without proving anything.
    EXPECT_GT(sent, 0);
    EXPECT_LT(uploads * double(sent) / Uploads / Megabytes, 50);
}
