/*
 * Runs the season pass: it turns won games into points and levels, hands out rewards through the
 * economy and opens the premium track after a payment. The progress lives in
 * BattlePassDataHandler, while reward marks remember the spare passes and whether a season was
 * paid out. The season itself is parsed from its setting at each question, so a changed setting
 * counts at once. Points are added first and raiseLevelIfReached() follows. At the end of a
 * season, the unclaimed rewards must be worked out before the local data is deleted.
 */
#include "SeasonPass/BattlePassManager.h"

#include "Core/Popups/SimplePopup.h"
#include "Core/Widgets/CountdownIndicator.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Engine/TapGuard.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/RewardMarks.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/SeasonPassSettings.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

namespace {

constexpr OwedBundle PassRewards{"SeasonPassRewards", Category::BattlePass};

const QString SparePassesKey = QStringLiteral("SpareSeasonPasses"); // paid for, and waiting for a season
const QString PaidSeasonKey = QStringLiteral("SeasonPaidOut");      // set from the end of a season until the next one

int sparePasses()
{
    return rewardMark(SparePassesKey).toInt();
}

void setSparePasses(int count)
{
    // Zero or less is stored as an empty mark, which sparePasses() reads as 0 again.
    setRewardMark(SparePassesKey, count > 0 ? QString::number(count) : QString());
}

bool takesPass(const BattlePassManager &pass)
{
    // Without an announced season nothing is over, so a pass can still be activated. An announced
    // season that is switched off, has ended or has no readable end counts as over.
    const bool isOver = pass.GetActiveConfigData() && !pass.IsConfigAvailable();
    return !isOver && !pass.IsPremium();
}

void giveWelcomeGift(const BattlePassIAPSetting &purchase)
{
    PassRewards.Owe(RewardDataUtilities::GetResource({purchase.Rewards}));
    PassRewards.Give(OwedBundle::Show::InBoxes);
}

struct SeasonText
{
    // Optional, to tell a text without this field from one that says false. The first means that
    // no season is announced; the second ends one and lets ForgetEndedSeason() pay out.
    std::optional<bool> IsEnabled;
    QString EndTime = QStringLiteral("");
    FIELDS(IsEnabled, EndTime)
};

} // namespace

BattlePassManager::BattlePassManager(QObject *parent)
    : QObject(parent), battlePassSetting(readSettingsFile<BattlePassSetting>(QStringLiteral("BattlePass.json"))),
      battlePassIAPSetting(readSettingsFile<BattlePassIAPSetting>(QStringLiteral("BattlePassPurchase.json")))
{
    connect(EconomyManager::Instance(), &EconomyManager::OnProductRedeemed, this, [this](const QString &id) {
        if (id != battlePassIAPSetting.CloudPurchaseID)
            return;
        // The gift comes at once in both cases; only the pass itself may have to wait as a spare.
        giveWelcomeGift(battlePassIAPSetting);
        if (takesPass(*this))
            activatePremium();
        else // a late payment: the player has a pass by now, or the season is over
            setSparePasses(sparePasses() + 1);
    });
    keepUpToDate(this, Change::Settings | Change::Account, [this] {
        // Uses up one spare pass per season: of two, one is left and the player becomes premium,
        // and then IsPremium() keeps the next change from taking the other.
        if (sparePasses() == 0 || !IsSeasonOn() || IsPremium())
            return;
        // Both changes belong in one save, since a lower count without the premium flag would cost
        // the player a paid pass.
        const SaveAsOne together;
        setSparePasses(sparePasses() - 1);
        activatePremium();
    });
}

int BattlePassManager::OnLevelComplete(GameModes mode, int totalGuessCount)
{
    if (!SeasonPassSettings::BattlePassEnabled())
        return 0;
    const int gained = battlePassSetting.GetXPRewardOfGameMode(mode, totalGuessCount);
    // Takes the points gained, not a new total; GetXp() passes its points on in the same way.
    saved<BattlePassDataHandler>().SetBattlePassXP(gained);
    // Asked before the level is raised, so the win that reaches the last level adds nothing
    // towards the final gift. Later wins do.
    if (IsPremium() && GetRewardProgressLevel() >= battlePassSetting.LastLevel())
        saved<BattlePassDataHandler>().SetPremiumRewardProgressXp(gained);
    raiseLevelIfReached();
    return gained;
}

