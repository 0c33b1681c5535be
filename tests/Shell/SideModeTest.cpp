#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/SideMode/GameModeButtons.h"
#include "Shell/SideMode/GameModeContext.h"
#include "Shell/SideMode/GameModeTitleLoader.h"
#include "ShellFixture.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Pelmora;

namespace {

class Contest : public GameModeContext
{
public:
    using GameModeContext::GameModeContext;
    bool IsEventGame() const override { return isEvent; }
    bool CanChangeEvent() const override { return false; }
    void Setup() override { Configuration.title = "Contest"; }
    bool isEvent = true;
};

class SideMode : public ShellFixture
{
protected:
    ~SideMode() override
    {
        startTask(this, Scenes::instance().unloadAllButFirst());
        wait(1);
        if (!Scenes::instance().loaded().empty())
            startTask(this, Scenes::instance().unload(Scenes::instance().loaded().front()));
        wait(1);
    }
    QQuickItem *make(const QByteArray &qml)
    {
        QQmlComponent component(stage.qmlEngine());
        component.setData("import QtQuick\nimport Game.Kit\nimport Game.Shell\n" + qml, {});
        auto *item = qobject_cast<QQuickItem *>(component.create());
        EXPECT_TRUE(item) << component.errorString().toStdString();
        item->setParentItem(stage.layer(Stage::Layer::Popups));
        wait(0.1);
        return item;
    }

    Stage stage{QSize(540, 960)};
    GameManager game;
    ChronoManager clock;
};

const QByteArray Titles = R"(Item {
    Text { id: title; objectName: "title"; text: "-" }
    Text { id: subTitle; objectName: "subTitle"; visible: false }
    GameModeTitleLoader { titleText: title; subTitleText: subTitle }
})";

} // namespace

TEST_F(SideMode, ButtonsLeadInAndOut)
{
    for (const char *scene : {"Boot", "MainMenuScene", "Contest"})
        Scenes::instance().registerScene(scene, "Kit/SafeArea");
    resultOf(Scenes::instance().load("Boot"), 1);
    const std::unique_ptr<QQuickItem> buttons(make(R"(Item {
        GameButton { id: play; objectName: "play" }
        GameButton { id: leave; objectName: "leave" }
        GameModeLoadButton { button: play; gameScene: "Contest" }
        GameModeExitButton { button: leave }
    })"));
    const auto click = [&](const char *name) {
        QMetaObject::invokeMethod(buttons->findChild<QQuickItem *>(name), "clicked");
        wait(3);
    };
    click("play");
    EXPECT_TRUE(Scenes::instance().isLoaded("Contest"));
    click("leave");
    EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene"));
}

TEST_F(SideMode, TitleSaysHowLongAnEventLasts)
{
    clock.StartClock(DateTime(2026, 3, 10));
    const auto textOf = [](const std::unique_ptr<QQuickItem> &titles, const char *name) {
        const auto *item = titles->findChild<QQuickItem *>(name);
        return item->isVisible() ? item->property("text").toString() : QString();
    };
    {
        const std::unique_ptr<QQuickItem> titles(make(Titles));
        EXPECT_EQ(textOf(titles, "title"), "-") << "no side mode is there";
    }
    auto *contest = new Contest(stage.layer(Stage::Layer::Popups));
    contest->Setup();
    contest->EndTimestamp = DateTime(2026, 3, 10, 2, 0, 30);
    {
        const std::unique_ptr<QQuickItem> titles(make(Titles));
        EXPECT_EQ(textOf(titles, "title"), "Contest");
        EXPECT_EQ(textOf(titles, "subTitle"), "2h 0m left");
        wait(60);
        EXPECT_EQ(textOf(titles, "subTitle"), "1h 59m left");
    }
    contest->isEvent = false;
    const std::unique_ptr<QQuickItem> titles(make(Titles));
    EXPECT_EQ(textOf(titles, "title"), "Contest");
    EXPECT_EQ(textOf(titles, "subTitle"), "");
    delete contest;
}
