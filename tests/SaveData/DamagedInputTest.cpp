/*
 * Feeds randomly damaged saves to the game and plays on, to show that unreadable input doesn't
 * stop it. A little play first produces real files, cloud records and a legacy save, which are
 * kept undamaged in memory. A few slow rounds then damage the files and restart the manager, and
 * many quick rounds build handlers straight from damaged cloud texts. Hardly anything is compared,
 * because the main requirement is that loading, reading and changing such data doesn't crash.
 */
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "SaveDataFixture.h"

#include <random>

namespace {

class DamagedInputTest : public SaveDataFixture
{
protected:
    // Gives many handlers something to save, so that there are records to damage. Later it also
    // writes on top of whatever was loaded.
    void playALittle()
    {
        manager->PlayerDataHandler->AddKeyToDailyBlacklist("CRANE");
        manager->PlayerStatsDataHandler->SetTotalResourceUsage({"GEM", 3});
        manager->PlayerStatsDataHandler->SetActiveDailyMissions({DailyMission()});
        manager->DailyDataHandler->SaveAttemptData(today(), EN, 5, "CRANE", "SLATE", true, true);
        manager->DailyRewardDataHandler->UnlockDayByDate(2026, 3, 1, 5, EN);
        manager->EndlessDataHandler->SaveAttempt(EN, 0, "CRANE");
        manager->EndlessDataHandler->SaveStats(EN, 0, 3);
        manager->HintsDataHandler->IncrementHintsPurchasedByType(HintType::RevealWordCount);
        manager->CompetitionsDataHandler->AddFinishedDailyLeaderboard(EN, "1");
        manager->WordRunDataHandler->SaveAttempt(EN, "CRANE");
        manager->WordRunDataHandler->SaveLevelAfterWin(EN, 2, 1, 2);
        manager->TrelluneDataHandler->SetCurrentLevelHistory(EN, "g", QList<Swap>(2));
        manager->SeltraneDataHandler->SaveProgress(EN, 1, 2, 3);
    }

    // Reads and changes the data that was loaded from damaged input.
    void playOn()
    {
        // The changes come first, so the calls below work on damaged and new data mixed together.
        playALittle();
        manager->DailyDataHandler->HandleChangedWords(EN);
        manager->EndlessDataHandler->HandleChangedWords(EN);
        manager->DailyDataHandler->GetAverageWinRateByDate(EN, DataDuration::AllTime);
        manager->DailyDataHandler->IsAnyMonthCompleted();
        manager->WordRunDataHandler->GetAverageWinRateByDate(EN, DataDuration::Weekly);
        manager->PlayerStatsDataHandler->GetLastMissionResetDate();
        manager->SeltraneDataHandler->GetTotalCompletedLevelCount();
    }

    // Handlers of cloud data don't write files, so many inputs can be tested quickly.
    template<typename Handler>
    static void lookAt(std::unique_ptr<Handler> &handler, const SaveTexts &texts)
    {
        // This destroys the previous handler, so no reference to it may be kept from one round to
        // the next.
        handler = std::make_unique<Handler>(texts);
    }
    // A handler that isn't listed here keeps its state during the quick rounds and gets none of
    // the damaged texts.
    void lookAtAll(const SaveTexts &texts)
    {
        lookAt(manager->PlayerDataHandler, texts);
        lookAt(manager->PlayerStatsDataHandler, texts);
        lookAt(manager->DailyDataHandler, texts);
        lookAt(manager->DailyRewardDataHandler, texts);
        lookAt(manager->EndlessDataHandler, texts);
        lookAt(manager->HintsDataHandler, texts);
        lookAt(manager->CompetitionsDataHandler, texts);
        lookAt(manager->WordRunDataHandler, texts);
        lookAt(manager->TrelluneDataHandler, texts);
        lookAt(manager->SeltraneDataHandler, texts);
    }

