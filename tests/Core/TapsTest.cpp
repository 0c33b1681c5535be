/*
 * Taps buttons at exact moments and counts which taps become clicks. A harmless button takes every
 * tap, while any other ignores taps that come before its owner can have seen it or its price. The
 * tests vary the pace, what covered the button before, and where the finger was last. They wait
 * between rounds, because an earlier tap can influence whether the next one counts.
 */
#include "Core/CoreScreen.h"
#include "Support/Touch.h"

using Player::tapAt;
using Player::wait;

namespace {

// Two buttons, and a cover that hides them like a popup. Each counts its clicks.
class Taps : public CoreScreen
{
protected:
    // A button is not harmless unless the properties say so. They come last in the QML and may add
    // bindings.
    QQuickItem *makeButton(const char *properties, int y = 400)
    {
        return make(QStringLiteral("import Game.Kit\nGameButton { property int clicks; x: 200; y: %1; text: 'Go'; "
                                   "onClicked: ++clicks; %2 }")
                        .arg(y)
                        .arg(QLatin1String(properties)));
    }
    // Takes the taps meant for whatever was made before it, since later items lie on top.
    QQuickItem *makeCover() { return make("MouseArea { width: 1080; height: 1920 }"); }

    static int clicksOf(const QQuickItem *button) { return button->property("clicks").toInt(); }
    static QPointF middleOf(const QQuickItem *item)
    {
        return item->mapToScene({item->width() / 2, item->height() / 2});
    }
    // The pace runs from the start of one tap to the start of the next, so it must be at least
    // 0.1: a pace of 0.25 leaves a wait of 0.15.
    static void tapOn(const QQuickItem *button, int times, double pace)
    {
        for (int taps = 0; taps < times; ++taps) {
            tapAt(middleOf(button)); // takes 0.1 seconds
            wait(pace - 0.1);
        }
    }
};

// Seconds between taps, all shorter than the 0.45 that the tests below accept as a pause for
// looking.
constexpr double Drumming[] = {0.15, 0.2, 0.25, 0.3, 0.35};

} // namespace

TEST_F(Taps, WhatCostsNothingTakesEveryTapAtOnce)
{
    for (const double pace : Drumming) {
        QQuickItem *button = makeButton("harmless: true");
        tapOn(button, 20, pace);
        EXPECT_EQ(clicksOf(button), 20) << pace;
        Engine::destroyItem(button);
        wait(1);
    }
}

TEST_F(Taps, DrummingBuysNothing)
{
    for (const double pace : Drumming) {
        for (int taps = 3; taps <= 20; ++taps) {
            // Part of the series may hit the cover first: of 7 taps, none, 1 or 3, and the button
            // gets the rest.
            for (const int tapsOnCover : {0, 1, taps / 2}) {
                QQuickItem *button = makeButton("");
                QQuickItem *cover = makeCover();
                wait(2);
                tapOn(cover, tapsOnCover, pace); // for example on a "Collect" button
                Engine::destroyItem(cover);
                // With taps on the cover, the wait after the last one has already passed before
                // the cover goes.
                if (tapsOnCover == 0)
                    wait(0.1);
                tapOn(button, taps - tapsOnCover, pace);
                // Even 20 taps over 7 seconds must not click, so each tap has to put off the
                // moment from which one counts.
                EXPECT_EQ(clicksOf(button), 0) << taps << " taps every " << pace << " s, " << tapsOnCover << " before";
                Engine::destroyItem(button);
                wait(1);
            }
        }
    }
}

TEST_F(Taps, WhoLooksBetweenTapsIsHeardAtTheSecondTry)
{
    for (double sinceTap = 0.1; sinceTap < 0.45; sinceTap += 0.03) { // seconds from the tap until the button appears
        QQuickItem *button = makeButton("");
        QQuickItem *cover = makeCover();
        wait(2);
        tapAt(middleOf(button));
        wait(sinceTap - 0.1);
        Engine::destroyItem(cover);
        // The next tap starts 0.45 s after the first, whenever the button appeared. If that was at
        // 0.4 s, it has been visible for only 0.05 s. One of the two taps must count, but not
        // both.
        wait(0.45 - sinceTap);
        tapOn(button, 2, 0.45);
        EXPECT_EQ(clicksOf(button), 1) << sinceTap;
        Engine::destroyItem(button);
        wait(1);
    }
}

