/*
 * Keeps the player's lives: a lost game takes one, time brings them back, and packs make them
 * unlimited for a while. A task calls refill every second, which works out the lives due from the
 * wallet's balance and a saved stamp; takeLife calls it as well, so the wait begins at once.
 * Unlimited lives are saved as a beginning and a duration, and the time left is worked out from
 * these on each request. The constructor puts functions that capture this manager into shared
 * sources, and the destructor must take them out again.
 */
#include "Levels/Lives/NormalModeEnergyManager.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/Counters/LivesSource.h"
#include "Economy/EconomyManager.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Engine/SettingsFile.h"
#include "Levels/LevelsSettings.h"
#include "Levels/Lives/NormalModeMoreEnergyPopup.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

namespace {

const QString Lives = CurrencyIds::NormalModeEnergyKey;

int balance()
{
    return EconomyManager::Instance()->GetBalance(Lives);
}

// Unlimited lives that were won before the server's time was known run on the phone's clock, which may be wrong. The
// preference saves when they began.
const QString PhoneClockKey = QStringLiteral("UnlimitedLivesByPhoneClock");

QString unlimitedLivesBeginning()
{
    return QString::number(saved<NormalModeDataHandler>().GetUnlimitedLivesLastIncrease().toUtc().toUnixSeconds());
}

bool runOnPhoneClock()
{
    const Preferences &preferences = Preferences::instance();
    // The text must match the saved beginning, so a preference left over from another period is
    // ignored.
    return preferences.has(PhoneClockKey) && preferences.getText(PhoneClockKey) == unlimitedLivesBeginning();
}

void saveUnlimitedLives(int seconds) // from now on
{
    const ChronoManager &clock = *ChronoManager::Instance();
    // The duration and the beginning belong together. A save with only one of them changed would
    // give a wrong time left.
    const SaveAsOne together;
    saved<NormalModeDataHandler>().SetUnlimitedLivesLastDuration(seconds);
    saved<NormalModeDataHandler>().SetUnlimitedLivesLastIncrease(clock.IsStarted() ? clock.LocalizedServerTime()
                                                                                   : localNow());
    // Comes after the new beginning is set, because unlimitedLivesBeginning reads it back from the
    // save.
    if (clock.IsStarted())
        Preferences::instance().remove(PhoneClockKey);
    else
        Preferences::instance().setText(PhoneClockKey, unlimitedLivesBeginning());
}

// The wallet is empty before its first connection, but new players start with all lives.
bool isNewPlayer()
{
    return saved<NormalModeDataHandler>().GetFirstTimeSettingEnergy();
}

} // namespace

// The duration is in minutes. An unknown id gives no value, which is different from a pack of 0
// minutes.
std::optional<int> UnlimitedLivesSettings::GetUnlimitedLivesDuration(const QString &packID) const
{
    for (const Pack &pack : UnlimitedLivesPacks) {
        if (pack.ID == packID)
            return pack.Duration;
    }
    return {};
}

NormalModeEnergyManager::NormalModeEnergyManager()
    : unlimitedLivesSettings(readSettingsFile<UnlimitedLivesSettings>(QStringLiteral("UnlimitedLives.json"))),
      m_config(readEnergyConfig(LevelsSettings::NormalModeEnergyConfig()))
{
    const GameEventsManager *events = GameEventsManager::Instance();
    connect(events, &GameEventsManager::OnNormalModeLoss, this, &NormalModeEnergyManager::takeLife);
    // This signal and the daily one report victories too, so the state is checked here.
    // OnNormalModeLoss needs no check.
    connect(events, &GameEventsManager::OnWordRunGameOver, this, [this](const WordRunGameEvents::Data &game) {
        if (game.gameState == WordRunGameEvents::GameState::Defeat)
            takeLife();
    });
    connect(events, &GameEventsManager::OnDailyGameOver, this, [this](const DailyGameEvents::Data &game) {
        if (game.gameState == DailyGameEvents::GameState::Defeat)
            takeLife();
    });

    LivesSource &source = LivesSource::instance();
    source.MaxEnergy = [this] { return MaxEnergy(); };
    source.HasAll = isNewPlayer;
    source.GetRemainingTimeToNextLife = [this] { return GetRemainingTimeToNextLife(); };
    source.CheckEnergy = [this] { return CheckEnergy(); };
    source.IsUnlimitedLivesActive = [this] { return IsUnlimitedLivesActive(); };
    source.UnlimitedLivesTimeLeft = [this] { return UnlimitedLivesTimeLeft(); };
    economySources().addUnlimitedLives = [this](const QString &ID) { return AddUnlimitedLives(ID); };
    economySources().showMoreEnergy = UniversalPopupManager::EnableMoreEnergyPopup;
    // There is nothing to go on with after an offer opened this way, so it gets an empty function.
    UniversalPopupManager::moreEnergyPopup = [this] { offerLives({}); };

    keepUpToDate(this, Change::ServerTime, [this] {
        // Moves a period from the phone's clock to the server's. If 1800 of 3600 seconds are left
        // by the phone's clock, 1800 are saved from the server's present time. This removes the
        // preference, so it happens once for each such period.
        if (ChronoManager::Instance()->IsStarted() && runOnPhoneClock()) {
            const DoneByItself dueAnyway;
            saveUnlimitedLives(UnlimitedLivesTimeLeft());
        }
        if (IsUnlimitedLivesActive())
            ActivateUnlimitedLives();
    });
    startTask(this, keepRefilling());
}

