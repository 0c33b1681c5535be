/*
 * Exercises the parts that popups are built from: sections with fields, layouts, drag handles, a
 * tab bar, height animations and gradients. make() compiles a snippet of QML, puts the result on
 * the popup layer of the fixture's Stage and returns it as the wanted C++ type. The tests then
 * call its methods directly and read back positions, colours or activity. TearDown() clears the
 * stage before the base fixture is taken down.
 */
#include "Engine/Stage.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Tools/Gradient.h"
#include "Modules/Tools/UI/RMLayoutBuilder.h"
#include "Modules/Tools/UI/TabSwitchBar.h"
#include "Modules/Tools/UI/UISection.h"
#include "Modules/Tools/UIDrag.h"
#include "Modules/Tools/ViewAnimation.h"

#include <QPainter>
#include <QQmlComponent>
#include <QQmlEngine>

using namespace Vantigo;

// Records the calls that it gets.
class NotingField : public UIField
{
    Q_OBJECT

public:
    // Notes whether the field knew its section by the time of the call.
    void CheckActivationField() override { calls.append(uiSection ? "check" : "check without a section"); }
    void InitalizeField() override { calls.append("initialize"); }
    void UpdateField() override { calls.append("update"); }
    QStringList calls;
};

namespace {

class ScreenKit : public ModulesFixture
{
protected:
    void TearDown() override
    {
        stage.clear();
        ModulesFixture::TearDown();
    }

    template<typename T>
    T *make(const QByteArray &qml)
    {
        // Must come before the component is compiled, since the snippets import Fields.
        qmlRegisterType<NotingField>("Fields", 1, 0, "NotingField");
        QQmlComponent component(stage.qmlEngine());
        component.setData("import QtQuick\nimport Fields\nimport Game.Modules\n" + qml, {});
        auto *item = qobject_cast<T *>(component.create());
        if (!item)
            throw std::runtime_error(component.errorString().toStdString());
        // The layer becomes both owner and visual parent: create() returns an object without an
        // owner, and without a parent item it wouldn't be part of the scene.
        item->setParent(stage.layer(Stage::Layer::Popups));
        item->setParentItem(stage.layer(Stage::Layer::Popups));
        return item;
    }

    Stage stage{{540, 1080}};
};

TEST_F(ScreenKit, ASectionKnowsItsFieldsAndTheOtherSubpopups)
{
    // The null fields are dropped, which leaves two of four. The entry "lost" has no popup and
    // doesn't appear in SubPopups.
    auto *popup = make<Popup>(R"(Popup {
        subPopups: [{id: "a", popup: a}, {id: "lost", popup: null}, {id: "b", popup: b}]
        Subpopup { id: a; UISection { fields: [null, one, null, two]; NotingField { id: one } NotingField { id: two } } }
        Subpopup { id: b; active: false }
    })");
    auto *section = popup->findChild<UISection *>();
    ASSERT_EQ(section->Fields.size(), 2);
    section->UpdateFields();
    for (UIField *field : section->Fields)
        EXPECT_EQ(static_cast<NotingField *>(field)->calls, QStringList({"check", "initialize", "update"}));
    // Fields are found by class name, and only the first match is hidden.
    section->HideField("NotingField");
    section->HideField("Unknown");
    EXPECT_FALSE(section->Fields[0]->isActive());
    EXPECT_TRUE(section->Fields[1]->isActive());

    const auto shown = [popup] {
        QString ids;
        for (const SubPopupData &each : popup->SubPopups)
            ids += each.PopupObject->isActive() ? each.PopupId : "-";
        return ids;
    };
    popup->Initialize();
    section->ShowSubpopup("b");
    EXPECT_EQ(shown(), "a-") << "the section belongs to nothing yet";
    section->Initialize(popup->GetPopup("a"));
    // The second argument keeps the section's own subpopup open beside b. Without it, as further
    // down, b takes the place of a.
    section->ShowSubpopup("b", true);
    EXPECT_EQ(shown(), "ab");
    section->ShowSubpopup("lost");
    EXPECT_EQ(shown(), "ab");
    section->ShowSubpopup("b");
    EXPECT_EQ(shown(), "-b");
    section->HideSubpopup("b");
    EXPECT_EQ(shown(), "--");
}

TEST_F(ScreenKit, LayoutsAreRebuiltBeforeTheNextPicture)
{
    const QByteArray qml =
        R"(Popup { Column { objectName: "outer"; Column { Item { objectName: "inner"; width: 9; height: 9 } } } })";
    auto *gone = make<Popup>(qml);
    auto *popup = make<Popup>(qml);
    for (Popup *each : {gone, popup})
        each->Initialize();
    // The rebuild has to cope with a popup that was initialized and then destroyed.
    gone->destroyNow();
    popup->findChild<QQuickItem *>("inner")->setHeight(70);
    const auto *outer = popup->findChild<QQuickItem *>("outer");
    // The change has to pass through the inner Column as well, and the old height stays until the
    // rebuild.
    ASSERT_EQ(outer->height(), 9);
    RMLayoutBuilder::RebuildLayout();
    EXPECT_EQ(outer->height(), 70);
}

TEST_F(ScreenKit, AHandleIsClickedOrDragged)
{
    auto *target = make<QQuickItem>("Item { id: it; x: 100; y: 100; UIDrag { target: it } }");
    auto *handle = target->findChild<UIDrag *>();
    QStringList told;
    connect(handle, &UIDrag::clicked, this, [&] { told.append("click"); });
    connect(handle, &UIDrag::finishedDragging, this, [&] { told.append("drag"); });
    handle->OnPointerDown({50, 50});
    handle->OnDrag({60, 50});
    handle->OnDrag({70, 45});
    handle->OnPointerUp();
    handle->OnPointerDown({70, 45});
    handle->OnPointerUp();
    EXPECT_EQ(told, QStringList({"drag", "click"}));
    // The pointer moved by (20, -5) in the window, which is (40, -10) on the canvas, added to
    // (100, 100).
    EXPECT_EQ(target->position(), QPointF(140, 90)) << "the window is half as large as the canvas";
}

