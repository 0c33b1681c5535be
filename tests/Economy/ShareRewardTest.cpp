#include "Economy/EconomyFixture.h"
#include "Economy/ShareReward.h"
#include "Engine/Device.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

class ShareReward : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        run(saves.Initialize());
        startEconomy();
    }
    int gemsFor(GameMode mode, const QString &key)
    {
        const int before = economy->GetBalance("GEM");
        rewardShare(mode, key);
        return economy->GetBalance("GEM") - before;
    }

    GameManager game;
    SaveDataManager saves;
};

TEST_F(ShareReward, ComesOnceForEachGameAndThreeTimesADay)
{
    Platform::Local::network().offline = true;
    EXPECT_EQ(gemsFor(GameMode::Daily, "20260310_5"), 0);
    Platform::Local::network().offline = false;
    EXPECT_EQ(gemsFor(GameMode::Daily, "20260310_5"), 5) << "the share without a connection did not use it up";
    EXPECT_EQ(gemsFor(GameMode::Daily, "20260310_5"), 0);
    EXPECT_EQ(gemsFor(GameMode::Daily, "20260310_6"), 5);
    EXPECT_EQ(gemsFor(GameMode::Endless, "CRANE"), 5);
    EXPECT_EQ(gemsFor(GameMode::Endless, "SLATE"), 0);

    FrameLoop::instance().advance(24 * 3600);
    EXPECT_EQ(gemsFor(GameMode::Endless, "CRANE"), 5);

    const DateTime now = utcNow();
    FrameLoop::instance().useManualTime(now.addDays(200));
    EXPECT_EQ(gemsFor(GameMode::Endless, "SLATE"), 5);
    FrameLoop::instance().useManualTime(now.addDays(1));
    EXPECT_EQ(gemsFor(GameMode::Endless, "PLANT"), 5) << "the phone's clock had been ahead";
}
