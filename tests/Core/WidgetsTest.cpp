/*
 * Drives small widgets and lookups with values whose results can be worked out by hand. The
 * widgets are made from QML snippets and need a short wait before a layout or an animation has
 * settled. Availability and WorldIQ keep their sources outside any object, so their tests clear
 * what they set; the WorldIQ source even refers to a local variable.
 */
#include "Core/CoreScreen.h"

#include "Core/Lookups/Availability.h"
#include "Core/Lookups/WorldIQ.h"
#include "Core/Widgets/AnimatedToggle.h"
#include "Core/Widgets/CountdownIndicator.h"
#include "Core/Widgets/FlexibleGridLayout.h"
#include "Engine/Device.h"

using namespace Pelmora;
using Player::tap;
using Player::wait;

namespace {

using WidgetsTest = CoreScreen;

TEST_F(WidgetsTest, CountdownIsColouredByTheFirstRangeThatHolds)
{
    // 59 seconds lie below both limits, so the order of the ranges decides, and red stands first.
    // 26 hours lie below neither and get the default colour.
    auto *clock = make<CountdownIndicator>("CountdownIndicator { defaultColor: 'white'; "
                                           "ranges: [{ below: 60, color: 'red' }, { below: 3600, color: 'orange' }] }");
    clock->SetTimeSpan(TimeSpan::fromSeconds(59));
    EXPECT_EQ(clock->text(), "59S");
    EXPECT_EQ(clock->color(), QColor("red"));
    clock->SetEndDate(utcNow() + TimeSpan::fromMinutes(2), "Ends in ");
    EXPECT_EQ(clock->text(), "Ends in 2M:0S");
    EXPECT_EQ(clock->color(), QColor("orange"));
    clock->SetTimeSpan(TimeSpan::fromHours(26));
    EXPECT_EQ(clock->color(), QColor("white"));
}

TEST_F(WidgetsTest, ToggleTurnsByTapAndTellsTheNewState)
{
    auto *toggle = make<AnimatedToggle>("KnobSwitch {}");
    QList<bool> told;
    QObject::connect(toggle, &AnimatedToggle::toggled, toggle, [&](bool on) { told << on; });
    // Setting the state this way moves the knob at once and tells nobody, so the list ends up with
    // the tap alone.
    toggle->SetState(true, true);
    EXPECT_EQ(toggle->knob(), 1);
    tap(toggle);
    EXPECT_GT(toggle->knob(), 0);
    wait(0.3);
    EXPECT_EQ(toggle->knob(), 0);
    EXPECT_EQ(told, QList<bool>({false}));
}

TEST_F(WidgetsTest, GridFillsRowByRow)
{
    auto *grid = make<FlexibleGridLayout>(
        "FlexibleGridLayout { width: 430; height: 320; spacing: 10; square: true; Repeater { model: 6; Item {} } }");
    // 3 rows of 4: a cell is (430 - 3 * 10) / 4 = 100 wide and (320 - 2 * 10) / 3 = 100 high. The
    // fifth item opens the second row at y = 100 + 10; counted from the right, its x is 430 - 100.
    grid->SetSize(3, 4);
    wait(0.05);
    const QQuickItem *fifth = grid->childItems().at(4);
    EXPECT_EQ(fifth->size(), QSizeF(100, 100));
    EXPECT_EQ(fifth->position(), QPointF(0, 110));
    grid->setProperty("fromRight", true); // as in Arabic
    wait(0.05);
    EXPECT_EQ(fifth->position(), QPointF(330, 110));
}

TEST(LookupsTest, FeaturesThatGiveACurrencyComeInTheirOrder)
{
    using Availability::FeatureId;
    Availability::SetFeature(FeatureId::Shop, [](const QString &id) { return id == "GEM"; });
    Availability::SetFeature(FeatureId::Roulette, [](const QString &) { return true; });
    // Shop was set first but comes second: the order does not depend on that of the SetFeature
    // calls.
    EXPECT_EQ(Availability::GetRewardingFeatures(false, "GEM"),
              QList<FeatureId>({FeatureId::Roulette, FeatureId::Shop}));
    EXPECT_EQ(Availability::GetRewardingFeatures(false, "ENERGY"), QList<FeatureId>({FeatureId::Roulette}));
    EXPECT_EQ(Availability::GetRewardingFeatures(true, "ENERGY").size(), 4);
    Availability::SetFeature(FeatureId::Shop, {});
    Availability::SetFeature(FeatureId::Roulette, {});
}

TEST(LookupsTest, WorldIQGrowsByTheGuessesLeft)
{
    int saved = 100;
    WorldIQ::SetSource({[&] { return saved; }, [&](int iq) { saved = iq; }, [] { return 25; }, [] { return 5; }});
    // 100 + 25 + 3 * 5 = 140. Guesses below 0 count as 0, so the next call adds 25 alone.
    WorldIQ::IncreaseWorldIQ(3);
    EXPECT_EQ(saved, 140);
    WorldIQ::IncreaseWorldIQ(-2);
    EXPECT_EQ(WorldIQ::LastAddedIQ, 25);
    EXPECT_EQ(WorldIQ::GetIQ(), 165);
    WorldIQ::SetSource({});
}

} // namespace