// Raises it by one level at most; the remaining points wait for the next game.
void BattlePassManager::raiseLevelIfReached()
{
    const int level = GetRewardProgressLevel();
    // The points are a running total that isn't reset at a new level. If 300 lead up to this level
    // and the level itself takes 100, the next one needs 400.
    const int needed = battlePassSetting.GetRequiredExpUntilLevel(level) + battlePassSetting.GetRequiredExp(level);
    if (level < battlePassSetting.LastLevel() && saved<BattlePassDataHandler>().GetBattlePassXP() >= needed)
        saved<BattlePassDataHandler>().SetCurrentLevel(level + 1);
}

void BattlePassManager::GetXp(int xpCountToAdd)
{
    saved<BattlePassDataHandler>().SetBattlePassXP(xpCountToAdd);
    raiseLevelIfReached();
}

std::optional<BattlePassConfigData> BattlePassManager::GetActiveConfigData() const
{
    const auto text = parseJson<SeasonText>(SeasonPassSettings::BattlePassConfig().toUtf8());
    // An unreadable text counts as no announced season, so ForgetEndedSeason() then leaves the
    // player's progress alone.
    if (!text || !text->IsEnabled)
        return {};
    return BattlePassConfigData{*text->IsEnabled, text->EndTime};
}

std::optional<DateTime> BattlePassManager::GetEndTime() const
{
    const auto config = GetActiveConfigData();
    const auto end = config ? DateTime::fromIso(config->EndTime) : std::nullopt;
    if (!end)
        return {};
    // A time without a zone is taken as UTC unchanged, any other is converted: 12:00 stays 12:00,
    // but 12:00+02:00 becomes 10:00.
    return end->kind() == DateTime::Kind::None ? end->withKind(DateTime::Kind::Utc) : end->toUtc();
}

void BattlePassManager::ShowTimeLeft(CountdownIndicator &countdown) const
{
    constexpr int ShownDays = 100;
    // An end in the past passes as well, because the difference is then negative.
    if (const auto end = GetEndTime(); end && *end - utcNow() < TimeSpan::fromDays(ShownDays))
        countdown.SetEndDate(*end);
}

bool BattlePassManager::IsConfigAvailable() const
{
    const auto config = GetActiveConfigData();
    const auto end = GetEndTime();
    return config && config->IsEnabled && end && *end > utcNow();
}

bool BattlePassManager::IsSeasonOn() const
{
    return SeasonPassSettings::BattlePassEnabled() && IsConfigAvailable();
}

// Games won between two seasons also raise the level, but nothing is owed for them.
void BattlePassManager::ForgetEndedSeason()
{
    // Only IsEnabled decides here. A season whose end time has passed but which is still enabled
    // keeps its data, so the player can go on collecting.
    const auto config = GetActiveConfigData();
    if (!config)
        return;
    const bool isPaid = !rewardMark(PaidSeasonKey).isEmpty();
    if (config->IsEnabled) {
        // Makes the payout possible again when this new season ends.
        if (isPaid)
            setRewardMark(PaidSeasonKey, {});
        return;
    }
    const SaveAsOne together;
    // The mark limits the payout to one per season. Later calls skip it but still delete the data,
    // which drops the levels won between two seasons.
    if (!isPaid) {
        const DoneByItself dueAnyway;
        PassRewards.GiveAtOnce(unclaimedRewards());
        setRewardMark(PaidSeasonKey, QStringLiteral("1"));
        // Notes each level reached on the premium track, so level 3 gives 1, 2 and 3. This has to
        // come before SaveEarned(), which depends on a level of the pass, and before the deletion
        // below, which takes away the level that the loop reads.
        for (int level = 1; IsPremium() && level <= GetRewardProgressLevel(); ++level)
            saved<BattlePassDataHandler>().SaveClaimedPremiumRewardLevel(level);
        PlayerStatsManager::Instance()->playerAvatarData.SaveEarned(); // one of them belongs to a level of the pass
    }
    saved<BattlePassDataHandler>().ForceDeleteLocalData();
}

