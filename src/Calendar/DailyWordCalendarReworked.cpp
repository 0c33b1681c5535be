#include "Calendar/DailyWordCalendarReworked.h"

#include "Calendar/CalendarEvents.h"
#include "Calendar/PlayWithIap.h"
#include "Classic/ClassicSettings.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/Utils.h"
#include "Engine/Device.h"
#include "Engine/Incubation.h"
#include "Engine/Saves.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/SeasonPassSettings.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

using State = CalendarDay::DayState;

namespace {

QPointer<DailyWordCalendarReworked> calendar;
TaskHandle making;

} // namespace

// --- Opening and closing ---

// Creating, filling and drawing it would be too much for one frame.
static Task<> makeAndOpen(QQuickItem *place, int wordLength, DateTime day, DailyWordCalendarReworked::Kind kind)
{
    calendar =
        co_await createViewSlowly<DailyWordCalendarReworked>(QStringLiteral("Calendar/DailyWordCalendar"), place);
    if (calendar)
        DailyWordCalendarReworked::Open(wordLength, day, kind);
}

void DailyWordCalendarReworked::Open(int wordLength, const DateTime &day, Kind kind)
{
    const BottomPanelController *menu = BottomPanelController::Instance();
    if (!menu)
        return;
    GameManager::Instance()->SelectedCalendarDate = DateTime::minimum();
    GameManager::Instance()->SelectedCalendarDifficulty = 0;
    if (!calendar) {
        if (!making.isRunning()) // ignore a second tap
            making = startTask(menu->covers(), makeAndOpen(menu->covers(), wordLength, day, kind));
        return;
    }
    calendar->m_isOlder = kind == Kind::Older;
    calendar->OpenCalendar(day == DateTime::minimum() ? today() : day, wordLength);
    calendar->setActive(true);
}

bool DailyWordCalendarReworked::IsOpen()
{
    return making.isRunning() || (calendar && calendar->isActive());
}

void DailyWordCalendarReworked::OpenCalendar(const DateTime &date, int difficulty)
{
    currentYear = date.year();
    currentMonth = date.month();
    currentDay = CapDay(date.day());
    const QList<int> lengths = GameManager::Instance()->difficulties();
    currentDifficulty = lengths.contains(difficulty) ? difficulty : lengths.value(lengths.size() / 2);
    DailyRewardPerMonth::Instance()->ShowMonth(currentYear, currentMonth);
    const bool wasWon = std::exchange(GameManager::DailyCompleted, false);
    m_uncounted = wasWon && GameManager::Instance()->SelectedDifficulty == currentDifficulty ? 1 : 0;
    update();
}

void DailyWordCalendarReworked::created()
{
    View::created();
    keepUpToDate(this, Change::Day | Change::Settings | Change::Language | Change::Account, [this] { refresh(); });
}

// If today was selected, selects the new day. Any other selection stays.
void DailyWordCalendarReworked::refresh()
{
    if (!isActive() || currentYear == 0 || m_isResetting)
        return;
    if (date() == m_today)
        OpenCalendar(today(), currentDifficulty);
    else
        update();
    pointsBar->GainPoints(currentDay); // the month, language or player may have changed
}

void DailyWordCalendarReworked::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &DailyWordCalendarReworked::CloseCalendar);
    emit CalendarEvents::instance().OnOpen();
    AdManager::Instance()->HideBanner();
    pointsBar->GainPoints(currentDay);
    if (m_uncounted > 0)
        startTask(this, countWin());
    startTask(this, followAds());
}

void DailyWordCalendarReworked::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &DailyWordCalendarReworked::CloseCalendar);
    AdManager::Instance()->ShowBanner();
    emit CalendarEvents::instance().OnClose();
    View::disabled();
}

void DailyWordCalendarReworked::CloseCalendar()
{
    if (!IsClickable(closeButton))
        return;
    setActive(false);
    emit CalendarEvents::instance().OnLeft();
}

// --- The month ---

int DailyWordCalendarReworked::CapDay(int day) const
{
    const DateTime now = today();
    int last = daysInMonth(currentYear, currentMonth);
    if (currentYear == now.year() && currentMonth == now.month())
        last = now.day();
    return std::clamp(day, 1, last);
}

int DailyWordCalendarReworked::latestDay() const
{
    return CapDay(m_isOlder ? currentDay : today().day()); // the older one keeps the selected day
}

