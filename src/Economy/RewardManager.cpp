#include "Economy/RewardManager.h"

#include "Core/Popups/RewardPopup.h"
#include "Core/Popups/UnlimitedLivesPopup.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/Panels/EconomyRewardsPanel.h"
#include "Engine/Saves.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <algorithm>

namespace Pelmora {

static bool isGiftShown()
{
    return Stage::exists() &&
           std::ranges::any_of(Stage::instance().layer(Stage::Layer::Popups)->childItems(), [](const QQuickItem *item) {
               const auto *panel = qobject_cast<const EconomyRewardsPanel *>(item);
               return panel && !panel->isDestroyed();
           });
}

bool RewardManager::IsHint(const QString &value)
{
    return IsCurrency(value) && value.startsWith(QLatin1String("HINT_"));
}

bool RewardManager::IsCurrency(const QString &value)
{
    return std::find(CurrencyIds::All.begin(), CurrencyIds::All.end(), value) != CurrencyIds::All.end();
}

bool RewardManager::IsUniqueReward(const QString &value)
{
    return value == ThemeRewardKey || value == PlayerAvatarRewardKey || value == PlayerTitleRewardKey ||
           value == UnlimitedLivesRewardKey;
}

CurrencyRequest RewardManager::ClaimReward(const QList<RewardItemData> &rewardItemData, Category category,
                                           const std::function<void()> &callback)
{
    const SaveAsOne together;
    QList<PelResource> currencies;
    bool hasAnnouncement = false;
    for (const RewardItemData &item : rewardItemData) {
        if (IsCurrency(item.itemType)) {
            currencies.append({item.itemType, item.itemAmount});
        } else if (std::optional<Announcement> announcement = applyUniqueReward(item)) {
            if (!hasAnnouncement)
                announcement->callback = callback;
            hasAnnouncement = true;
            m_announcements.append(*announcement);
        }
    }
    if (hasAnnouncement && !m_announcing.isRunning())
        m_announcing = startTask(this, announceAll());

    const auto finished = [callback = hasAnnouncement ? std::function<void()>() : callback](CurrencyRequest) {
        if (callback)
            callback();
    };
    if (!currencies.isEmpty())
        return EconomyManager::Instance()->GiveRevisedBundle(QStringList(), currencies, category, finished);
    finished({});
    return CurrencyRequest::Result::Success;
}

std::optional<RewardManager::Announcement> RewardManager::applyUniqueReward(const RewardItemData &item)
{
    const EconomySources &sources = economySources();
    const int number = item.itemID.toInt(); // 0 if it isn't a number
    if (item.itemType == ThemeRewardKey) {
        if (const std::optional<ClaimedTheme> theme = sources.collectTheme(item.itemID)) {
            saved<NormalModeDataHandler>().SaveThemeAsSelected(item.itemID);
            emit OnThemeSelected();
            return Announcement{item.itemType, theme->picture, text(theme->rarityKey).toUpper()};
        }
    } else if (item.itemType == PlayerAvatarRewardKey) {
        if (const std::optional<QString> picture = sources.avatarPicture(number)) {
            saved<PlayerStatsDataHandler>().SaveClaimedAvatarID(number);
            saved<PlayerStatsDataHandler>().SavePlayerAvatarID(number);
            saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(number);
            emit OnAvatarSelected();
            return Announcement{item.itemType, QUrl(assetUrl(QStringLiteral("Icons/") + *picture))};
        }
    } else if (item.itemType == PlayerTitleRewardKey) {
        if (const std::optional<QString> title = sources.titleName(number)) {
            saved<PlayerStatsDataHandler>().SavePlayerTitle(*title);
            saved<PlayerStatsDataHandler>().SaveUnlockedTitle(number);
            return Announcement{item.itemType, {}, text(QStringLiteral("title_") + *title).toUpper()};
        }
    } else if (item.itemType == UnlimitedLivesRewardKey) {
        if (sources.addUnlimitedLives(item.itemID))
            return Announcement{item.itemType};
    } else if (item.itemType == ItemIds::RemoveAdsToken) {
        EconomyManager::Instance()->GiveRemoveAdsToken();
        return Announcement{item.itemType, {}, text(QStringLiteral("remove_ads_thanks"))};
    }
    DebugUtils::LogError(QStringLiteral("There is no reward %1 %2; it is left out.").arg(item.itemType, item.itemID));
    return {};
}

Task<> RewardManager::announceAll()
{
    while (!m_announcements.isEmpty()) {
        if (Stage::exists()) { // currencies from the same reward are shown first
            co_await nextFrame();
            co_await until([] { return !isGiftShown(); });
        }
        const Announcement next = m_announcements.takeFirst();
        co_await announce(next);
    }
}

Task<> RewardManager::announce(Announcement announcement)
{
    BasePopup *popup = nullptr;
    // Without a callback, the player can continue while the popup closes.
    std::function<void()> closed = announcement.callback;
    if (!closed && !m_announcements.isEmpty())
        closed = [] {}; // wait for the popup to close, because another one follows
    if (Stage::exists() && announcement.rewardType == UnlimitedLivesRewardKey) {
        auto *lives = m_popups.GetObjById<UnlimitedLivesPopup>(QStringLiteral("unlimitedLivesPopup"),
                                                               QStringLiteral("Core/UnlimitedLivesPopup"));
        if (lives)
            lives->Show(closed);
        popup = lives;
    } else if (Stage::exists()) {
        auto *reward =
            m_popups.GetObjById<RewardPopup>(QStringLiteral("rewardPopup"), QStringLiteral("Core/RewardPopup"));
        if (reward)
            reward->Show(announcement.rewardType, announcement.picture, announcement.name, closed);
        popup = reward;
    }
    if (!popup) {
        if (closed)
            closed();
        co_return;
    }
    const QPointer<BasePopup> shown = popup;
    const std::function<bool()> gone = [shown] { return !shown || !shown->isActive(); };
    co_await until(gone);
}

} // namespace Pelmora
