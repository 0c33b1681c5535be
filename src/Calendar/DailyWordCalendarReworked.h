#pragma once

#include "Calendar/CalendarMonth.h"
#include "Calendar/PointsBar.h"
#include "Core/Popups/UIElements.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The daily words of the past, one month and one word length at a time. Covers the main menu. Template
// "Calendar/DailyWordCalendar".
class DailyWordCalendarReworked : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::PointsBar *pointsBar MEMBER pointsBar)
    Q_PROPERTY(QQuickItem *closeButton MEMBER closeButton)
    Q_PROPERTY(QVariantList lengths READ lengths NOTIFY updated)
    Q_PROPERTY(int length READ length NOTIFY updated)
    Q_PROPERTY(QString month READ month NOTIFY updated)
    Q_PROPERTY(bool hasPreviousMonth READ hasPreviousMonth NOTIFY updated)
    Q_PROPERTY(bool hasNextMonth READ hasNextMonth NOTIFY updated)
    Q_PROPERTY(bool hasChestBefore MEMBER m_hasChestBefore NOTIFY updated) // an earlier month has one to collect
    Q_PROPERTY(bool hasChestAfter MEMBER m_hasChestAfter NOTIFY updated)
    Q_PROPERTY(QVariant days READ days NOTIFY updated)
    Q_PROPERTY(int selectedDay MEMBER currentDay NOTIFY updated)
    Q_PROPERTY(QString selectedDate READ selectedDate NOTIFY updated)
    Q_PROPERTY(Action action READ action NOTIFY updated)
    Q_PROPERTY(bool resetShowsAd READ resetShowsAd NOTIFY updated)
    Q_PROPERTY(int resetPrice READ resetPrice NOTIFY updated)
    Q_PROPERTY(bool isOlder MEMBER m_isOlder NOTIFY updated)
    Q_PROPERTY(int finishedWords READ finishedWords NOTIFY updated)
    Q_PROPERTY(int totalWords READ totalWords NOTIFY updated)
    Q_PROPERTY(bool offersPass READ offersPass NOTIFY updated)
    Q_PROPERTY(bool isOpenWithPass READ isMonthOpenWithPass NOTIFY updated) // all days of the shown month
    Q_PROPERTY(bool canAct READ canAct NOTIFY updated)

public:
    enum Action { Play, Look, Reset, Unlock };
    Q_ENUM(Action)

    // In the older one all days are open, and words are counted instead of points. The game never opens it by itself.
    enum class Kind { Current, Older };

    using View::View;

    // Opens it over the main menu, which must be open. The minimum date means today.
    static void Open(int wordLength = 5, const DateTime &day = DateTime::minimum(), Kind kind = Kind::Current);
    static bool IsOpen();
    QQuickItem *closeButton = nullptr;

    void OpenCalendar(const DateTime &date, int difficulty);
    Q_INVOKABLE void CloseCalendar();

    Q_INVOKABLE void ShowPreviousMonth() { showMonth(-1); }
    Q_INVOKABLE void ShowNextMonth() { showMonth(1); }
    Q_INVOKABLE void ChangeDifficulty(int difficulty);
    Q_INVOKABLE void SelectDay(int day);
    void SelectLatestDay(); // opens no popup
    Q_INVOKABLE void act(); // the button below the month
    Q_INVOKABLE void openPass();

signals:
    void updated();
    void winCounted(); // of the last game, in the older calendar
    void dayReset(int day);
    void lengthChanging(int direction); // for the slide: -1 to a longer word

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    QVariantList lengths() const;
    int length() const { return currentDifficulty; }
    QString month() const { return monthTitle(currentYear, currentMonth); }
    bool hasPreviousMonth() const;
    bool hasNextMonth() const;
    QVariant days() const; // a list; as a QVariantList it would be read again for each entry
    QString selectedDate() const { return dayTitle(date()); }
    Action action() const;
    bool canAct() const { return !m_isResetting && (action() != Reset || m_resetPayment.isPossible()); }
    bool resetShowsAd() const { return m_resetPayment.isFree || !m_resetPayment.isPossible(); }
    int resetPrice() const { return m_resetPayment.price; }
    bool offersPass() const;
    bool isMonthOpenWithPass() const;
    int finishedWords() const; // of the shown length, since the first day
    static int totalWords();

    DateTime date() const { return DateTime(currentYear, currentMonth, currentDay); } // the selected day
    CalendarDay describe(const DateTime &date) const;
    int CapDay(int day) const;
    int latestDay() const; // of the shown month, up to today's day of the month
    void showMonth(int step);
    void update();
    void refresh(); // updates an open calendar after a change elsewhere
    void showSelectedDay();
    Task<> followAds();
    void lookForChests();
    Task<> countWin();
    void unlockSelectedDay();
    void askToUnlock();
    void play();
    void resetDay();
    void finishReset(bool success);

    PointsBar *pointsBar = nullptr;
    int currentYear = 0;
    int currentMonth = 0;
    int currentDay = 0;
    int currentDifficulty = 0;
    DateTime m_today; // the day for which it was last updated
    ResetPayment m_resetPayment;
    bool m_isOlder = false;
    bool m_isResetting = false;
    bool m_hasChestBefore = false;
    bool m_hasChestAfter = false;
    int m_uncounted = 0; // won words that aren't shown as finished yet
    UIElements m_popups;
};

} // namespace Pelmora
