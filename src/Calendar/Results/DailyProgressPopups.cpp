/*
 * Decides when today's goal is reached, records its reward as owed and pays it out through a
 * popup. Owing and paying are separate steps: OweIfEarned stores the debt with the marks that
 * prevent a second one, and collect or the ad callback gives out what is owed. The popup therefore
 * shows the debt and not the current setting. The help popup counts the same wins but measures
 * them against the number of word lengths.
 */
#include "Calendar/Results/DailyProgressPopups.h"

#include "Calendar/CalendarSettings.h"
#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/RewardMarks.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

namespace {

constexpr OwedBundle GoalReward{"DailyGoal", Category::DailyReward};
const QString Placement = QStringLiteral("DoubleDailyProgressReward");

// The last days whose goal was paid, "yyyyMMdd". After a trip or a change of the clock any of them may be today again.
const QString PaidDaysKey = QStringLiteral("DailyGoals");

QStringList paidDays()
{
    return rewardMark(PaidDaysKey).split(u' ', Qt::SkipEmptyParts);
}

QString goalOf(const QString &language)
{
    // The language is part of the entry, so the same day can be paid once in each language.
    return Utils::GetFormattedDateFromDateTime(today(), false) + language;
}

int winsToday()
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    return saved<DailyDataHandler>().GamesWonToday(language);
}

} // namespace

// --- The reward ---

bool DailyProgressRewardPopup::IsEarned()
{
    // The goal is the smaller of 4 and the number of lengths: 3 wins with 3 lengths, 4 wins with
    // 5.
    constexpr int WinsForReward = 4;
    const GameManager &game = *GameManager::Instance();
    const DailyDataHandler &daily = saved<DailyDataHandler>();
    return winsToday() >= std::min(WinsForReward, int(game.difficulties().size())) &&
           daily.GetLastDailyProgressClaimedDate(game.SelectedLanguageName()).date() != today() &&
           !paidDays().contains(goalOf(game.SelectedLanguageName()));
}

PelResource DailyProgressRewardPopup::reward()
{
    const auto reward = parseJson<PelResource>(CalendarSettings::DailyProgressReward().toUtf8());
    if (reward && !reward->id.isEmpty() && reward->amount > 0)
        return *reward;
    DebugUtils::LogError(QStringLiteral("The remote setting daily_progress_reward cannot be used"));
    // Dereferenced without a check, so the built-in text must stay valid JSON for a PelResource.
    return *parseJson<PelResource>(CalendarSettings::DailyProgressReward.builtIn);
}

void DailyProgressRewardPopup::OweIfEarned()
{
    if (!IsEarned())
        return;
    constexpr int RememberedGoals = 30;
    const QString language = GameManager::Instance()->SelectedLanguageName();
    // The debt and both marks belong in one save: a debt without marks could be owed again, and
    // marks without the debt would lose the reward.
    const SaveAsOne together;
    GoalReward.Owe({reward()});
    saved<DailyDataHandler>().SetLastDailyProgressClaimedDate(language, today());
    const QStringList paid = paidDays() << goalOf(language);
    // Drops the oldest entries: with 31, mid(1) keeps the last 30. Two languages a day use up two
    // entries.
    setRewardMark(PaidDaysKey, paid.mid(std::max<qsizetype>(0, paid.size() - RememberedGoals)).join(u' '));
}

bool DailyProgressRewardPopup::IsOwed()
{
    return !GoalReward.GetOwed().isEmpty();
}

void DailyProgressRewardPopup::UpdatePopupContents()
{
    // Does nothing if the win has already recorded the debt, because the marks then make IsEarned
    // false.
    OweIfEarned();
    if (const auto owed = GoalReward.GetOwed(); !owed.isEmpty()) {
        m_icon = owed.first().id;
        m_amount = owed.first().amount;
    }
    AdManager::Instance()->SendRvSuggestedEvent(Placement);
    m_canDouble = AdManager::Instance()->IsRewardedReady();
    setBusy(false);
}

void DailyProgressRewardPopup::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

// The ad counts even if the day has changed or this popup is gone by then.
void DailyProgressRewardPopup::DoubleReward()
{
    // Copied before the ad starts, so the callback adds the amount that was on offer: 10 owed
    // becomes 20.
    const QList<PelResource> owed = GoalReward.GetOwed();
    if (m_busy || owed.isEmpty())
        return;
    setBusy(true);
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this), owed](bool earned) {
            // Must come before collect, which returns early while m_busy is set.
            if (self)
                self->setBusy(false);
            if (!earned)
                return;
            GoalReward.Owe(owed);
            if (self)
                self->collect(true);
            else
                GoalReward.Give(OwedBundle::Show::Unseen);
        },
        Placement);
}

// If the wallet refuses the reward (offline), the menu gives it later.
void DailyProgressRewardPopup::collect(bool doubled)
{
    if (m_busy || !IsShown())
        return;
    GoalReward.Give(OwedBundle::Show::InBoxes);
    AnalyticsManager::Instance()->OnPlayerCollectDailyProgressRewardEvent(doubled);
    HideAndDestroy();
}

// --- The help ---

void DailyProgressHelpPopup::UpdatePopupContents()
{
    // Stricter than the reward: with 5 lengths, 4 wins earn it but don't complete the day.
    m_complete = winsToday() >= GameManager::Instance()->difficulties().size();
    m_canPlay = !m_complete && BottomPanelController::Instance();
    emit changed();
}

void DailyProgressHelpPopup::goOn()
{
    if (m_canPlay)
        DailyWordCalendarReworked::Open();
    HideAndDestroy();
}

} // namespace Pelmora
