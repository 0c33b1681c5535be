/*
 * Leads a player through steps with a pointing hand, a line of text or a highlight, and checks
 * that the other buttons stay usable unless a highlight is told to block them. Buttons count their
 * taps, which shows whether a press got through. A button registered for a step is pointed at
 * while that step is current, and its tap moves the tour on. A bare TutorialStepsController moves
 * on by NextStep or, once waitTap is set, by a tap beside the buttons.
 */
#include "Core/CoreScreen.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Tutorial/HighlightManager.h"
#include "Core/Tutorial/TutorialCommandController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Core/Tutorial/TutorialManager.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/FrameLoop.h"

using namespace Pelmora;
using Player::tap;
using Player::tapAt;
using Player::wait;

namespace {

enum class Step { None, Open, Claim };
const QList<Step> AllSteps{Step::None, Step::Open, Step::Claim};

class GuidedTour : public TutorialManager<Step>
{
public:
    explicit GuidedTour(QQuickItem *parent) : TutorialManager(parent)
    {
        // The item is made with new and not by the QML engine, which would otherwise call
        // componentComplete, so the constructor has to do it.
        setSize(parent->size());
        componentComplete();
    }
    bool pointsAt(const QQuickItem *button) const { return currentStepButton == button; }

protected:
    QList<Step> Steps() const override { return AllSteps; }
};

class TutorialTest : public CoreScreen
{
protected:
    QQuickItem *makeButton(double y, int *taps, const char *kind = "GameButton { text: 'Go'; x: 300 }")
    {
        QQuickItem *button = make(QByteArray("import Game.Kit\n") + kind);
        button->setY(y);
        AddClickListener(button, button, [taps] { ++*taps; });
        return button;
    }
};

TEST_F(TutorialTest, GuideShowsTheWayAndHoldsNobody)
{
    int opened = 0, claimed = 0, strayed = 0;
    QQuickItem *open = makeButton(300, &opened);
    QQuickItem *elsewhere = makeButton(600, &strayed);
    auto *tour = new GuidedTour(scenes());
    const auto showsHand = [&] { return tour->childItems().first()->isVisible(); };
    tour->RegisterInteractionButton(Step::Open, open);
    wait(0.2);
    EXPECT_TRUE(tour->pointsAt(open));
    EXPECT_TRUE(showsHand());

    // The hand disappears as soon as its button can't be tapped, even while a popup stops the game's clock.
    const struct
    {
        const char *what;
        std::function<void()> begin, end;
    } cases[] = {
        {"hidden", [&] { open->setVisible(false); }, [&] { open->setVisible(true); }},
        {"disabled", [&] { open->setEnabled(false); }, [&] { open->setEnabled(true); }},
        {"covered", [&] { elsewhere->setY(300); }, [&] { elsewhere->setY(600); }},
    };
    // Each case takes the button out of reach, looks for the hand with the clock stopped, then
    // undoes the change. In the last one the other button, made later and so lying on top, moves
    // to the same height.
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        FrameLoop::instance().setTimeScale(0);
        each.begin();
        wait(0.2);
        EXPECT_FALSE(showsHand());
        FrameLoop::instance().setTimeScale(1);
        each.end();
        wait(0.3);
        EXPECT_TRUE(showsHand());
    }
    open->setY(400);
    wait(0.3);
    // The hand's place is in the tour's coordinates, so it is mapped into the button's before
    // asking whether it lies there.
    EXPECT_TRUE(open->contains(open->mapFromItem(tour, tour->childItems().first()->position()))) << "it follows";

    tap(elsewhere);
    EXPECT_EQ(strayed, 1);
    wait(1);
    EXPECT_FALSE(showsHand()) << "the player knows better";
    tap(open);
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(tour->stepsController->CurrentStep, Step::Claim);

    // A filling anchor would override the size and position given here, so it is cleared. The step
    // Claim has already begun, so the hand has to appear on registration.
    QQuickItem *claim = makeButton(900, &claimed, "PressArea { anchors.fill: null; width: 300; height: 120 }");
    tour->RegisterInteractionButton(Step::Claim, claim);
    wait(0.2);
    EXPECT_TRUE(showsHand());
    tap(claim);
    EXPECT_EQ(claimed, 1);
    EXPECT_FALSE(tour->isActive());
}

// Even if a clock is ticking next to the button.
TEST_F(TutorialTest, TheHandStaysWhereItPoints)
{
    int taps = 0;
    for (const int y : {100, 900, 1700}) {
        QQuickItem *button = makeButton(y, &taps);
        QQuickItem *clock = make("import Game.Kit\nGameText { text: '1:00'; x: 330 }");
        TutorialHandController hand(scenes());
        hand.PointAt(button);
        wait(0.3);
        const QQuickItem *shown = scenes()->findChild<QQuickItem *>("tutorialHand");
        ASSERT_TRUE(shown && shown->isVisible());
        const QPointF place = shown->position();
        for (int second = 0; second < 30; ++second) {
            // The text runs 0:0, 5:1, 10:2, 0:3, so its width keeps changing. The clock also keeps
            // away from the hand: if that stands more than 50 below the button's top, the clock
            // goes 60 above the top, otherwise 150 below it.
            clock->setProperty("text", QStringLiteral("%1:%2").arg(second % 3 * 5).arg(second));
            clock->setY(y + (place.y() > y + 50 ? -60 : 150));
            wait(0.13);
            ASSERT_TRUE(shown->isVisible());
            ASSERT_EQ(shown->position(), place);
        }
        destroyItem(clock);
        destroyItem(button);
        wait(0.1);
    }
}