NormalModeEnergyManager::~NormalModeEnergyManager()
{
    // keepRefilling has no end of its own and uses this manager, so it must stop first.
    stopTasks(this);
    UniversalPopupManager::moreEnergyPopup = {};
    // A fresh EconomySources supplies the values for these two functions, and those set by others
    // stay untouched.
    const EconomySources withoutLives;
    economySources().showMoreEnergy = withoutLives.showMoreEnergy;
    economySources().addUnlimitedLives = withoutLives.addUnlimitedLives;
    LivesSource::instance().forgetRules();
    emit LivesSource::instance().UnlimitedLivesDeactivated();
}

// --- Lives ---

void NormalModeEnergyManager::offerLives(const std::function<void()> &goOn)
{
    const QString popup = QStringLiteral("Levels/NormalModeMoreEnergyPopup");
    auto *offer = m_popups.GetObjById<NormalModeMoreEnergyPopup>(popup, popup);
    endWithScene(offer);
    // An offer that is already open keeps the function it was opened with.
    if (offer && !offer->IsShown())
        offer->Open(m_config, goOn);
}

bool NormalModeEnergyManager::HasLives() const
{
    return IsUnlimitedLivesActive() || isNewPlayer() || balance() > 0;
}

// goOn is for the offer alone. When there are lives, it isn't called, and the caller goes on by
// itself after the true result.
bool NormalModeEnergyManager::CheckEnergy(const std::function<void()> &goOn)
{
    if (HasLives())
        return true;
    offerLives(goOn);
    return false;
}

TimeSpan NormalModeEnergyManager::GetRemainingTimeToNextLife() const
{
    const DateTime since = saved<NormalModeDataHandler>().GetEnergyRegenStamp();
    if (since == DateTime::minimum() || !ChronoManager::Instance()->IsStarted()) // no refill without the server's time
        return {};
    // With a beginning at 10:00 and 1200 seconds for a life, 15 minutes are left at 10:05. The
    // result falls below zero while a life that is due can't be given, as without a connection.
    return since + TimeSpan::fromSeconds(m_config.RefillTime) - ChronoManager::Instance()->ServerTime();
}

Task<> NormalModeEnergyManager::keepRefilling()
{
    for (;;) {
        refill();
        co_await realSeconds(1);
    }
}

void NormalModeEnergyManager::refill()
{
    // The order matters, because fillForTheFirstTime changes the wallet and the save. It runs only
    // for a new player and once there are currencies; if it fails, nothing is refilled this time.
    if (!EconomyManager::Instance()->currencies || (isNewPlayer() && !fillForTheFirstTime()) ||
        !ChronoManager::Instance()->IsStarted())
        return;
    const DateTime since = saved<NormalModeDataHandler>().GetEnergyRegenStamp();
    const LivesRefill refilled = refillLives(balance(), since, ChronoManager::Instance()->ServerTime(), m_config);
    // The stamp can change without a life being due: it starts when the first life is missing and
    // is cleared when all are there.
    if (refilled.lives > 0)
        give(refilled);
    else if (refilled.since != since)
        saved<NormalModeDataHandler>().SetEnergyRegenStamp(refilled.since);
}

// The wallet accepts nothing offline, so lives that came back meanwhile are given once there is a connection.
void NormalModeEnergyManager::give(const LivesRefill &refilled)
{
    if (!EconomyCurrencies::HasConnection())
        return;
    EconomyManager::Instance()->Give({Lives, refilled.lives}, Category::normalModeEnergyRegen,
                                     [&](CurrencyRequest given) {
                                         // The stamp moves on only after the wallet has accepted
                                         // the lives. After a refusal it stays, so the next refill
                                         // works them out again and none are lost.
                                         if (given)
                                             saved<NormalModeDataHandler>().SetEnergyRegenStamp(refilled.since);
                                     });
}