TEST_F(Taps, ANewPriceIsSeenFirst)
{
    // The binding makes the button harmless only while it has no price.
    QQuickItem *button = makeButton("harmless: priceText === ''");
    wait(2);
    tapAt(middleOf(button));
    EXPECT_EQ(clicksOf(button), 1) << "it was free";
    for (const char *price : {"50", "100"}) {
        button->setProperty("priceText", price);
        wait(0.4);
        tapAt(middleOf(button));
        // Comparing with a QByteArray compares the text, not the pointers. A tap 0.4 s after the
        // change is ignored and the one 0.5 s later counts, so the clicks go from 1 to 2 for "50"
        // and from 2 to 3 for "100".
        EXPECT_EQ(clicksOf(button), price == QByteArray("50") ? 1 : 2) << "it has only just changed";
        wait(0.4);
        tapAt(middleOf(button));
        EXPECT_EQ(clicksOf(button), price == QByteArray("50") ? 2 : 3);
        wait(1);
    }
}

// The button was free, and the finger taps on.
TEST_F(Taps, APriceInGemsIsPaidAtTheSecondTryAfterAFreeUse)
{
    QQuickItem *button = makeButton("priceIcon: 'GameResources/GEM'");
    for (const double pace : {0.7, 1.5, 2.4, 3.5}) {
        button->setProperty("priceText", "");
        wait(4);
        const int before = clicksOf(button);
        tapAt(middleOf(button));
        wait(0.1);
        button->setProperty("priceText", "100");
        // The free tap began 0.2 s ago, so the next one starts exactly one pace after it.
        wait(pace - 0.2);
        tapAt(middleOf(button));
        // Up to 2.4 s after the free use, the first tap on the price is ignored and the second
        // pays. After 3.5 s the first one pays.
        EXPECT_EQ(clicksOf(button) - before, pace < 3 ? 1 : 2) << pace;
        wait(pace - 0.1);
        tapAt(middleOf(button));
        EXPECT_EQ(clicksOf(button) - before, pace < 3 ? 2 : 3) << pace;
    }
}

TEST_F(Taps, StoppingAListIsNoPress)
{
    const QQuickItem *list = make("import Game.Kit\n"
                                  "Flickable { id: list; property int clicks; width: 1080; height: 1600\n"
                                  "contentHeight: 9000; Column { Repeater { model: 150; delegate: Item { width: 1000\n"
                                  "height: 60; PressArea { onClicked: ++list.clicks } } } } }");
    wait(1);
    Player::drag({250, 600}, {250, 200}, 0.12);
    wait(0.3);
    // The list must still be moving, or the tap would be an ordinary press.
    ASSERT_TRUE(list->property("flicking").toBool());
    tapAt({250, 300});
    EXPECT_EQ(clicksOf(list), 0);
    wait(1);
    tapAt({250, 335}); // the button next to it
    EXPECT_EQ(clicksOf(list), 1);
}

TEST_F(Taps, AListScrollsToAPriceBeforeItIsPaid)
{
    // The button reaches from 420 to 720 in a list 600 high. Its own middle, 570, is in view, so
    // the first tap counts. The middle of the tag, 420 + 220 + 30 = 670, is not, so the first tap
    // only scrolls and the second pays.
    for (const char *price : {"button", "tag"}) {
        QQuickItem *list =
            make("import Game.Kit\n"
                 "Flickable { width: 1080; height: 600; contentHeight: 1400; clip: true\n"
                 "PressArea { id: button; property int clicks; anchors.fill: undefined\n"
                 "y: 420; width: 600; height: 300; price: " +
                 QString(price) + "; onClicked: ++clicks; Item { id: tag; y: 220; width: 600; height: 60 } } }");
        const QQuickItem *button = list->property("contentItem").value<QQuickItem *>()->childItems().first();
        const auto *seen = button->property("price").value<QQuickItem *>();
        wait(1);
        // This spot, at 440, is in view in both cases.
        tapAt(button->mapToScene({300, 20}));
        EXPECT_EQ(clicksOf(button), seen == button) << price;
        wait(1);
        EXPECT_LE(list->mapFromScene(middleOf(seen)).y(), list->height());
        tapAt(middleOf(button));
        EXPECT_EQ(clicksOf(button), seen == button ? 2 : 1) << price;
        Engine::destroyItem(list);
        wait(3);
    }
}