bool DailyWordCalendarReworked::hasPreviousMonth() const
{
    return DateTime(currentYear, currentMonth, 1) > GameManager::InitialDate();
}

bool DailyWordCalendarReworked::hasNextMonth() const
{
    return DateTime(currentYear, currentMonth, 1).addMonths(1) <= today();
}

void DailyWordCalendarReworked::showMonth(int step)
{
    if (m_isResetting || (step < 0 ? !hasPreviousMonth() : !hasNextMonth()))
        return;
    const DateTime month = DateTime(currentYear, currentMonth, 1).addMonths(step);
    currentYear = month.year();
    currentMonth = month.month();
    currentDay = latestDay();
    DailyRewardPerMonth::Instance()->ShowMonth(currentYear, currentMonth);
    update();
    pointsBar->GainPoints(currentDay);
}

void DailyWordCalendarReworked::ChangeDifficulty(int difficulty)
{
    if (m_isResetting || difficulty == currentDifficulty)
        return;
    emit lengthChanging(difficulty < currentDifficulty ? 1 : -1);
    currentDifficulty = difficulty;
    currentDay = latestDay();
    update();
}

void DailyWordCalendarReworked::update()
{
    m_today = today();
    // Older versions didn't count the wins of each month, so count them now.
    saved<DailyDataHandler>().CountMonth(selectedLanguage(), currentDifficulty, DateTime(currentYear, currentMonth, 1));
    lookForChests();
    showSelectedDay();
}

void DailyWordCalendarReworked::showSelectedDay()
{
    m_resetPayment = ResetLevelManager::Instance()->GetPaymentMethod(date());
    emit updated();
}

// Trying a lost day again becomes free when an ad arrives.
Task<> DailyWordCalendarReworked::followAds()
{
    while (true) {
        co_await seconds(1);
        if (!m_resetPayment.isFree && ResetLevelManager::Instance()->GetPaymentMethod().isFree)
            showSelectedDay();
    }
}

void DailyWordCalendarReworked::lookForChests()
{
    const DateTime shown(currentYear, currentMonth, 1);
    m_hasChestBefore = m_hasChestAfter = false;
    for (const DateTime &month : DailyRewardPerMonth::MonthsWithRewards()) {
        m_hasChestBefore |= month < shown;
        m_hasChestAfter |= month > shown;
    }
}

CalendarDay DailyWordCalendarReworked::describe(const DateTime &date) const
{
    CalendarDay day;
    day.day = date.day();
    day.state = dayState(saved<DailyDataHandler>().GetSaveData(selectedLanguage(), currentDifficulty, date).get());
    day.enabled = date <= today();
    day.locked = !m_isOlder && date < today() && !isOpenWithPass(date) &&
                 !saved<DailyRewardDataHandler>().IsUnlockedDayByDate(date.year(), date.month(), date.day(),
                                                                      selectedLanguage(), currentDifficulty);
    day.showsLock = day.locked && day.state == State::Default && RemoteConfigManager::PlayerStatsEnabled();
    return day;
}

QVariant DailyWordCalendarReworked::days() const
{
    QVariantList cells;
    if (currentYear == 0)
        return cells;
    for (const CalendarDay &day :
         monthCells(currentYear, currentMonth, [this](const DateTime &date) { return describe(date); }))
        cells.append(QVariant::fromValue(day));
    return cells;
}

QVariantList DailyWordCalendarReworked::lengths() const
{
    QVariantList lengths;
    for (const int length : GameManager::Instance()->difficulties()) {
        const bool isOpen = !saved<DailyDataHandler>().IsTodayGameOver(selectedLanguage(), length);
        lengths.append(QVariantMap{{"length", length}, {"hasNews", isOpen}});
    }
    return lengths;
}

// --- The selected day ---

void DailyWordCalendarReworked::SelectDay(int day)
{
    if (m_isResetting || DateTime(currentYear, currentMonth, day) > today())
        return;
    currentDay = day;
    const CalendarDay selected = describe(date());
    if (selected.locked && selected.state == State::Won)
        return unlockSelectedDay(); // its results can be viewed for free
    showSelectedDay();
    if (selected.locked)
        askToUnlock();
}

void DailyWordCalendarReworked::SelectLatestDay()
{
    if (m_isResetting)
        return;
    currentDay = latestDay();
    emit updated();
}