QList<PelResource> BattlePassManager::unclaimedRewards() const
{
    QList<PelResource> rewards;
    // Index 0 belongs to level 1, so level 3 covers the indices 0 to 2. The limit keeps the index
    // inside the list of milestones.
    const int reached = std::min(GetRewardProgressLevel(), battlePassSetting.LastLevel());
    for (int index = 0; index < reached; ++index) {
        const MileStone &each = battlePassSetting.MileStones[index];
        if (!saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(index))
            rewards += RewardDataUtilities::GetResource(each.free.RewardData);
        if (IsPremium() && !saved<BattlePassDataHandler>().IsMileStonePremiumClaimed(index))
            rewards += RewardDataUtilities::GetResource(each.premium.RewardData);
    }
    if (isFinalGiftReady())
        rewards += RewardDataUtilities::GetResource(battlePassSetting.FinalPremiumRewardData);
    return rewards;
}

bool BattlePassManager::isFinalGiftReady() const
{
    const int cost = battlePassSetting.PremiumRewardXPCost;
    // A cost of 0 or less means that there is no final gift; without this check, 0 points would be
    // enough for one.
    return IsPremium() && cost > 0 && saved<BattlePassDataHandler>().GetPremiumRewardProgressXp() >= cost;
}

bool BattlePassManager::IsPremium() const
{
    return saved<BattlePassDataHandler>().IsPremium();
}

QString BattlePassManager::GetPremiumPrice() const
{
    const auto product = EconomyManager::Instance()->GetProductDataWithId(battlePassIAPSetting.PurchaseID);
    return product ? product->price : QString();
}

int BattlePassManager::GetRewardProgressLevel() const
{
    return saved<BattlePassDataHandler>().GetCurrentLevel();
}

double BattlePassManager::GetLevelProgress() const
{
    const int level = GetRewardProgressLevel();
    if (level >= battlePassSetting.LastLevel())
        return 1;
    const int points =
        saved<BattlePassDataHandler>().GetBattlePassXP() - battlePassSetting.GetRequiredExpUntilLevel(level);
    // The divisor is at least 1, so a level that needs no points can't divide by zero. The points
    // may exceed the level, because a win raises it only once: 150 of 100 shows as 1.
    return std::clamp(double(points) / std::max(1, battlePassSetting.GetRequiredExp(level)), 0.0, 1.0);
}

bool BattlePassManager::IsMilestoneUnlocked(const MileStone &mileStone) const
{
    // GetMileStoneLevel() counts from 0, so the first milestone unlocks at level 1. Asking for the
    // free reward is enough, as both tracks share the index.
    return GetRewardProgressLevel() >= battlePassSetting.GetMileStoneLevel(mileStone.free) + 1;
}

bool BattlePassManager::IsFreeMilestoneClaimed(const BattlePassMileStone &reward) const
{
    return saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(battlePassSetting.GetMileStoneLevel(reward));
}

bool BattlePassManager::IsPremiumMilestoneClaimed(const BattlePassMileStone &reward) const
{
    return saved<BattlePassDataHandler>().IsMileStonePremiumClaimed(battlePassSetting.GetMileStoneLevel(reward));
}

int BattlePassManager::GetUnClaimedRewardCount() const
{
    const int reached = std::min(GetRewardProgressLevel(), battlePassSetting.LastLevel());
    const bool premium = IsPremium();
    // Starts at 1 if the final gift is ready, otherwise at 0.
    int count = isFinalGiftReady();
    for (int index = 0; index < reached; ++index) {
        // Counts milestones, not single rewards: one with both its free and its premium reward
        // open adds 1.
        if (!saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(index) ||
            (premium && !saved<BattlePassDataHandler>().IsMileStonePremiumClaimed(index)))
            ++count;
    }
    return count;
}

void BattlePassManager::ClaimReward(const BattlePassMileStone &reward, bool isPremium,
                                    std::function<void()> onRewardClaimed)
{
    // An index from 0, in spite of the name; a negative one means that the reward isn't in the
    // settings.
    const int index = battlePassSetting.GetMileStoneLevel(reward);
    if (index < 0 || (isPremium ? saved<BattlePassDataHandler>().IsMileStonePremiumClaimed(index)
                                : saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(index)))
        return;
    const auto claimed = [this, index, onRewardClaimed](CurrencyRequest answer) {
        if (!answer)
            return;
        // Once due, the offer stays due until the popup opens, even if later claims wouldn't bring
        // it up themselves.
        m_isOfferDue = m_isOfferDue || offersPremiumAfter(index);
        if (m_isOfferDue)
            startTask(this, offerPremiumSoon());
        if (onRewardClaimed)
            onRewardClaimed();
    };
    // The reward and its claimed mark belong in one save: a reward without its mark could be
    // collected twice, and a mark without its reward would lose it.
    const SaveAsOne together;
    const CurrencyRequest given = EconomyManager::Instance()->GiveRevisedBundle(
        RewardDataUtilities::GetResource(reward.RewardData), Category::BattlePass, claimed);
    if (given && isPremium) {
        saved<BattlePassDataHandler>().SetMileStonePremiumClaimed(index, true);
        // Stored as a level that counts from 1, unlike the index in the line above.
        saved<BattlePassDataHandler>().SaveClaimedPremiumRewardLevel(index + 1);
    } else if (given) {
        saved<BattlePassDataHandler>().SetMileStoneFreeClaimed(index, true);
    }
}

