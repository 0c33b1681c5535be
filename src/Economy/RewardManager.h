#pragma once

#include "Core/Popups/UIElements.h"
#include "Economy/Category.h"
#include "Economy/CurrencyRequest.h"
#include "Engine/Record.h"
#include "Engine/Service.h"

#include <QList>
#include <QUrl>

#include <functional>

namespace Pelmora {

// One reward of an offer: a currency, or something that the player keeps for good.
struct RewardItemData
{
    QString itemType;   // the currency, or one of RewardManager's keys
    QString itemID;     // which theme, avatar, title (by its place in the list) or pack of lives
    int itemAmount = 0; // of a currency
    FIELDS(itemType, itemID, itemAmount)
};

// Gives the player what an offer, a pass or a bundle holds. Unique rewards are announced one after another; currencies
// come together in the rewards panel.
class RewardManager : public QObject, public Service<RewardManager>
{
    Q_OBJECT

public:
    static constexpr QLatin1String ThemeRewardKey{"THEME"};
    static constexpr QLatin1String PlayerAvatarRewardKey{"PLAYER_AVATAR"};
    static constexpr QLatin1String PlayerTitleRewardKey{"PLAYER_TITLE"};
    static constexpr QLatin1String UnlimitedLivesRewardKey{"UNLIMITED_LIVES"};

    static bool IsHint(const QString &value);
    static bool IsCurrency(const QString &value);
    static bool IsUniqueReward(const QString &value);

    // Answers whether the currencies were given: unique rewards are in any case. The callback comes once: after the
    // first announcement, or without one after the rewards panel. What the game does not know is left out.
    CurrencyRequest ClaimReward(const QList<RewardItemData> &rewardItemData, Category category,
                                const std::function<void()> &callback = {});
    CurrencyRequest ClaimReward(const QString &itemType, const QString &itemID, int itemAmount, Category category,
                                const std::function<void()> &callback = {})
    {
        return ClaimReward({{itemType, itemID, itemAmount}}, category, callback);
    }

signals:
    void OnThemeSelected();
    void OnAvatarSelected();

private:
    struct Announcement
    {
        QString rewardType;
        QUrl picture;
        QString name;
        std::function<void()> callback;
    };

    std::optional<Announcement> applyUniqueReward(const RewardItemData &item);
    Task<> announceAll();
    Task<> announce(Announcement announcement);

    UIElements m_popups;
    QList<Announcement> m_announcements;
    TaskHandle m_announcing;
};

} // namespace Pelmora
