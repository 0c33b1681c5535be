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

// A reward of an offer: a currency, or something that the player keeps forever.
struct RewardItemData
{
    QString itemType;   // a currency, or one of RewardManager's keys
    QString itemID;     // of the theme, avatar, title or pack of lives
    int itemAmount = 0; // only for currencies
    FIELDS(itemType, itemID, itemAmount)
};

// Grants the rewards of an offer, pass or bundle. Unique rewards are announced one after the other; currencies are
// shown together on the rewards panel.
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

    // Returns whether the currencies were granted; unique rewards always are. Calls `callback` once: after the first
    // announcement, or after the rewards panel if there is none. Unknown rewards are ignored.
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
