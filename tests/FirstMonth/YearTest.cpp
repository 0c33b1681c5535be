#include "Calendar/DailyRewardPerMonth.h"
#include "Core/Text/TimeUtilities.h"
#include "Engine/Device.h"
#include "FirstMonth/MonthPlayer.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

namespace {

struct Visit
{
    DateTime time; // UTC
    const char *zone;
    const char *language;
    const char *what;
};

DateTime at(int year, int month, int day, int hour = 9, int minute = 0)
{
    return DateTime(year, month, day, hour, minute, 0, DateTime::Kind::Utc);
}

constexpr const char *Home = "Europe/Berlin";

const QList<Visit> Year{
    {at(2026, 12, 21), Home, "English", "the first day"},
    {at(2026, 12, 28), Home, "English", "the last Monday of the year"},
    {at(2026, 12, 31), Home, "English", "the last day"},
    {at(2027, 1, 1), Home, "English", "New Year"},
    {at(2027, 1, 3), Home, "English", "still the same week"},
    {at(2027, 1, 4), Home, "English", "a new one"},
    {at(2027, 3, 27, 22), Home, "English", "the evening before summer time"},
    {at(2027, 3, 28), Home, "English", "a day without its hour"},
    {at(2027, 6, 13, 22, 30), Home, "English", "Monday has begun"},
    {at(2027, 6, 14, 1), "America/New_York", "English", "Sunday again, after a flight west"},
    {at(2027, 6, 15), "America/New_York", "English", "abroad"},
    {at(2027, 6, 16), Home, "English", "home again, after a flight east"},
    {at(2027, 8, 2), Home, "German", "another language"},
    {at(2027, 8, 3), Home, "Korean", "and one with shorter words"},
    {at(2027, 10, 31, 0, 30), Home, "English", "an hour that comes twice"},
    {at(2027, 10, 31, 1, 30), Home, "English", "for the second time"},
    {at(2027, 12, 20), Home, "English", "a year later"},
};

// Records everything the player earns at the time, and checks at each later visit that it is still there.
class YearOfPlay : public MonthPlayer
{
protected:
    ~YearOfPlay() override
    {
        stop();
        device().zone = m_home;
    }

    static int missionSets() { return saved<PlayerStatsDataHandler>().GetTotalGeneratedWeeklyMissions(); }

    void writeDown()
    {
        const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
        const auto add = [this](const QString &name, const RequiredAchievement &condition) {
            if (AchievementsManager::IsAchievementCompleted(condition))
                m_earned.insert(name);
        };
        for (const PlayerTitle &title : stats.playerTitleData.playerTitles)
            add("title " + title.TitleName, title.RequiredAchievement);
        for (const Badge &badge : stats.playerBadgeData.badgeData)
            add("badge " + badge.Name, badge.RequiredAchievement);
        for (const PlayerAvatar &avatar : stats.playerAvatarData.playerAvatars) {
            if (avatar.RequiredAchievement.AchievementType != AchievementType::Free)
                add("avatar " + avatar.ProfilePicture, avatar.RequiredAchievement);
        }
        m_bestMonth = std::max(m_bestMonth, saved<DailyDataHandler>().GetMaxCompletedDaysInASingleMonth());
        m_chests = std::max(m_chests, saved<DailyRewardDataHandler>().GetClaimedChestCount());
    }
    void expectAll() const
    {
        const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
        QSet<QString> all;
        for (const PlayerTitle &title : stats.playerTitleData.GetUnlockedTitles())
            all.insert("title " + title.TitleName);
        for (const PlayerAvatar &avatar : stats.playerAvatarData.GetUnlockedAvatar())
            all.insert("avatar " + avatar.ProfilePicture);
        int badges = 0;
        for (const QString &each : m_earned) {
            EXPECT_TRUE(each.startsWith(u"badge") || all.contains(each)) << qPrintable(each) << " is gone";
            badges += each.startsWith(u"badge");
        }
        EXPECT_GE(stats.GetUnlockedBadgeCount(), badges);
        EXPECT_GE(saved<DailyDataHandler>().GetMaxCompletedDaysInASingleMonth(), m_bestMonth);
        EXPECT_GE(saved<DailyRewardDataHandler>().GetClaimedChestCount(), m_chests);
    }

    void expectMissionsOfTheWeek(const DateTime &day)
    {
        const DateTime monday = std::max(m_monday, TimeUtilities::GetMonday(day));
        EXPECT_EQ(missionSets(), m_missionSets + (monday != m_monday));
        m_monday = monday;
        m_missionSets = missionSets();
    }

    void visit(const Visit &visit)
    {
        SCOPED_TRACE(visit.what);
        device().zone = QTimeZone(visit.zone);
        beginDay(int(diary.size()) + 1, visit.time);
        expectMissionsOfTheWeek(today());
        expectAll();
        if (GameManager::Instance()->SelectedLanguageName() != visit.language) {
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(visit.language));
            Player::wait(1);
            expectAll();
        }
        if (QByteArray(visit.language) != "Korean") { // this player can't type Korean
            for (const int length : {4, 7}) {
                if (!saved<DailyDataHandler>().IsTodayGameOver(visit.language, length))
                    playDailyWord(length);
                writeDown();
            }
            diary.size() % 2 ? playCrossword() : playLetterBoard();
            writeDown();
        }
        collectRewards();
        writeDown();
        endDay();
    }

    QSet<QString> m_earned;

private:
    const QTimeZone m_home = device().zone;
    int m_bestMonth = 0;
    int m_chests = 0;
    DateTime m_monday;
    int m_missionSets = 0;
};

} // namespace

TEST_F(YearOfPlay, LosesNothingThatWasEarned)
{
    for (const Visit &each : Year) {
        if (!HasFailure())
            visit(each);
    }
    start();
    expectAll();
    EXPECT_GE(m_earned.size(), 10) << qPrintable(QStringList(m_earned.values()).join(", "));
}