    // Makes up to three random changes to its own copy. The result can still be valid JSON, and
    // then it tests wrong types and odd values instead of broken syntax.
    QByteArray damaged(QByteArray text)
    {
        // Positions run from 0 to the size itself. The + 1 allows inserting at the end and avoids
        // a division by zero once the text is empty.
        const auto place = [&] { return qsizetype(m_random() % size_t(text.size() + 1)); };
        static const QByteArray pieces[] = {"null", "[]",   "{}",    "-1", "99999999", "1e99",
                                            "\"\"", "true", "\"x\"", ",",  "}",        "\\u0000"};
        for (int changes = 1 + int(m_random() % 3); changes > 0 && !text.isEmpty(); --changes) {
            // Two of the five numbers reach the default case, so replacing a value is twice as
            // likely as each other change.
            switch (m_random() % 5) {
            case 0:
                text.truncate(place());
                break;
            case 1:
                text.remove(place(), 1 + qsizetype(m_random() % 20));
                break;
            case 2:
                text.insert(place(), char(m_random()));
                break;
            default: { // replace a value with another one
                // In {"a":12,"b":3} a place before the first colon gives start 5 and end 7, so 12
                // is replaced. Without a colon after the place, indexOf returns -1 and start
                // becomes 0, so the beginning of the text is replaced.
                const qsizetype start = text.indexOf(':', place()) + 1;
                qsizetype end = start;
                // This knows nothing of nesting: of the value [1,2] only "[1" is replaced. strchr
                // also finds the closing zero of its list, so a zero byte in the text ends the
                // value too.
                while (end < text.size() && !strchr(",}]", text[end]))
                    ++end;
                text.replace(start, end - start, pieces[m_random() % std::size(pieces)]);
            }
            }
        }
        return text;
    }

    // The fixed seed makes a build repeat the same damage in each run, so a failing round can be
    // reproduced.
    std::mt19937 m_random{11};
};

} // namespace

TEST_F(DamagedInputTest, NeverStopsTheGame)
{
    playALittle();
    const QDir folder(SaveDataManager::SaveDataDirectory());
    // The contents are read before any damage, so each round starts from good files and damage
    // doesn't pile up.
    OrderedMap<QString, QByteArray> files;
    for (const QString &name : folder.entryList(QDir::Files))
        files.insert(folder.filePath(name), *readFile(folder.filePath(name)));
    SaveTexts cloud;
    for (const SavedRecords &chunk : manager->GetAllDataFromHandlers()) {
        for (const auto &[key, record] : chunk)
            cloud.insert(key, record.toJson());
    }
    const QString legacyFile = m_device.path() + "/GameData.save";
    Legacy::DataManager old;
    old.SaveAttempt(today(), EN, 5, "CRANE", "SLATE", true, true);
    old.SaveEndlessAttempt(EN, 1, "CRANE");
    old.SaveHintsUsageData();
    const QByteArray legacy = *readFile(legacyFile);

    for (int round = 0; round < 10; ++round) {
        SCOPED_TRACE(round);
        for (const auto &[name, content] : files)
            writeFile(name, damaged(content));
        writeFile(legacyFile, damaged(legacy));
        // The files must be damaged before this call, which loads them.
        start();
        playOn();

        // emplace() drops the remote data of the round before.
        SaveTexts &remote = manager->CloudSaveController->StoredRemoteData.emplace();
        for (const auto &[key, text] : cloud)
            remote.insert(key, damaged(text));
        // Odd rounds replace the local data with the damaged remote data, even rounds merge the
        // two.
        round % 2 ? manager->OverwriteLocalDataWithRemoteData() : manager->ConsolidateLocalAndRemoteData();
        playOn();
    }
    for (int round = 0; round < 500; ++round) {
        SCOPED_TRACE(round);
        SaveTexts texts;
        for (const auto &[key, text] : cloud)
            texts.insert(key, damaged(text));
        lookAtAll(texts);
        playOn();
    }
    // After all rounds an ordinary start must still know that the game was launched before.
    start();
    EXPECT_FALSE(manager->MainDataHandler->IsFirstLaunch);
}
