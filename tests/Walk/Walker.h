#pragma once

#include <QHash>
#include <QMap>
#include <QSet>
#include <QString>
#include <QStringList>

#include <functional>

// Finds its own way through the game: taps every button it finds, scrolls to those further down, presses the back key
// on every screen, and records where each of them led. A new screen is explored as soon as a button leads to it.
//
// A screen is named after its template ("Store/ShopScreen"). A button is named after its objectName, or else after the
// template that contains it and its icon. Buttons that differ only in a number or a language count as one.
class Walker
{
public:
    static constexpr QLatin1String BackKey{"(back key)"};
    static constexpr QLatin1String Nothing{"(nothing)"};

    QStringList leftAlone;                                        // buttons that are never tapped
    QMap<QString, std::function<bool()>> deeds;                   // other actions to try; false if impossible
    std::function<void(const QString &screen)> arrived;           // called each time
    std::function<void(const QString &screen, int look)> newLook; // called for each look of a screen that is new

    std::function<void(const QString &screen, const QString &action)> acting; // called before each step

    bool isHasty = false; // on a new screen, tap as soon as there is a button, while the rest is still loading

    void walk(); // until there is nothing new

    // For each screen and button: how often each screen followed. It may be the same screen, if only something on it
    // changed.
    using Ways = QMap<QString, QMap<QString, QMap<QString, int>>>;
    const Ways &ways() const { return m_ways; }
    QStringList deadButtons() const; // that never did anything
    QStringList deafScreens() const; // on which the back key never did anything
    // Screens from which no buttons lead to the given one, ignoring the back key.
    QStringList screensWithoutWayTo(const QString &home) const;
    QString diary() const; // the steps so far, for finding out what went wrong

private:
    void settle();
    void survey();
    bool scrollTo(const QString &button);
    bool tapOneOf(const QString &button); // returns whether anything changed
    QStringList untried(const QString &screen) const;
    QString wayToNews() const;
    QString wayOut() const;
    void act(const QString &what);

    QString m_screen;
    QStringList m_shown; // the buttons visible now
    Ways m_ways;
    QMap<QString, QSet<QString>> m_buttons;      // all buttons ever seen, by screen
    QMap<QString, QList<QSet<QString>>> m_looks; // the words on each look, by screen
    QHash<QString, int> m_walked;                // number of tries, by screen and button
    QStringList m_steps;
};
