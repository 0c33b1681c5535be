/*
 * Tests that memory use settles during long play. After 20 minutes of random taps, guesses and
 * steps back, it notes the memory in use, plays six more rounds of ten minutes and compares.
 * goHome() comes before each measurement, so that all are taken on a freshly loaded menu and
 * differ only by what was left behind. The item counts printed by tell() show which templates have
 * grown in number since the last printout.
 */
#include "Classic/ClassicController.h"
#include "Engine/FrameLoop.h"
#include "Journeys/Veteran.h"
#include "Shell/GameManager.h"

#include <QQmlContext>
#include <QQmlEngine>

#include <malloc.h>

#include <random>

using namespace Pelmora;

namespace {

// Number of items by the template that contains them
using Items = QMap<QString, int>;

void countItems(const QQuickItem *root, Items &items)
{
    const QQmlContext *context = QQmlEngine::contextForObject(root);
    // Keeps the last two parts of the path: "/qml/Kit/Button.qml" counts as "Kit/Button.qml".
    // Items without a context are counted under an empty name.
    ++items[context ? context->baseUrl().path().section(u'/', -2) : QString()];
    for (const QQuickItem *child : root->childItems())
        countItems(child, items);
}

} // namespace

// Plays everything at random, and prints the memory in use each time the player returns to the menu.
class HourOfPlay : public Veteran
{
protected:
    void playFor(double seconds)
    {
        const double end = FrameLoop::instance().realTime() + seconds;
        while (FrameLoop::instance().realTime() < end) {
            // Of ten equal chances, 0 enters the solution, 1 and 2 enter some word from the
            // dictionary, 9 goes back and the others tap a button. While no word is open, 0 to 2
            // tap a button too.
            const int chance = int(m_random() % 10);
            if (chance < 3 && board() && !board()->CorrectWord.isEmpty())
                guess(chance == 0 ? board()->CorrectWord : anyWord());
            else if (chance == 9)
                Player::pressKey(Qt::Key_Back);
            else
                tapAButton();
            Player::wait(0.1 * double(m_random() % 30));
        }
    }
    void goHome()
    {
        for (int tries = 0; tries < 200 && !isHome(); ++tries) {
            // Tries 0, 3, 6 and so on tap a random button, so a screen that doesn't react to the
            // Back key can still be left.
            tries % 3 ? Player::pressKey(Qt::Key_Back) : tapAButton();
            Player::wait(2);
        }
        picture("home");
        ASSERT_TRUE(isHome());
        GameManager::Instance()->LoadMainMenuScene(); // replaces the old menu, which keeps its pages
        Player::wait(30);                             // closed popups are kept for a while
    }
    void tell(int minutes)
    {
        Items items;
        countItems(Stage::instance().window()->contentItem(), items);
        printf("after %2d minutes: %6.1f MB in use", minutes, megabytes());
        for (auto item = items.cbegin(); item != items.cend(); ++item) {
            // A template without an earlier count starts from 0, so the first printout lists
            // everything. A template whose items are all gone has no entry in `items` and isn't
            // printed.
            if (const int more = *item - m_itemsBefore.value(item.key()))
                printf(", %+d %s", more, qPrintable(item.key()));
        }
        printf("\n");
        fflush(stdout);
        m_itemsBefore = items;
    }
    // Adds the blocks in use on the heap and those that malloc mapped separately. Memory that was
    // freed but not returned to the system doesn't count.
    static double megabytes() { return double(mallinfo2().uordblks + mallinfo2().hblkhd) / 1e6; }

private:
    bool isHome() const
    {
        const QQuickItem *card = find("daily4");
        return card && !board();
    }
    QString anyWord()
    {
        const QStringList words = GameManager::Instance()->Dictionary[board()->Difficulty()].toList();
        return words.value(int(m_random() % unsigned(words.size())));
    }
    void tapAButton()
    {
        QList<QQuickItem *> found;
        // A lambda can't call itself by name, so it receives itself as `self`.
        const auto look = [&found](const auto &self, QQuickItem *item) -> void {
            // Children of a hidden or disabled item are hidden or disabled too, so the whole
            // branch can be skipped.
            if (!item->isVisible() || !item->isEnabled())
                return;
            const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
            const QString name = item->parentItem() ? item->parentItem()->objectName() + item->objectName() : QString();
            const bool endsTheGame = name.contains("language") || name.contains("signOut");
            // Leaves out a button if something else lies on top of its middle, such as a popup,
            // because the tap would not reach it.
            if (item->property("label").isValid() && !endsTheGame && topmostAt(middle) == item)
                found.append(item);
            for (QQuickItem *child : item->childItems())
                self(self, child);
        };
        look(look, Stage::instance().window()->contentItem());
        if (!found.isEmpty())
            Player::tap(found[int(m_random() % unsigned(found.size()))]);
    }

    // The fixed seed gives the same sequence of random numbers in each run.
    std::mt19937 m_random{1};
    Items m_itemsBefore;
};

TEST_F(HourOfPlay, NeedsNoMoreMemory)
{
    constexpr int Minutes = 60;
    constexpr int Step = 10;
    constexpr double Megabytes = 6; // for types and letters that are used for the first time, and for longer saves
    playFor(2 * Step * 60);
    goHome();
    tell(0); // by now, nearly every screen has been open
    const double before = megabytes();
    for (int minutes = Step; minutes <= Minutes; minutes += Step) {
        playFor(Step * 60);
        goHome();
        tell(minutes);
    }
    EXPECT_LT(megabytes(), before + Megabytes);
}