DailyWordCalendarReworked::Action DailyWordCalendarReworked::action() const
{
    if (currentYear == 0)
        return Play;
    const CalendarDay day = describe(date());
    if (day.locked && day.state != State::Won) // a result can be viewed for free
        return Unlock;
    if (day.state == State::Lost)
        return ClassicSettings::ResetEnabled() ? Reset : Look;
    return day.state == State::Won ? Look : Play;
}

void DailyWordCalendarReworked::act()
{
    if (!canAct())
        return;
    switch (action()) {
    case Unlock:
        return SelectDay(currentDay);
    case Reset:
        return resetDay();
    case Play:
    case Look:
        return play();
    }
}

void DailyWordCalendarReworked::play()
{
    GameManager &game = *GameManager::Instance();
    game.SelectedCalendarDifficulty = currentDifficulty;
    game.SelectedCalendarDate = date();
    game.StartDailyWord(currentDifficulty, GameManager::DayIndex(date()));
}

static void unlockDay(const DateTime &day, int wordLength, const QString &language)
{
    const SaveAsOne together;
    saved<DailyRewardDataHandler>().UnlockDayByDate(day.year(), day.month(), day.day(), wordLength, language);
    DailyDataHandler &daily = saved<DailyDataHandler>();
    if (dayState(daily.GetSaveData(language, wordLength, day).get()) == State::Lost) // a paid day can be played again
        daily.ResetLevelData(language, wordLength, Utils::GetFormattedDateFromDateTime(day, false));
}

void DailyWordCalendarReworked::unlockSelectedDay()
{
    unlockDay(date(), currentDifficulty, selectedLanguage());
    emit updated();
}

void DailyWordCalendarReworked::askToUnlock()
{
    const QString name = QStringLiteral("Calendar/UnlockDayPopup");
    if (auto *popup = m_popups.GetObjById<PlayWithIap>(name, name, this)) {
        // By the end of the video, another day or language may be selected.
        const auto unlock = std::bind_front(unlockDay, date(), currentDifficulty, selectedLanguage());
        popup->Setup(date(), [self = QPointer(this), unlock] {
            unlock();
            if (self)
                emit self->updated();
        });
        popup->Show();
    }
}

void DailyWordCalendarReworked::resetDay()
{
    m_isResetting = true;
    emit updated();
    ResetLevelManager *resets = ResetLevelManager::Instance();
    connect(resets, &ResetLevelManager::OnSuccessCallback, this, [this] { finishReset(true); });
    connect(resets, &ResetLevelManager::OnFailCallback, this, [this] { finishReset(false); });
    resets->ResetLevelData(date(), currentDifficulty, m_resetPayment);
}

void DailyWordCalendarReworked::finishReset(bool success)
{
    disconnect(ResetLevelManager::Instance(), nullptr, this, nullptr);
    m_isResetting = false;
    update();
    if (success)
        emit dayReset(currentDay);
}

// --- The older calendar ---

// Counts the last game's word while the player is watching.
Task<> DailyWordCalendarReworked::countWin()
{
    co_await seconds(0.85);
    m_uncounted = 0;
    emit updated();
    emit winCounted();
}

int DailyWordCalendarReworked::finishedWords() const
{
    return saved<DailyDataHandler>().TotalFinishedGames(selectedLanguage(), currentDifficulty) - m_uncounted;
}

int DailyWordCalendarReworked::totalWords()
{
    return GameManager::ElapsedDays() + 1;
}

// --- The season pass ---

bool DailyWordCalendarReworked::offersPass() const
{
    return !m_isOlder && SeasonPassSettings::BattlePassEnabled() &&
           BattlePassManager::Instance()->IsConfigAvailable() && !BattlePassManager::Instance()->IsPremium();
}

bool DailyWordCalendarReworked::isMonthOpenWithPass() const
{
    return currentYear > 0 && !m_isOlder && isOpenWithPass(DateTime(currentYear, currentMonth, 1));
}

static Task<> openPassAndOffer()
{
    BattlePassManager::Instance()->Open();
    co_await nextFrame();
    BattlePassManager::Instance()->OpenBattlePassPopup();
}

void DailyWordCalendarReworked::openPass()
{
    AnnouncementManager::Instance()->RegisterAnnouncement(); // the menu's news wait for another visit
    setActive(false);
    startTask(BattlePassManager::Instance(), openPassAndOffer());
}

} // namespace Pelmora