// Notes the controller's calls in their order; the canvas is borrowed from the test.
struct Handler : ITutorialStepsHandler
{
    void RunStep() override { log << "run"; }
    void StepCompleted() override { log << "completed"; }
    void TutorialCompleted() override { log << "over"; }
    QQuickItem *GetCanvas() override { return canvas; }
    QQuickItem *canvas = nullptr;
    QStringList log;
};

TEST_F(TutorialTest, StepsGoOnByATapBesideTheButtons)
{
    int taps = 0;
    Handler handler;
    handler.canvas = scenes();
    QQuickItem *button = makeButton(300, &taps);
    TutorialStepsController<Step> steps(&handler, AllSteps);
    steps.NextStep();
    EXPECT_EQ(steps.CurrentStep, Step::Open);
    tapAt({10, 900});
    EXPECT_EQ(steps.CurrentStep, Step::Open) << "it does not wait for a tap yet";
    steps.waitTap = true;
    tap(button);
    EXPECT_EQ(steps.CurrentStep, Step::Open);
    tapAt({10, 900});
    EXPECT_EQ(steps.CurrentStep, Step::Claim);
    // waitTap is still set from the step before, so this tap ends the tour: StepCompleted and
    // TutorialCompleted follow without another RunStep, and waitTap is cleared.
    tapAt({10, 900});
    EXPECT_FALSE(steps.waitTap);
    EXPECT_EQ(handler.log, QStringList({"completed", "run", "completed", "run", "completed", "over"}));
}

TEST_F(TutorialTest, CommandCallsBackWhenItCanBeRead)
{
    QStringList log;
    // The box is 800 by 200 with its pivot in the middle of the lower edge, so x is 540 - 0.5 *
    // 800 = 140. The pivot counts upwards but item coordinates downwards, so y is 1000 - 200 =
    // 800.
    TutorialCommandController command(scenes(), {540, 1000}, {0.5, 0}, 800, 200);
    command.ShowCommand("Trace the word", [&] { log << "shown"; });
    EXPECT_TRUE(log.isEmpty());
    wait(0.4);
    QQuickItem *label = Player::findText(scenes(), "Trace the word");
    ASSERT_TRUE(label);
    EXPECT_EQ(label->parentItem()->position(), QPointF(140, 800)) << "its lower edge stands at the position";
    command.HideCommand([&] { log << "hidden"; });
    wait(0.4);
    EXPECT_EQ(log, QStringList({"shown", "hidden"}));
    EXPECT_FALSE(Player::findText(scenes(), "Trace the word"));
}

TEST_F(TutorialTest, HighlightShowsTheWayAndHoldsNobody)
{
    int back = 0, other = 0;
    QQuickItem *backButton = makeButton(300, &back);
    QQuickItem *otherButton = makeButton(900, &other);
    HighlightManager::HighlightElements({{backButton, true, true, false}}, false, "Tap");
    wait(0.3);
    EXPECT_NE(backButton->scale(), 1);
    EXPECT_TRUE(Player::findText(layer(Stage::Layer::Popups), "Tap"));
    EXPECT_TRUE(IsClickable(otherButton)) << "the back key looks through the highlight";
    tap(otherButton);
    wait(0.1);
    EXPECT_EQ(other, 1) << "with the very press that ends the highlight";
    EXPECT_FALSE(Player::findText(layer(Stage::Layer::Popups), "Tap"));
    HighlightManager::HighlightElements({{backButton, true, true, false}}, false, "Tap");
    wait(0.3);
    tap(backButton);
    EXPECT_EQ(back, 1);

    // Without the extra flags the button keeps its size. With true as the second argument, the
    // first tap elsewhere ends the highlight and goes no further; the next one arrives.
    HighlightManager::HighlightElements({{backButton}}, true, "Tap to continue");
    wait(0.1);
    EXPECT_EQ(backButton->scale(), 1);
    tap(otherButton);
    EXPECT_EQ(other, 1) << "it is out of reach";
    wait(0.1);
    tap(otherButton);
    EXPECT_EQ(other, 2);

    // The highlight does not own the button, so it has to cope with losing it and still let the
    // next tap through.
    HighlightManager::HighlightElements({{backButton}}, false, {});
    destroyItem(backButton); // as when its screen is destroyed
    wait(0.1);
    tap(otherButton);
    EXPECT_EQ(other, 3);
}

} // namespace