bool BattlePassManager::offersPremiumAfter(int index) const
{
    const int cooldown = battlePassSetting.PopupCooldownLevel;
    if (index == 0 || IsPremium())
        return false;
    // With a cooldown of 3, the indices 3, 6 and 9 bring the offer. With -1, every index but 0
    // does, and with 0 or another negative number none does.
    return cooldown > 0 ? index % cooldown == 0 : cooldown == -1;
}

// Waits for the finger that collects the gifts: it would buy what opens under it. While there are more gifts, the offer
// stays due, and the next claim tries again.
Task<> BattlePassManager::offerPremiumSoon()
{
    constexpr double SecondsToRest = 3; // longer than between two calm taps
    co_await seconds(0.5);
    co_await until([] { return TapGuard::instance().secondsUntouched() >= SecondsToRest; });
    // Asked again after the wait, since much can change meanwhile. If several claims are waiting,
    // the first to open the popup clears the flag and the others do nothing.
    if (m_isOfferDue && GetUnClaimedRewardCount() == 0)
        OpenBattlePassPopup();
}

void BattlePassManager::IncreaseRewardProgress()
{
    const int level = GetRewardProgressLevel();
    const int price = battlePassSetting.GetRequiredHardCurrency(level);
    // The level is captured by value, so the answer works with the level whose price was paid.
    EconomyManager::Instance()->Use({CurrencyIds::GemsKey, price}, Category::BattlePass,
                                    [=, this](CurrencyRequest answer) {
                                        if (!answer)
                                            return;
                                        const int needed = battlePassSetting.GetRequiredExpUntilLevel(level) +
                                                           battlePassSetting.GetRequiredExp(level);
                                        // Players who already have more points keep them.
                                        GetXp(std::max(0, needed - saved<BattlePassDataHandler>().GetBattlePassXP()));
                                        saved<BattlePassDataHandler>().SavePurchasedRewardProgressLevels(level + 1);
                                        emit OnLevelSkipped();
                                    });
}

// Called whenever the store confirms the payment, even in a later run.
void BattlePassManager::activatePremium()
{
    // The welcome gift is left to the callers, because a spare pass already brought its gift when
    // it was redeemed.
    const SaveAsOne together;
    saved<BattlePassDataHandler>().SetIsPremium(true);
    saved<BattlePassDataHandler>().SetPurchaseDate(today()); // the pass opens the days of this month
    emit OnPremiumActivated();
}

void BattlePassManager::OnPurchasePremium(SimplePopup *popupToHide)
{
    // Keeps a payment from bringing the gift and the pass again to a player who is already
    // premium. The popup closes either way.
    if (takesPass(*this)) {
        const SaveAsOne together;
        giveWelcomeGift(battlePassIAPSetting);
        activatePremium();
    }
    if (popupToHide)
        popupToHide->Hide();
}

void BattlePassManager::GetPremiumFinalRewards()
{
    // Expects the caller to have compared the points with the cost, as
    // BattlePassPanel::collectFinalReward() does.
    const SaveAsOne together;
    const CurrencyRequest given = EconomyManager::Instance()->GiveRevisedBundle(
        {QStringLiteral("GIFT_BOX_RED")}, RewardDataUtilities::GetResource(battlePassSetting.FinalPremiumRewardData),
        Category::BattlePass, [this](CurrencyRequest answer) {
            if (answer)
                emit OnFinalRewardClaimed();
        });
    // If the gift is refused, the player keeps the points and can try again.
    if (given)
        saved<BattlePassDataHandler>().ResetPremiumRewardProgressXp();
}

} // namespace Pelmora
