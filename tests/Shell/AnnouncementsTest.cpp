/*
 * Checks the order in which AnnouncementManager offers its messages and when it keeps quiet. Each
 * simulated visit suggests four messages, then lets the manager pick one by running their
 * callbacks. A callback returns whether it had something to show, and each message is shown once.
 */
#include "Shell/Notices/AnnouncementManager.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QStringList>

#include <memory>

using namespace Pelmora;

// Each visit of the menu shows the most useful announcement that is left.
TEST(Announcements, ComeOneAtATimeAndNoneAfterALostWord)
{
    AnnouncementManager announcements;
    auto menu = std::make_unique<QQuickItem>();
    QStringList waiting{"rating", "event", "update", "wheel"};
    QStringList seen;
    const auto visit = [&] {
        announcements.BeginVisit(menu.get());
        const auto suggest = [&](Announcement kind, const char *what) {
            // The callbacks run later, in ShowMostUseful, when the parameter is gone, so it is
            // captured by value.
            announcements.Suggest(kind, [&, what] {
                const bool isDue = waiting.removeOne(what);
                if (isDue)
                    seen.append(what);
                return isDue;
            });
        };
        // Suggested in a different order from the expected one, Need, Gift, News, Question, so the
        // kind must decide and not the order of the calls.
        suggest(Announcement::Question, "rating");
        suggest(Announcement::News, "event");
        suggest(Announcement::Gift, "wheel");
        suggest(Announcement::Need, "update");
        announcements.ShowMostUseful();
    };
    visit();
    EXPECT_EQ(seen, QStringList({"update"}));
    announcements.WordEnded(false);
    visit();
    EXPECT_EQ(seen.size(), 1) << "nobody wants to hear anything now";
    EXPECT_FALSE(announcements.CanAnnounce());
    // Three visits show the remaining messages and the fourth finds nothing.
    for (int i = 0; i < 4; ++i)
        visit();
    EXPECT_EQ(seen, QStringList({"update", "wheel", "event", "rating"}));
    EXPECT_TRUE(announcements.CanAnnounce()) << "nothing was left to tell";
    menu.reset();
    EXPECT_FALSE(announcements.CanAnnounce()) << "over a game";
    waiting = {"reward"};
    announcements.LeaveInPeace(); // the game had a popup
    menu = std::make_unique<QQuickItem>();
    visit();
    EXPECT_EQ(waiting.size(), 1);
}
