/*
 * Explores the game in a cycle: walk() picks an action, act() performs it, and settle() waits for
 * the screen that follows and has survey() collect its buttons. act() counts the results in
 * m_ways, from which untried(), wayToNews() and wayOut() choose the next action, in that order of
 * preference. m_screen and m_shown date from the last settle(), so walk() settles once before its
 * first choice. The reports at the end only read what was recorded.
 */
#include "Walk/Walker.h"

#include "Support/Player.h"
#include "Walk/Sight.h"

#include <climits>

// --- Seeing ---

void Walker::settle()
{
    constexpr int Patience = 8; // some things never stop moving
    Sight sight;
    size_t picture = 0;
    for (int tries = 0; tries < 40; ++tries) {
        Player::wait(0.4);
        const Sight next = look();
        const bool stands = std::exchange(picture, appearance()) == picture || tries >= Patience;
        const bool stays = std::exchange(sight, next).buttons == next.buttons;
        // A look without buttons doesn't end the wait, as there would be nothing to tap. From the
        // ninth look on, a moving picture no longer matters, but the buttons must still be the
        // same in two looks in a row.
        if (!next.buttons.isEmpty() && ((isHasty && !m_ways.contains(next.screen)) || (stays && stands)))
            break;
        if (tries % 10 == 9) // some screens wait for a tap anywhere
            tapTheMiddle();
    }
    m_screen = sight.screen;
    // Taken before survey() scrolls, so wayOut() chooses among the buttons in view on arrival.
    m_shown = sight.buttons.keys();
    if (arrived)
        arrived(m_screen);
    survey();
}

// Runs `newLook` once for each look of a screen, scrolling from its top to its end.
void Walker::survey()
{
    const auto note = [this] {
        const Sight sight = look();
        for (auto button = sight.buttons.keyBegin(); button != sight.buttons.keyEnd(); ++button)
            m_buttons[m_screen].insert(*button);
        const QSet<QString> words = visibleWords();
        QList<QSet<QString>> &looks = m_looks[m_screen];
        // An earlier look must share at least 70% of the words: of 10 words, 8 are enough and 6
        // aren't. The sets are passed by value because intersect() changes the set it is called
        // on.
        const bool known = std::any_of(looks.begin(), looks.end(), [&](QSet<QString> look) {
            return look.intersect(words).size() >= 0.7 * words.size();
        });
        if (known)
            return true;
        looks.append(words);
        if (newLook)
            newLook(m_screen, int(looks.size()));
        return false;
    };
    if (!note())
        scrollThrough([&] {
            note();
            return false;
        });
}

bool Walker::scrollTo(const QString &button)
{
    const auto isThere = [&] { return look().buttons.contains(button); };
    bool found = isThere();
    if (!found)
        scrollThrough([&] { return found = isThere(); });
    return found;
}

// Taps the last, the first or the middle one of several buttons: not every letter can start a word, and not every day
// can be played.
bool Walker::tapOneOf(const QString &button)
{
    const size_t before = appearance();
    // Of 5 buttons this tries index 4, 0 and 2; a single button is tapped up to three times. Each
    // round looks them up again, as a tap may have replaced the items.
    for (const double place : {1.0, 0.0, 0.5}) {
        const QList<QQuickItem *> all = look().buttons.value(button);
        if (all.isEmpty())
            return false;
        Player::tap(all[int(place * double(all.size() - 1))]);
        Player::wait(0.2);
        if (appearance() != before)
            return true;
    }
    return false;
}

// --- Choosing ---

QStringList Walker::untried(const QString &screen) const
{
    QStringList left;
    const auto tried = m_ways.value(screen);
    for (const QString &button : m_buttons.value(screen)) {
        if (!tried.contains(button) && !leftAlone.contains(button))
            left.append(button);
    }
    // A set has no fixed order, so sorting makes the choice repeatable. walk() takes the first
    // entry, which leaves the back key for last.
    left.sort();
    for (const QString &deed : deeds.keys() + QStringList(BackKey)) {
        if (!tried.contains(deed))
            left.append(deed);
    }
    return left;
}

// Returns the first step of the shortest known way to a screen with something untried.
QString Walker::wayToNews() const
{
    QSet<QString> seen{m_screen};
    QList<std::pair<QString, QString>> next; // a screen, and the first step towards it
    const auto follow = [&](const QString &from, const QString &firstStep) {
        const auto ways = m_ways.value(from);
        for (auto way = ways.begin(); way != ways.end(); ++way) {
            for (const QString &to : way->keys()) {
                // A way must have led there in at least a third of its tries: of 7 tries, 3
                // arrivals count (9 >= 7) and 2 don't (6 < 7).
                const bool isLikely = 3 * way->value(to) >= m_walked.value(from + way.key());
                if (to == Nothing || seen.contains(to) || !isLikely)
                    continue;
                seen.insert(to);
                next.append({to, firstStep.isEmpty() ? way.key() : firstStep});
            }
        }
    };
    follow(m_screen, {});
    for (int i = 0; i < next.size(); ++i) {
        // The pair is copied because follow() appends to the list, which can move its elements.
        const auto [screen, firstStep] = next[i];
        if (!untried(screen).isEmpty())
            return firstStep;
        follow(screen, firstStep);
    }
    return {};
}

