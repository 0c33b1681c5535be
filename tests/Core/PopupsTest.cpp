/*
 * Plays popups through time with keys, taps and the mouse wheel, and checks what is visible, what
 * is counted and what is freed. The fixture makes popups that are switched off, and each test
 * shows them when it needs them. The waits are chosen to fall between the steps of an animation,
 * so a changed duration can fail a test. Whether a popup is visible and who hears the back key are
 * static state, shared by all popups of the process.
 */
#include "Core/CoreScreen.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/MessageController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Popups/RewardPopup.h"
#include "Core/Popups/UIElements.h"
#include "Engine/FrameLoop.h"

#include <QWheelEvent>

using namespace Pelmora;
using Player::pressKey;
using Player::tap;
using Player::wait;

namespace {

class PopupsTest : public CoreScreen
{
protected:
    // The properties are inserted before the PopupFrame, so they must end with a semicolon.
    SimplePopup *makePopup(const QString &properties = {})
    {
        return make<SimplePopup>("import Game.Kit\n"
                                 "SimplePopup { anchors.fill: parent; active: false; frame: f; " +
                                 properties + " PopupFrame { id: f; title: 'Help'; Item { height: 200 } } }");
    }
    QQuickItem *closeButton(const SimplePopup *popup) const
    {
        return popup->property("frame").value<QQuickItem *>()->property("closeButton").value<QQuickItem *>();
    }
    // Measured in the scene, so it also changes when a parent moves. Larger values are further
    // down.
    static double top(const QQuickItem *item) { return item->mapToScene({0, 0}).y(); }
};

TEST_F(PopupsTest, SlidesInAndOut)
{
    SimplePopup *popup = makePopup();
    int hidden = 0;
    // The action runs at the end of the closing animation, but before the popup is switched off
    // and leaves the count.
    popup->HideAction = [&] {
        ++hidden;
        EXPECT_TRUE(popup->isActive());
        EXPECT_TRUE(BasePopup::IsAnyPopupVisible());
    };
    popup->setActive(true); // a SimplePopup shows itself when it is switched on
    EXPECT_TRUE(BasePopup::IsAnyPopupVisible());
    // At 0.15 s only the backdrop is fading in. At 0.25 s the panel is visible but still in the
    // lower half, and by 0.65 s it rests with its top in the upper half.
    wait(0.15);
    EXPECT_GT(popup->backdrop->opacity(), 0.3);
    EXPECT_FALSE(popup->content->isVisible());
    wait(0.1);
    EXPECT_TRUE(popup->content->isVisible());
    EXPECT_GT(top(popup->content), stage->window()->height() / 2);
    wait(0.4);
    const double restingPlace = top(popup->content);
    EXPECT_LT(restingPlace, stage->window()->height() / 2);

    popup->Hide();
    // On the way out the panel leads: after 0.38 s it is over 300 lower while the backdrop is
    // still opaque. The action has not run at 0.53 s but has at 0.63 s.
    wait(0.38);
    EXPECT_GT(top(popup->content), restingPlace + 300);
    EXPECT_EQ(popup->backdrop->opacity(), 1);
    wait(0.15);
    EXPECT_EQ(hidden, 0);
    wait(0.1);
    EXPECT_EQ(hidden, 1);
    EXPECT_FALSE(popup->isActive());
    EXPECT_FALSE(BasePopup::IsAnyPopupVisible());
}

TEST_F(PopupsTest, ClosesByButtonAndBackKey)
{
    SimplePopup *popup = makePopup();
    popup->Show();
    wait(1);
    tap(closeButton(popup));
    wait(1);
    EXPECT_FALSE(popup->isActive());

    popup->Show();
    wait(1);
    pressKey(Qt::Key_Back);
    pressKey(Qt::Key_Back); // while it is already closing
    wait(1);
    EXPECT_FALSE(popup->isActive());
}

TEST_F(PopupsTest, StaysVisibleWhileAnotherIsOpen)
{
    SimplePopup *below = makePopup();
    SimplePopup *above = makePopup();
    below->Show();
    above->Show();
    wait(1);
    above->Hide();
    wait(1);
    EXPECT_TRUE(BasePopup::IsAnyPopupVisible());
    // Switching a popup off directly must take it out of the count too, or the game would believe
    // that one is still open.
    below->setActive(false); // without the closing animation
    EXPECT_FALSE(BasePopup::IsAnyPopupVisible());
}

TEST_F(PopupsTest, OnlyTheTopOneShowsItsPanel)
{
    QQuickItem *scene = make("Item { anchors.fill: parent }");
    SimplePopup *below = makePopup();
    // Only the visual parent changes. The popup below then lies in a scene of its own, so hiding
    // its panel has to work across different parents.
    below->setParentItem(scene);
    below->Show();
    wait(1);
    SimplePopup *above = makePopup();
    auto *layer =
        make<PopUpLayer>("import Game.Kit\nPopUpLayer { anchors.fill: parent; active: false; PopupFrame {} }");
    // Popups and popup layers must both hide the panel below and give it back when they are
    // switched off. The casts give the list one element type.
    for (View *other : {static_cast<View *>(above), static_cast<View *>(layer)}) {
        EXPECT_EQ(below->content->opacity(), 1);
        other->setActive(true);
        wait(1);
        EXPECT_EQ(below->content->opacity(), 0);
        other->setActive(false);
        wait(1);
    }
    EXPECT_EQ(below->content->opacity(), 1);
    // The layer was opened after this popup had been switched off, and must not leave its panel
    // hidden.
    EXPECT_EQ(above->content->opacity(), 1);
}

TEST_F(PopupsTest, TheMouseWheelScrollsOnlyWhatIsOnTop)
{
    const QQuickItem *page = make("Flickable { anchors.fill: parent; contentHeight: 9000 }");
    const auto turnWheel = [this] {
        const QPointF middle = QRectF({}, stage->window()->size()).center();
        // One notch is 120 in Qt's units, and a negative value scrolls down.
        QWheelEvent notch(middle, stage->window()->mapToGlobal(middle), {}, {0, -120}, Qt::NoButton, Qt::NoModifier,
                          Qt::NoScrollPhase, false);
        // The time comes from the frame loop in milliseconds, so that it agrees with the waits.
        // Adding 1 keeps it from being zero.
        notch.setTimestamp(quint64(Engine::FrameLoop::instance().realTime() * 1e3) + 1);
        QCoreApplication::sendEvent(stage->window(), &notch);
        wait(1);
    };
    turnWheel();
    const double scrolled = page->property("contentY").toDouble();
    EXPECT_NEAR(scrolled, 250, 50) << "an eighth of the screen";

    // A vertical wheel must also move a horizontal list. A mirrored list scrolls towards negative
    // contentX, so moving from 0 to -250 is turned into 250 before the comparison.
    for (const bool isArabic : {false, true}) {
        QQuickItem *row = make("ListView { anchors.fill: parent; orientation: ListView.Horizontal; model: 9; "
                               "LayoutMirroring.enabled: " +
                               QString(isArabic ? "true" : "false") + "; delegate: Item { width: 300; height: 90 } }");
        const double start = row->property("contentX").toDouble();
        turnWheel();
        EXPECT_GT((row->property("contentX").toDouble() - start) * (isArabic ? -1 : 1), 200) << isArabic;
        delete row;
    }

    // The inner Flickable has nothing to scroll, but the wheel must still not get through to the
    // page. The last line checks this together with the popup.
    const QQuickItem *cover = make("MouseArea { anchors.fill: parent; Flickable { anchors.fill: parent } }");
    turnWheel();
    delete cover;
    makePopup()->Show();
    wait(1);
    turnWheel();
    EXPECT_EQ(page->property("contentY").toDouble(), scrolled);
}

TEST_F(PopupsTest, BackKeyClosesOneAtATime)
{
    SimplePopup *below = makePopup();
    SimplePopup *above = makePopup();
    below->Show();
    above->Show();
    wait(1);
    pressKey(Qt::Key_Back);
    wait(1);
    EXPECT_TRUE(below->IsShown());
    EXPECT_FALSE(above->IsShown());
    pressKey(Qt::Key_Back);
    // No wait comes before this check: IsShown() is false as soon as the closing begins, while
    // isActive() stays true until the panel is gone.
    EXPECT_FALSE(below->IsShown());
}

TEST_F(PopupsTest, CanBeShownAgainOnItsWayOut)
{
    // The pointer becomes null when the popup is deleted, which tells destroyed from merely
    // switched off.
    const QPointer<SimplePopup> popup = makePopup();
    popup->Show();
    wait(1);
    popup->HideAndDestroy();
    wait(0.2);
    // Showing it during the way out must also cancel the destruction. Two seconds are longer than
    // closing takes, so a destruction still pending would be noticed.
    popup->Show();
    wait(2);
    ASSERT_TRUE(popup);
    EXPECT_TRUE(popup->isActive());
    popup->HideAndDestroy();
    wait(1);
    EXPECT_FALSE(popup);
}

TEST_F(PopupsTest, RewardRunsItsCallbackOnceHoweverItIsClosed)
{
    auto *popup = createView<RewardPopup>("Core/RewardPopup", layer(Stage::Layer::Popups));
    int called = 0;
    popup->Show("THEME", {}, "Forest", [&] { ++called; });
    wait(1);
    pressKey(Qt::Key_Back);
    wait(1);
    EXPECT_EQ(called, 1);
    // The second callback adds 10, so the sum tells the mistakes apart: 11 is right, 12 would mean
    // that the first callback ran again, and 21 that the double tap counted twice.
    popup->Show("THEME", {}, "Sea", [&] { called += 10; });
    wait(1);
    QQuickItem *button = popup->property("continueButton").value<QQuickItem *>();
    tap(button);
    tap(button);
    wait(1);
    EXPECT_EQ(called, 11);
}

TEST_F(PopupsTest, LayerCountsALittleLongerThanItIsOn)
{
    auto *popupLayer = make<PopUpLayer>("PopUpLayer {}");
    EXPECT_TRUE(PopUpLayer::IsAnyPopupVisible());
    popupLayer->setActive(false);
    // After it is switched off, a layer still counts at 0.25 s and no longer at 0.35 s. A
    // destroyed one is out of the count within 0.05 s.
    wait(0.25);
    EXPECT_TRUE(PopUpLayer::IsAnyPopupVisible());
    wait(0.1);
    EXPECT_FALSE(PopUpLayer::IsAnyPopupVisible());
    popupLayer->setActive(true);
    popupLayer->destroy();
    wait(0.05);
    EXPECT_FALSE(PopUpLayer::IsAnyPopupVisible());
}

TEST_F(PopupsTest, MessageComesAndGoes)
{
    auto *message = make<MessageController>("FadingMessage { active: false; text: 'No such word' }");
    message->ShowMessage();
    // The message is opaque at 0.7 s and at 1.5 s, and has switched itself off by 2.3 s.
    wait(0.7);
    EXPECT_EQ(message->opacity(), 1);
    wait(0.8);
    EXPECT_EQ(message->opacity(), 1);
    wait(0.8);
    EXPECT_FALSE(message->isActive());
}

TEST_F(PopupsTest, ElementsAreFreedWhenNobodyUsesThem)
{
    UIElements elements;
    const QPointer<QQuickItem> first = elements.GetObjById("reward", "Core/RewardPopup");
    const QPointer<QQuickItem> other = elements.GetObjById("lives", "Core/UnlimitedLivesPopup");
    ASSERT_TRUE(first && other);
    EXPECT_EQ(elements.GetObjById("reward", "Core/RewardPopup"), first);
    // Asking again returns the same object and brings it in front of the one that was made later.
    EXPECT_GT(Player::siblingIndex(first), Player::siblingIndex(other));
    wait(60);
    EXPECT_TRUE(first) << "a popup in use must stay";

    qobject_cast<View *>(first.data())->setActive(false);
    // Counted from switching off, the popup is still there after 26 s, because it was asked for at
    // 13 s. It goes between 13 and 17 s after that request. The other popup is still on and stays.
    wait(13);
    EXPECT_EQ(elements.GetObjById("reward", "Core/RewardPopup"), first) << "asking for it starts the time anew";
    wait(13);
    EXPECT_TRUE(first);
    wait(4);
    EXPECT_FALSE(first);
    EXPECT_TRUE(other);
    // After it was freed, asking makes a new one.
    EXPECT_TRUE(elements.GetObjById("reward", "Core/RewardPopup"));
}

// Subscribes to the back key and writes its name into a log that must outlive it. Two handlers
// make trouble on purpose: one throws, the other removes a subscriber while the event is being
// delivered.
class Listener : public QObject
{
public:
    Listener(QStringList &log, QString name) : m_log(log), m_name(std::move(name)) {}
    void note() { m_log << m_name; }
    void fail() { throw std::runtime_error("a broken screen"); }
    void removeOther() { AndroidNativeInput::BackButtonPressed.remove(other, &Listener::note); }
    Listener *other = nullptr;

private:
    QStringList &m_log;
    QString m_name;
};

TEST_F(PopupsTest, BackKeyReachesEverySubscriberInOrder)
{
    BackButtonEvent &event = AndroidNativeInput::BackButtonPressed;
    QStringList log;
    Listener first(log, "first"), second(log, "second"), last(log, "last");
    auto dead = std::make_unique<Listener>(log, "dead");
    event.add(&first, &Listener::note);
    // An exception in one handler must not keep the key from those after it.
    event.add(&first, &Listener::fail);
    event.add(&second, &Listener::note);
    // Subscribing twice means being called twice.
    event.add(&second, &Listener::note);
    event.add(dead.get(), &Listener::note);
    // The subscriber is deleted without unsubscribing, and the event must skip it.
    dead.reset();
    event.add(&last, &Listener::note);
    pressKey(Qt::Key_Back);
    EXPECT_EQ(log, QStringList({"first", "second", "second", "last"}));

    log.clear();
    // Takes away one of the two entries, so "second" is heard once more.
    event.remove(&second, &Listener::note);
    event.remove(&first, &Listener::note);
    first.other = &last;
    // The last listener is added again behind removeOther. It is then still waiting for its turn
    // when it is removed.
    event.remove(&last, &Listener::note);
    event.add(&first, &Listener::removeOther);
    event.add(&last, &Listener::note);
    pressKey(Qt::Key_Back);
    EXPECT_EQ(log, QStringList({"second"})) << "whoever was removed by a handler before it is not called";
}

TEST_F(PopupsTest, KnowsWhatAPopupCovers)
{
    QQuickItem *button = make("import Game.Kit\nGameButton { x: 300; y: 800; text: 'Play' }");
    EXPECT_TRUE(IsClickable(button));
    QQuickItem *overlay = make("MouseArea { anchors.fill: parent; objectName: 'HighlightCanvas' }");
    // An overlay with this name is looked through. Under another name the same item covers the
    // button.
    EXPECT_TRUE(IsClickable(button));
    overlay->setObjectName("Popup");
    EXPECT_FALSE(IsClickable(button));
    overlay->setVisible(false);
    // Nothing covers the button now, but a hidden button can't be clicked either.
    button->setVisible(false);
    EXPECT_FALSE(IsClickable(button));
}

} // namespace
