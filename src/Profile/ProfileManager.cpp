/*
 * Changes the player's name locally first and then brings the account into line with it.
 * TryUpdatePlayerName() saves the name, its price and a note in the preferences, and tellAccount()
 * starts a single task that sends the noted name until it is accepted or refused. The list of
 * prices shows which paid changes are still unanswered, so a refusal can give back the right
 * number of them. Since the player can rename again during each wait, the task compares its name
 * with the saved one before and after the request.
 */
#include "Profile/ProfileManager.h"

#include "Accounts/UserAccountManager.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/OwedBundle.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Platform/Accounts.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "Profile/NameRules.h"
#include "Profile/WaitingScreen.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RewardMarks.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/WorldWatch.h"

#include <algorithm>

namespace Pelmora {

namespace {

const QString Stamp = QStringLiteral("[Profile]");
const QString UntoldName = QStringLiteral("UntoldPlayerName"); // a name that wasn't sent to the account yet
constexpr OwedBundle NameRefund{"NameRefund", Category::PlayerNameChange};

// What the player paid for each new name that the account hasn't accepted yet. Saved with the progress that paid.
const QString UntoldPrices = QStringLiteral("UntoldNamePrices");

QStringList untoldPrices()
{
    // The mark holds the prices in order of payment, such as "100 250". Without SkipEmptyParts an
    // empty mark would count as one unanswered change.
    return rewardMark(UntoldPrices).split(u' ', Qt::SkipEmptyParts);
}

void saveUntoldPrices(const QStringList &prices)
{
    setRewardMark(UntoldPrices, prices.join(u' '));
}

// Undoes that many name changes. If the player has paid for another name meanwhile, that one becomes the free change.
void giveBack(qsizetype changes)
{
    QStringList prices = untoldPrices();
    int gems = 0;
    // Takes the highest prices first. With "100 300 200" and two changes, the player gets 300 +
    // 200 = 500 gems back, and "100" stays for the change that is still open.
    for (; changes > 0 && !prices.isEmpty(); --changes) {
        const auto highest = std::ranges::max_element(prices, {}, [](const QString &price) { return price.toInt(); });
        gems += highest->toInt();
        prices.erase(highest);
        saved<PlayerStatsDataHandler>().TakeBackNameChange();
    }
    saveUntoldPrices(prices);
    if (gems > 0)
        NameRefund.GiveAtOnce({{CurrencyIds::GemsKey, gems}});
    SaveDataManager::Instance()->StartPush(); // the player may have left already, and continue on another phone
}

// Whether the account's answer is about the progress here. Another phone may have newer progress, also with the name.
bool isUpToDate()
{
    return Platform::services().accounts->isSignedIn() && !UserAccountManager::Instance()->IsVisiting() &&
           SaveDataManager::Instance()->CloudSaveController->IsCompared;
}

// Covers the screen while waiting for the account.
class Waiting
{
public:
    // A local variable of this type in a coroutine also hides the screen if the coroutine is
    // destroyed while it waits.
    Waiting() { showWaitingScreen(true); }
    ~Waiting() { showWaitingScreen(false); }
    Q_DISABLE_COPY_MOVE(Waiting)
};

void reportChange(const QString &newName)
{
    AnalyticsManager *analytics = AnalyticsManager::Instance();
    if (!analytics)
        return;
    // Only the length of the name is reported, not the name itself.
    const QVariantMap fields{{"language", GameManager::Instance()->SelectedLanguageName()},
                             {"nameLength", int(newName.size())}};
    analytics->LogCloudAnalyticsEvent(QStringLiteral("change_name"), fields);
    analytics->LogVantigoAnalyticsEvent(QStringLiteral("change_name"), fields);
}

} // namespace

ProfileManager::ProfileManager()
{
    keepUpToDate(this, Change::Line | Change::Account, [this] { tellAccount(); });
}

Task<QString> ProfileManager::GetPlayerName()
{
    const QString own = saved<PlayerStatsDataHandler>().GetPlayerName();
    if (!own.isEmpty())
        co_return own;
    // Created only after the local name has turned out to be empty, so a known name is returned
    // without covering the screen.
    const Waiting waiting;
    const Platform::Answer<QString> name = co_await Platform::services().accounts->loadPlayerName();
    if (!name)
        DebugUtils::LogError(QStringLiteral("%1 An error occurred while loading player name. Error: %2")
                                 .arg(Stamp, name.failure.message));
    co_return name ? name.value : QString();
}

void ProfileManager::OpenChangeNamePopup()
{
    startTask(this, askForName());
}

Task<> ProfileManager::askForName()
{
    const QString name = co_await GetPlayerName();
    // Without a name from the save or the account, no popup opens.
    if (name.isEmpty())
        co_return;
    if (auto *popup = createView<ProfileChangeName>(QStringLiteral("Profile/ChangeNamePopup"),
                                                    Stage::instance().layer(Stage::Layer::Popups))) {
        endWithScene(popup);
        popup->Open(name);
    }
}

void ProfileManager::TryUpdatePlayerName(const QString &newName, std::optional<int> paidGems)
{
    {
        // Groups the saves of price and name. The block closes before tellAccount(), so the group
        // has ended when the sending starts.
        const SaveAsOne together;
        // Tests whether there is a price, not its amount: a price of 0 is also noted and counts as
        // one paid change.
        if (paidGems) {
            saveUntoldPrices(untoldPrices() << QString::number(*paidGems));
            saved<PlayerStatsDataHandler>().SavePlayerName(newName);
        } else {
            saved<PlayerStatsDataHandler>().TakePlayerName(newName);
        }
        Preferences::instance().setText(UntoldName, newName);
    }
    tellAccount();
}

void ProfileManager::tellAccount()
{
    // A running task needs no restart, because it reads the noted name again in each round.
    if (!m_telling.isRunning())
        m_telling = startTask(this, tellUntilTaken());
}

// Retries until the account accepts or refuses the name. Stops if the save has a different name by now, for example
// because the player has switched to another account.
Task<> ProfileManager::tellUntilTaken()
{
    constexpr double SecondsToNextTry = 30;
    Preferences &preferences = Preferences::instance();
    Platform::Accounts &accounts = *Platform::services().accounts;
    while (preferences.has(UntoldName)) {
        while (!isUpToDate())
            co_await realSeconds(1);
        // Read after the wait above, which can last long, so that the latest name is sent.
        const QString name = preferences.getText(UntoldName);
        if (name != saved<PlayerStatsDataHandler>().GetPlayerName()) {
            preferences.remove(UntoldName);
            co_return;
        }
        // Counted before the request, because payments made during it belong to a later name. If
        // "100" becomes "100 250" meanwhile, this answer settles one change: acceptance leaves
        // "250", refusal gives back 250 and leaves "100".
        const qsizetype changes = untoldPrices().size();
        Platform::Answer<QString> taken = co_await Platform::answerInTime(accounts.updatePlayerName(name));
        // Only a validation failure is a refusal. Other failures leave name and prices alone, and
        // the name is sent again later.
        const bool isRefused = taken.failure.kind == Platform::Failure::Kind::Validation;
        if (!taken)
            DebugUtils::LogError(QStringLiteral("%1 An error occurred while updating player name. Error: %2")
                                     .arg(Stamp, taken.failure.message));
        else
            reportChange(name);
        // From here on, taken holds the name that the account has, whether the new one was
        // accepted or refused.
        if (isRefused) // the old name stays
            taken = co_await Platform::repeated([] { return Platform::services().accounts->loadPlayerName(); });
        // The waits above may have outlasted a sign-out or a switch of accounts. Then nothing is
        // settled, and the round starts over after the pause.
        if (!taken || !isUpToDate()) {
            co_await realSeconds(SecondsToNextTry);
            continue;
        }
        // Must stay behind the last co_await of the round, so that the group of saves isn't held
        // open during a wait.
        const SaveAsOne together;
        const bool isRenamedAgain = name != saved<PlayerStatsDataHandler>().GetPlayerName();
        // If the saved name is the one that was sent, all prices are settled, even if the player
        // changed to another name and back during the request.
        const qsizetype answered = isRenamedAgain ? changes : untoldPrices().size();
        if (isRefused)
            giveBack(answered);
        else
            saveUntoldPrices(untoldPrices().mid(answered));
        // The note stays in the preferences, so the next round sends the newer name.
        if (isRenamedAgain)
            continue;
        if (isRefused)
            showNotice({"UI/user", "profile_name_title", "profile_name_refused"});
        preferences.remove(UntoldName);
        // Also covers an account that accepts the name but answers with a different form of it.
        if (taken.value != name)
            saved<PlayerStatsDataHandler>().TakePlayerName(taken.value);
        GameEventsManager::Instance()->PlayerNameChanged(taken.value);
        SaveDataManager::Instance()->StartPush(); // a new name alone isn't uploaded when the player leaves
    }
}

// --- The popup ---

void ProfileChangeName::Open(const QString &currentName)
{
    m_currentName = currentName;
    setActive(true);
    // From here on, any change of active destroys the popup, so this must come after
    // setActive(true).
    connect(this, &View::activeChanged, this, &View::destroy); // when it has slid away
    emit opened();
}

void ProfileChangeName::CheckValidity(const QString &name)
{
    m_errorMessage = refusalOfName(name);
    m_canSave = m_errorMessage.isEmpty();
    emit checked();
}

void ProfileChangeName::Save(const QString &name)
{
    // Checks again, because the name may differ from the one that was checked last.
    CheckValidity(name);
    if (!m_canSave || !IsShown())
        return;
    CloseClicked();
    if (ProfileManager *profile = ProfileManager::Instance())
        profile->TryUpdatePlayerName(name);
}

} // namespace Pelmora
