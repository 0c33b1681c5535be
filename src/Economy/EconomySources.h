#pragma once

#include "Core/PelResource.h"
#include "Engine/Task.h"

#include <QList>
#include <QStringList>
#include <QUrl>

#include <functional>
#include <optional>

namespace Pelmora {

// How to present a bundle that is being granted.
struct RewardsShow
{
    enum class Style {
        Boxes,   // rewards jump out of boxes; the player claims them with a button
        Scroll,  // the same for many rewards
        Revised, // one reward after the other
        Collect, // without boxes: rewards fly straight to their counters
    };

    Style style = Style::Boxes;
    QStringList boxes; // icon names
    QList<PelResource> bundle;
    std::function<void()> finished; // called once, when the player has closed the panel
};

struct ClaimedTheme
{
    QUrl picture;
    QString rarityKey; // text key of the theme's rarity
};

bool showRewardsPanel(const RewardsShow &show);

// Functions of screens and features that the economy can't depend on. They are set at start-up and do nothing before.
struct EconomySources
{
    // Call it before the grant. Returns false if nothing is shown; `finished` isn't called then.
    std::function<bool(const RewardsShow &show)> showRewards = showRewardsPanel;

    // Returns whether the cloud has this device's progress. Uploads it if needed.
    std::function<Task<bool>()> agreeOnProgress = []() -> Task<bool> { co_return true; };

    std::function<void()> showMissingGems = [] {};
    std::function<void()> showMoreEnergy = [] {};
    // Opens the shop at this category, or at the top if the name is empty. Not set if there is no shop.
    std::function<void(const QString &categoryName)> openShop;
    std::function<void()> initializeShop = [] {}; // prices are known when this is called

    // Rewards that the player keeps forever. Each function returns what to show, or nothing if the reward doesn't
    // exist. collectTheme also gives the player all pieces of the theme; avatars are shown by icon name.
    std::function<std::optional<ClaimedTheme>(const QString &themeId)> collectTheme = [](auto &) {
        return std::nullopt;
    };
    std::function<std::optional<QString>(int avatarId)> avatarPicture = [](int) { return std::nullopt; };
    std::function<std::optional<QString>(int titleId)> titleName = [](int) { return std::nullopt; };
    std::function<bool(const QString &packId)> addUnlimitedLives = [](const QString &) { return false; };
};

inline EconomySources &economySources()
{
    static EconomySources sources;
    return sources;
}

} // namespace Pelmora