bool NormalModeEnergyManager::fillForTheFirstTime()
{
    if (!EconomyCurrencies::HasConnection()) {
        // Once anything else creates this record, the player would no longer count as new.
        if (!saved<NormalModeDataHandler>().GetDataNormalModeGeneralData())
            saved<NormalModeDataHandler>().SetFirstTimeSettingEnergy(true);
        return false;
    }
    const SaveAsOne together;
    bool isFilled = false;
    // Sets the balance and doesn't add to it, so trying again can't give more than the most lives.
    // The callback writes to a local variable, so it has to run before this method returns.
    EconomyManager::Instance()->ResetBalance(Lives, Category::NormalModeEnergy, m_config.MaxEnergy,
                                             [&](CurrencyRequest given) { isFilled = bool(given); });
    // Until the wallet has been filled the player still counts as new, so the next refill tries
    // again.
    if (isFilled)
        saved<NormalModeDataHandler>().SetFirstTimeSettingEnergy();
    return isFilled;
}

void NormalModeEnergyManager::takeLife()
{
    // Unlimited lives cost nothing, and an empty wallet must not go below 0.
    if (IsUnlimitedLivesActive() || balance() <= 0)
        return;
    EconomyManager::Instance()->Use({Lives, 1}, Category::NormalModeEnergy);
    refill(); // the next one begins to come back now
}

// --- Unlimited lives ---

int NormalModeEnergyManager::UnlimitedLivesTimeLeft() const
{
    const DateTime since = saved<NormalModeDataHandler>().GetUnlimitedLivesLastIncrease();
    if (since == DateTime::minimum())
        return 0;
    constexpr double SlowestClock = 10 * 60; // a phone that is further behind must wait for the server's time
    const ChronoManager &clock = *ChronoManager::Instance();
    const bool isOwnClock = runOnPhoneClock();
    // The time passed must be measured with the clock that set the beginning. A period begun on
    // the phone's clock stays on it, even when the server's time is known, until it has been moved
    // over.
    const DateTime now = clock.IsStarted() && !isOwnClock ? clock.ServerTime() : utcNow();
    const double passed = (now - since.toUtc()).totalSeconds(); // whatever the clocks here show
    // A beginning by the server's time lies ahead of a slow phone. 15 minutes behind makes passed
    // -900, below the limit of -600, so nothing is left for now; 5 minutes behind makes it -300,
    // which the clamp below turns into 0, so the full duration remains.
    if (!clock.IsStarted() && !isOwnClock && passed < -SlowestClock)
        return 0;
    // The upper limit keeps the number within the range of int, however long ago the period began.
    // With a duration of 3600 and 1000 seconds passed, 2600 are left; a period that is over gives
    // 0.
    return std::max(0,
                    saved<NormalModeDataHandler>().GetUnlimitedLivesLastDuration() - int(std::clamp(passed, 0.0, 2e9)));
}

bool NormalModeEnergyManager::AddUnlimitedLives(const QString &ID)
{
    const auto minutes = unlimitedLivesSettings.GetUnlimitedLivesDuration(ID);
    if (minutes)
        AddUnlimitedLivesTime(*minutes);
    else
        DebugUtils::LogError(QStringLiteral("Unlimited lives pack with id %1 not found.").arg(ID));
    return minutes.has_value();
}

void NormalModeEnergyManager::AddUnlimitedLivesTime(int minutes)
{
    // New time is added to what is left and the whole is saved from now on. With 600 seconds left,
    // a pack of 30 minutes gives 600 + 1800 = 2400.
    saveUnlimitedLives(UnlimitedLivesTimeLeft() + minutes * 60);
    ActivateUnlimitedLives();
}

void NormalModeEnergyManager::ClearUnlimitedLivesTime()
{
    // A duration of 0 ends the period for every later request; the call below stops the countdown
    // and tells the listeners.
    saveUnlimitedLives(0);
    DectivateUnlimitedLives();
}

void NormalModeEnergyManager::ActivateUnlimitedLives()
{
    emit LivesSource::instance().UnlimitedLivesActivated();
    // Activation can come while a countdown is running, for example when more time is added.
    // Without this the countdown would be subscribed twice.
    GlobalTimerManager::Instance()->Unsubscribe(this, &NormalModeEnergyManager::countUnlimitedLives);
    GlobalTimerManager::Instance()->Subscribe(1, this, &NormalModeEnergyManager::countUnlimitedLives, true);
}

void NormalModeEnergyManager::countUnlimitedLives()
{
    const int left = UnlimitedLivesTimeLeft();
    // The last update, with 0, goes out before the signal that unlimited lives are over.
    emit LivesSource::instance().UnlimitedLivesDurationUpdated(left);
    if (left <= 0)
        DectivateUnlimitedLives();
}

void NormalModeEnergyManager::DectivateUnlimitedLives()
{
    // The countdown is stopped first, so a listener that activates unlimited lives again in answer
    // to the signal keeps its new subscription.
    GlobalTimerManager::Instance()->Unsubscribe(this, &NormalModeEnergyManager::countUnlimitedLives);
    emit LivesSource::instance().UnlimitedLivesDeactivated();
}

} // namespace Pelmora
