#include "Engine/Device.h"
#include "Platform/Notifications.h"
#include "Platform/Services.h"
#include "Shell/DailyReminder.h"
#include "ShellFixture.h"

using namespace Pelmora;

TEST_F(ShellFixture, PlayersAreRemindedOfTheNextDayOnlyWhileTheyAreAway)
{
    const auto scheduled = [] { return Platform::services().notifications->scheduled(); };
    {
        DailyReminder reminder;
        emit FrameLoop::instance().paused();
        emit FrameLoop::instance().paused(); // first when the game goes to the background, then when it ends
        ASSERT_EQ(scheduled().size(), 1);
        EXPECT_EQ(scheduled()[0].when, today().addDays(1).addSeconds(10 * 3600));
        EXPECT_EQ(scheduled()[0].title, "Today's words are here");
        emit FrameLoop::instance().resumed();
        EXPECT_TRUE(scheduled().isEmpty());
        emit FrameLoop::instance().paused();
    }
    ASSERT_EQ(scheduled().size(), 1);
    DailyReminder nextStart;
    EXPECT_TRUE(scheduled().isEmpty());
}