TEST_F(Taps, ACoveredPriceIsPaidAtTheSecondTry)
{
    const QQuickItem *button = makeButton("");
    const QPointF top = button->mapToScene({button->width() / 2, 20});
    // The bar begins 50 below the top of the button, so a tap at 20 still reaches it.
    QQuickItem *bar = make("MouseArea { y: 450; width: 1080; height: 300 }");
    wait(1);
    // The first tap on the partly covered button is ignored, the second counts.
    for (const int clicks : {0, 1}) {
        tapAt(top);
        EXPECT_EQ(clicksOf(button), clicks);
        wait(1);
    }
    Engine::destroyItem(bar);
    wait(0.1);
    tapAt(middleOf(button));
    EXPECT_EQ(clicksOf(button), 1) << "its price was covered until now";
}

// The thumb sways, and its owner looks only half.
TEST_F(Taps, WhatComesUpUnderATappingThumbIsPressedTwice)
{
    for (const double pace : {0.7, 1.2, 2.4}) {
        // A tap 40 to the side must still be taken for the same thumb.
        for (const double sway : {0, 40}) {
            const QQuickItem *there = makeButton("", 700);
            QQuickItem *button = makeButton("");
            QQuickItem *cover = makeCover();
            wait(2);
            tapAt(middleOf(button) + QPointF(sway, 0));
            Engine::destroyItem(cover);
            wait(pace);
            tapAt(middleOf(button));
            EXPECT_EQ(clicksOf(button), 0) << pace << " s, " << sway;
            wait(pace);
            tapAt(middleOf(button));
            EXPECT_EQ(clicksOf(button), 1) << pace << " s, " << sway;
            wait(pace);
            // This button came into view at the same moment, but no tap was near it, so its first
            // one counts.
            tapAt(middleOf(there));
            EXPECT_EQ(clicksOf(there), 1) << "the finger was elsewhere";
            Engine::destroyItem(button);
            wait(3);
        }
    }
}

// Guards against too much caution: the neighbour ends at 520 and the button starts at 530, so all
// taps are close together. As the button has long been visible, a tap beside it, or on it while it
// is disabled, must not cost the next one.
TEST_F(Taps, AButtonThatWasThereIsPressedAtOnce)
{
    const QQuickItem *neighbour = makeButton("harmless: true; height: 120");
    QQuickItem *button = makeButton("height: 120", 530);
    wait(3);
    tapAt(middleOf(neighbour));
    wait(0.5);
    tapAt(middleOf(button));
    EXPECT_EQ(clicksOf(button), 1);

    wait(3);
    button->setEnabled(false); // as hints are while a guess is revealed
    tapAt(middleOf(button));
    button->setEnabled(true);
    wait(0.5);
    tapAt(middleOf(button));
    EXPECT_EQ(clicksOf(button), 2);

    wait(3);
    tapAt(button->mapToScene({button->width() / 2, button->height() + 10})); // just missed it
    wait(0.5);
    tapAt(middleOf(button));
    EXPECT_EQ(clicksOf(button), 3);
}

TEST_F(Taps, TwoFingersPressTwoButtons)
{
    const QQuickItem *one = makeButton("harmless: true"), *other = makeButton("harmless: true", 900);
    wait(1);
    for (int times = 1; times <= 5; ++times) {
        // Both fingers are down together, and neither may take the press from the other. The short
        // pause also makes this a fast series.
        Touch::tapTogether(middleOf(one), middleOf(other));
        EXPECT_EQ(clicksOf(one), times);
        EXPECT_EQ(clicksOf(other), times);
        wait(0.1);
    }
}

// The thumb that holds the phone often touches the edge of the screen.
TEST_F(Taps, AThumbAtTheEdgeIsInNobodysWay)
{
    make("import Game.Kit\nPage { canGoBack: false }");
    const QQuickItem *button = makeButton("harmless: true");
    wait(1);
    // One finger rests 2 from the left edge, on the page, while the other taps the button. The
    // button must still get its click.
    Touch::tapTogether({2, 800}, middleOf(button));
    EXPECT_EQ(clicksOf(button), 1);
}
