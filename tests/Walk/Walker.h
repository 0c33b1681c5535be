#pragma once

#include <QHash>
#include <QMap>
#include <QSet>
#include <QString>
#include <QStringList>

#include <functional>

// Finds its own way through the game: taps every button that it comes upon, scrolls to those further down, presses the
// back key on every screen, and notes where each of them led. A new screen is walked as soon as a button leads to it.
//
// A screen is named after its template ("Store/ShopScreen"), a button after its objectName, or else after the template
// in which it stands and its icon. Buttons that differ only in a number or a language count as one.
class Walker
{
public:
    static constexpr QLatin1String BackKey{"(back key)"};
    static constexpr QLatin1String Nothing{"(nothing)"};

    QStringList leftAlone;                              // buttons
    QMap<QString, std::function<bool()>> deeds;         // tried everywhere, too; false where they make no sense
    std::function<void(const QString &screen)> arrived; // each time
    std::function<void(const QString &screen, int look)> newLook; // that it has not seen yet

    std::function<void(const QString &screen, const QString &action)> acting; // before each step

    bool isHasty = false; // on a new screen it taps as soon as there is a button, while the rest is still being made

    void walk(); // until there is nothing new

    // By screen and button: how often each screen came next, which is the same one if only something on it changed.
    using Ways = QMap<QString, QMap<QString, QMap<QString, int>>>;
    const Ways &ways() const { return m_ways; }
    QStringList deadButtons() const; // which never did anything
    QStringList deafScreens() const; // on which the back key never did
    // Those from which no buttons lead to the given one, whatever the back key does.
    QStringList screensWithoutWayTo(const QString &home) const;
    QString diary() const; // for a look at what went wrong

private:
    void settle();
    void survey();
    bool scrollTo(const QString &button);
    bool tapOneOf(const QString &button); // whether anything changed
    QStringList untried(const QString &screen) const;
    QString wayToNews() const;
    QString wayOut() const;
    void act(const QString &what);

    QString m_screen;
    QStringList m_shown; // the buttons of the moment
    Ways m_ways;
    QMap<QString, QSet<QString>> m_buttons;      // all that were ever seen, by screen
    QMap<QString, QList<QSet<QString>>> m_looks; // the words on it
    QHash<QString, int> m_walked;                // how often, by screen and button
    QStringList m_steps;
};