TEST_F(ScreenKit, ATabBarLightsTheTabThatWasChosen)
{
    auto *bar = make<TabSwitchBar>(R"(TabSwitchBar {
        leftPos: left; rightPos: right; highLight: light; leftBtn: left; rightBtn: right
        Item { x: 30; y: 5; Item { id: light } }
        UIDrag { id: left; x: 10; objectName: "left" }
        UIDrag { id: right; x: 200; objectName: "right" }
    })");
    const auto choose = [bar](const char *tab) {
        auto *button = bar->findChild<UIDrag *>(tab);
        button->OnPointerDown({});
        button->OnPointerUp();
        return bar->property("highLight").value<QQuickItem *>()->position();
    };
    // The light's parent sits at (30, 5), so a button at (200, 0) gives (200 - 30, 0 - 5).
    EXPECT_EQ(choose("right"), QPointF(170, -5));
    EXPECT_EQ(choose("left"), QPointF(-20, -5));
}

TEST_F(ScreenKit, ANewHeightAnimationReplacesTheOldOne)
{
    auto *item = make<QQuickItem>("Item { width: 30; height: 100 }");
    int framesOfFirst = 0;
    ViewAnimation::AnimateRectHeight(item, 500, 1, [&] { ++framesOfFirst; });
    wait(0.5);
    // Halfway from 100 to 500. At 400 a second, the tolerance of 15 is less than 0.04 seconds of
    // movement.
    EXPECT_NEAR(item->height(), 300, 15);
    // Resets the counter, so that the 0 below proves that the first animation gave way to the
    // second.
    ASSERT_GT(std::exchange(framesOfFirst, 0), 5);
    ViewAnimation::AnimateRectHeight(item, 33.3, 0.2);
    wait(1);
    EXPECT_EQ(item->size(), QSizeF(30, 33.3));
    EXPECT_EQ(framesOfFirst, 0);
    EXPECT_FALSE(ViewAnimation::GetCurrentHeightAnimation(item).isRunning());

    ViewAnimation::AnimateRectHeight(item, 0, 1);
    // The wait at the end must pass without touching the deleted item.
    delete item; // while the animation is running
    ViewAnimation::AnimateRectHeight(this, 10, 1);
    EXPECT_FALSE(ViewAnimation::GetCurrentHeightAnimation(this).isRunning()) << "it has no height";
    wait(1);
}

TEST_F(ScreenKit, AGradientTintsMeshes)
{
    // Two quads, one below the other. The last vertex doesn't have the gradient's `color`.
    UIMesh mesh{{}, {0, 1, 3, 3, 1, 2, 4, 5, 7, 7, 5, 6}};
    // The quads cover the rows 0 to 1 and 1 to 2, so a gradient over the whole mesh is at its
    // middle where they meet.
    for (const QPointF place : {QPointF(0, 0), {1, 0}, {1, 1}, {0, 1}, {0, 1}, {1, 1}, {1, 2}, {0, 2}})
        mesh.vertices.append({place, Qt::white});
    mesh.vertices.last().color = QColor(102, 102, 102);
    // The red of vertex1 is 200 and fades to 0. Over the whole mesh, the rows 0, 1 and 2 give 200,
    // 100 and 0; in Local mode each quad starts anew. The last vertex stays at 102 unless
    // overwriteAllColor is set. Then its colour is multiplied: 102 / 255 is 0.4, so 200 becomes 80
    // and 100 becomes 40.
    const std::pair<const char *, QList<int>> cases[] = {
        {"", {200, 200, 100, 100, 100, 100, 0, 102}},
        {"gradientDir: VGGradient.DiagonalRightToLeft", {200, 200, 100, 100, 100, 100, 0, 102}},
        {"gradientDir: VGGradient.Horizontal; overwriteAllColor: true", {200, 0, 0, 200, 200, 0, 0, 80}},
        {"gradientMode: VGGradient.Local", {200, 200, 0, 0, 200, 200, 0, 102}},
        {"gradientMode: VGGradient.Local; gradientDir: VGGradient.DiagonalLeftToRight; overwriteAllColor: true",
         {200, 100, 0, 100, 200, 100, 0, 40}},
        {"enabled: false", {255, 255, 255, 255, 255, 255, 255, 102}},
    };
    for (const auto &[settings, reds] : cases) {
        UIMesh tinted = mesh;
        make<Gradient>(QByteArray("VGGradient { vertex1: '#C8C8C8'\n") + settings + '}')->ModifyMesh(tinted);
        QList<int> found;
        for (const UIMesh::Vertex &vertex : tinted.vertices)
            found.append(vertex.color.red());
        EXPECT_EQ(found, reds) << settings;
    }

    QImage picture(100, 100, QImage::Format_RGB32);
    QPainter painter(&picture);
    make<Gradient>("VGGradient { width: 100; height: 100 }")->paint(&painter);
    // The red falls from 255 towards 0 over 100 rows, so row 25 should be near 191.
    for (const int y : {0, 25, 99})
        EXPECT_NEAR(picture.pixelColor(y, y).red(), 255 - 2.55 * y, 6) << y;
}

} // namespace

#include "ScreenKitTest.moc"
