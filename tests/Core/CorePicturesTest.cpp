/*
 * Renders popups, the loading screen, and widgets with tutorial overlays, and takes pictures whose
 * names combine the part and the language. Each test runs once per Look: SetUp opens a stage of
 * that language and size, then the test builds its parts, waits until they have moved into view,
 * and takes the picture. The assertions only cover creation, so a wrong layout still passes and
 * has to be seen by a person. State that is static, such as the player level of the top bar and
 * the highlight, is put back by the test that sets it.
 */
#include "Core/CoreScreen.h"

#include "Core/Popups/DIPManager.h"
#include "Core/Popups/EndCelebrationPanel.h"
#include "Core/Popups/RewardInfoBubble.h"
#include "Core/Popups/RewardPopup.h"
#include "Core/Popups/UnlimitedLivesPopup.h"
#include "Core/Transitions/LoadingScreen.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Tutorial/HighlightManager.h"
#include "Core/Tutorial/TutorialCommandController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Core/Widgets/AnimatedToggle.h"
#include "Core/Widgets/MainMenuButton.h"
#include "Core/Widgets/TopBar.h"

using namespace Pelmora;
using Player::photograph;
using Player::wait;

namespace {

struct Look
{
    QString languageId;
    QSize size;
};

// GoogleTest finds this by argument-dependent lookup, so it must stay in the namespace of Look.
// Failures then show "EN" instead of raw bytes.
void PrintTo(const Look &look, std::ostream *stream)
{
    *stream << look.languageId.toStdString();
}

// Takes a picture of each part in each look, for people to check. Fails if a part can't be created.
class CorePictures : public CoreScreen, public testing::WithParamInterface<Look>
{
protected:
    void SetUp() override { openStage(GetParam().languageId, GetParam().size); }
    // Gives names such as core-reward-EN. The size is not in the name, so two looks need different
    // languages.
    void takePicture(const QString &name) { photograph(QStringLiteral("core-%1-%2").arg(name, GetParam().languageId)); }
};

TEST_P(CorePictures, Popups)
{
    // The page goes to the Scenes layer, so the popups on their own layer are seen over it.
    make("import Game.Kit\nPage { title: 'Tessaly' }");
    QQuickItem *popups = layer(Stage::Layer::Popups);
    auto *reward = createView<RewardPopup>("Core/RewardPopup", popups);
    ASSERT_TRUE(reward);
    reward->Show("PLAYER_TITLE", {}, text("player_level").replace("%level%", "12"));
    wait(1);
    takePicture("reward");
    // Without this, the next popup would be photographed on top of this one.
    reward->destroyNow();

    auto *lives = createView<UnlimitedLivesPopup>("Core/UnlimitedLivesPopup", popups);
    ASSERT_TRUE(lives);
    wait(1);
    takePicture("lives");
    lives->destroyNow();

    auto *cheer = createView<EndCelebrationPanel>("Core/EndCelebrationPanel", popups);
    ASSERT_TRUE(cheer);
    cheer->Open();
    wait(1);
    takePicture("celebration");
}

TEST_P(CorePictures, LoadingScreen)
{
    auto *loading = createView<LoadingScreen>("Core/LoadingScreen", layer(Stage::Layer::Loading));
    ASSERT_TRUE(loading);
    loading->SetLoadingBarValue(0.65);
    loading->ShowDataConversionMessage();
    wait(0.6);
    takePicture("loading");
    // TearDown only searches the Popups and Scenes layers for views, so one on the Loading layer
    // is destroyed here.
    loading->destroyNow();
}

TEST_P(CorePictures, WidgetsAndTutorial)
{
    TopBar::PlayerLevel = [] { return 7; };
    // An id is unknown outside its QML component. The aliases make the parts readable as
    // properties of the page, which is how part() finds them.
    QQuickItem *page = make(R"(import Game.Kit
        Page {
            header: false
            property alias bar: bar
            property alias endBar: endBar
            property alias clock: clock
            property alias bubble: bubble
            property alias menuButton: menuButton
            property alias toggle: toggle
            Column {
                width: parent.width
                spacing: 40
                GameTopBar { id: bar; title: "25 DEC 2026" }
                GameTopBar { id: endBar }
                Row {
                    x: 60
                    spacing: 60
                    MenuButton { id: menuButton; iconName: "UI/gift"; text: Texts.tr("reward") }
                    KnobSwitch { id: toggle }
                    Countdown { id: clock; height: 120; width: 260 }
                }
            }
            RewardBubble { id: bubble; x: 640; y: 900; active: false }
        })");
    ASSERT_TRUE(page);
    const auto part = [&](const char *name) { return page->property(name).value<QQuickItem *>(); };
    qobject_cast<TopBar *>(part("bar"))->SetTitleLabelActive();
    qobject_cast<TopBar *>(part("endBar"))->EnablePlayerLabel(true);
    qobject_cast<AnimatedToggle *>(part("toggle"))->SetState(true, true);
    // Half minutes give a time with seconds in it, 42:30. The button below gets more than a day.
    qobject_cast<CountdownIndicator *>(part("clock"))->SetTimeSpan(TimeSpan::fromMinutes(42.5));
    auto *menuButton = qobject_cast<MainMenuButton *>(part("menuButton"));
    menuButton->notification->setVisible(true);
    menuButton->countdownIndicator->SetTimeSpan(TimeSpan::fromHours(30));
    qobject_cast<RewardInfoBubble *>(part("bubble"))->ShowInfo({"GEM", "HINT_REVEAL_LETTER"}, {150, 2});

    takePicture("widgets"); // the first picture also updates the layout

    // The command and the hand live until the test ends, so they are also in the highlight
    // picture. They go before TearDown closes the stage.
    TutorialCommandController command(page, {540, 1500}, {0.5, 0}, 1000, 230);
    command.EnableTapToContinue(true);
    command.ShowCommand(text("unlimited_lives_message"));
    TutorialHandController hand(page);
    hand.PlayClickRequest(menuButton);
    wait(1);
    takePicture("widgets");

    HighlightManager::HighlightElements({{menuButton, false, true}}, true, text("tap_to_continue"));
    DIPManager::ShowPopup(text("celebration_message"), {760, 120})->SetPosition({540, 1200});
    wait(1);
    takePicture("highlight");
    HighlightManager::ForceDisableHighlight();
    TopBar::PlayerLevel = {};
}

// Three tests in four looks make twelve runs. Both sizes have the same width, and Arabic shows the
// layout for a script written from right to left.
INSTANTIATE_TEST_SUITE_P(Looks, CorePictures,
                         testing::Values(Look{"EN", {1080, 1920}}, Look{"DE", {1080, 2400}}, Look{"AR", {1080, 1920}},
                                         Look{"KO", {1080, 2400}}));

} // namespace
