#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Core/PelResource.h"
#include "Engine/Task.h"

#include <QList>
#include <QStringList>
#include <QUrl>

#include <functional>
#include <optional>

namespace Pelmora {

// What the player is to see of a bundle that is being granted.
struct RewardsShow
{
    enum class Style {
        Boxes,   // the rewards jump out of the boxes, and are claimed with a button
        Scroll,  // the same with many rewards
        Revised, // one reward after another
        Collect, // no boxes: they fly straight to where they are kept
    };

    Style style = Style::Boxes;
    QStringList boxes; // their icons
    QList<PelResource> bundle;
    std::function<void()> finished; // once, when the player is done with it
};

struct ClaimedTheme
{
    QUrl picture;
    QString rarityKey; // of the text that names its rarity
};

bool showRewardsPanel(const RewardsShow &show);

// What the wallet asks of screens and of the features above it. Start-up fills these in; until then each does nothing.
struct EconomySources
{
    // Called before the grant. False: there is nothing to see, and `finished` will not be called.
    std::function<bool(const RewardsShow &show)> showRewards = showRewardsPanel;

    // Whether the cloud has the progress of this device, which is uploaded if need be.
    std::function<Task<bool>()> agreeOnProgress = []() -> Task<bool> { co_return true; };

    std::function<void()> showMissingGems = [] {};
    std::function<void()> showMoreEnergy = [] {};
    // At this category, or at its top for an empty name. Not set while there is no store.
    std::function<void(const QString &categoryName)> openShop;
    std::function<void()> initializeShop = [] {};                 // prices are known by then
    std::function<bool()> isSaleAvailable = [] { return false; }; // on gem packs
    std::function<void(AchievementType type, int amount)> reportMissionProgress = [](AchievementType, int) {};

    // Rewards that are kept for good: what to show of them, or an empty answer when there is no such thing. A collected
    // theme is the player's with all its pieces; an avatar is shown by the name of its icon; titles go by their place
    // in the list.
    std::function<std::optional<ClaimedTheme>(const QString &themeId)> collectTheme = [](auto &) {
        return std::nullopt;
    };
    std::function<std::optional<QString>(int avatarId)> avatarPicture = [](int) { return std::nullopt; };
    std::function<std::optional<QString>(int place)> titleName = [](int) { return std::nullopt; };
    std::function<bool(const QString &packId)> addUnlimitedLives = [](const QString &) { return false; };
};

inline EconomySources &economySources()
{
    static EconomySources sources;
    return sources;
}

} // namespace Pelmora