// Used when no way is known: popups lead back to the screen that opened them, and the last of several rewards closes
// their panel.
QString Walker::wayOut() const
{
    QString best;
    int least = INT_MAX;
    for (const QString &button : m_shown + QStringList(BackKey)) {
        const QMap<QString, int> way = m_ways.value(m_screen).value(button);
        const bool leaves = std::any_of(way.keyBegin(), way.keyEnd(),
                                        [this](const QString &to) { return to != Nothing && to != m_screen; });
        // The 1000 ranks actions never seen to leave this screen behind those that did: a button
        // that led away and was used 12 times beats an unused one. Otherwise the least used wins,
        // so repeated calls take turns.
        const int walked = m_walked.value(m_screen + button) + (leaves ? 0 : 1000);
        if (walked < least && !leftAlone.contains(button)) {
            least = walked;
            best = button;
        }
    }
    return best;
}

// --- Walking ---

void Walker::act(const QString &what)
{
    const QString from = m_screen;
    if (acting)
        acting(from, what);
    ++m_walked[from + what];
    const size_t before = appearance();
    bool changed = true;
    if (what == BackKey) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(0.2);
        changed = appearance() != before;
    } else if (deeds.contains(what)) {
        if (!deeds[what]()) {
            // Recorded as a try without effect, or untried() would offer the deed here again and
            // again.
            m_ways[from][what][Nothing] = 1;
            return;
        }
    } else if (scrollTo(what)) {
        changed = tapOneOf(what);
    } else { // it was only there for a while
        // Forgotten instead of recorded: untried() stops offering it now, but does so again if
        // survey() finds it later.
        m_buttons[from].remove(what);
        m_ways[from].remove(what);
        return;
    }
    settle();
    // A change may come after the short wait, so the picture is compared again once it has
    // settled. A deed that succeeded counts as a change in any case.
    const bool nothing = !changed && m_screen == from && appearance() == before;
    ++m_ways[from][what][nothing ? QString(Nothing) : m_screen];
}

void Walker::walk()
{
    constexpr int MostSteps = 3000;
    constexpr int MostBlindSteps = 40;
    settle();
    // `blind` counts the steps in a row for which neither an untried action nor a way to one was
    // known; a single step with news resets it.
    for (int step = 0, blind = 0; step < MostSteps && blind < MostBlindSteps; ++step) {
        const QStringList news = untried(m_screen);
        QString next = news.isEmpty() ? wayToNews() : news.first();
        blind = next.isEmpty() ? blind + 1 : 0;
        if (next.isEmpty())
            next = wayOut();
        m_steps.append(m_screen + QStringLiteral(": ") + next);
        act(next);
    }
}

// --- Reporting ---

QStringList Walker::deadButtons() const
{
    QStringList dead;
    for (auto screen = m_ways.begin(); screen != m_ways.end(); ++screen) {
        for (auto way = screen->begin(); way != screen->end(); ++way) {
            if (!deeds.contains(way.key()) && way.key() != BackKey && way->keys() == QStringList(Nothing))
                dead.append(screen.key() + QStringLiteral(": ") + way.key());
        }
    }
    return dead;
}

QStringList Walker::deafScreens() const
{
    QStringList deaf;
    for (auto screen = m_ways.begin(); screen != m_ways.end(); ++screen) {
        // A screen on which the back key has no recorded result gives an empty list here and isn't
        // reported.
        if (screen->value(BackKey).keys() == QStringList(Nothing))
            deaf.append(screen.key());
    }
    return deaf;
}

QString Walker::diary() const
{
    return m_steps.join(u'\n');
}

QStringList Walker::screensWithoutWayTo(const QString &home) const
{
    const auto leadsTo = [](const QMap<QString, int> &way, const QSet<QString> &screens) {
        return std::any_of(way.keyBegin(), way.keyEnd(), [&](const QString &to) { return screens.contains(to); });
    };
    QSet<QString> connected{home};
    // Works backwards from `home` until a round adds nothing. If A leads to B and B to home, A may
    // be checked before B is connected and then needs a second round. Deeds count as ways, too.
    for (bool grows = true; std::exchange(grows, false);) {
        for (auto screen = m_ways.begin(); screen != m_ways.end(); ++screen) {
            for (auto way = screen->begin(); way != screen->end(); ++way) {
                if (way.key() != BackKey && leadsTo(*way, connected) && !connected.contains(screen.key())) {
                    connected.insert(screen.key());
                    grows = true;
                }
            }
        }
    }
    QStringList lost;
    for (const QString &screen : m_ways.keys()) {
        if (!connected.contains(screen))
            lost.append(screen);
    }
    return lost;
}
