/*
 * Connects the letter-board game to the shared handling of events: it looks up configurations by
 * id, keeps a copy of the current one, and supplies the starting keys and the button's text. It
 * also estimates whether the events within a given time leave enough to do for a mission. Progress
 * comes from the saves, which hold one active event at a time.
 */
#include "Seltrane/EventHandler.h"

#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"

namespace Pelmora::Seltrane {

namespace {

// How many times the player can still do this in an event. The number of words is a low estimate: counting them would
// need the solver.
int roomIn(const SeltraneConfig &event, AchievementType deed)
{
    constexpr int WordsInLevel = 5;
    const SeltraneDataHandler &saves = SeltraneManager::saves();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    int levels = int(event.levels.size()), points = 0;
    bool isOneOpen = false;
    // The saves describe only the active event. Any other counts as untouched, with all its levels
    // and no points.
    if (event.eventConfig.id == saves.GetAtiveConfigId()) {
        const int unshown = saves.GetRewardedPoints(language); // of a level that the landing page hasn't added yet
        // Unshown points stand for one more finished level: of 9 levels with 3 completed and
        // points waiting, 5 are left.
        levels -= int(saves.GetCompletedLevels(language).size()) + (unshown > 0);
        points = saves.GetProgressPoints(language) + unshown;
        isOneOpen = !saves.GetUnlockedLevelBoard(language).isEmpty();
    }
    switch (deed) {
    case AchievementType::OpenXGiftsInSeltrane:
        // With 40 points, milestones at 20, 40 and 60 leave one gift, since the one at 40 is
        // already reached.
        return int(
            std::ranges::count_if(event.milestones, [=](const Milestone &each) { return each.unlockPoints > points; }));
    case AchievementType::RevealXPanelsInSeltrane:
        // An open level has had its panel revealed, so it no longer counts.
        return levels - isOneOpen;
    case AchievementType::FindXWordsInSeltrane:
        // The open level is left out, as some of its words may be found already: 5 levels with one
        // open give 20 words.
        return (levels - isOneOpen) * WordsInLevel;
    default:
        return levels;
    }
}

} // namespace

EventHandler::EventHandler(SeltraneManager &manager)
    : EventGameHandler(
          {.name = QStringLiteral("Seltrane"),
           .logTag = QStringLiteral("Seltrane"),
           .featureId = QStringLiteral("seltrane"),
           .currency = CurrencyIds::SeltraneToken,
           .category = Category::Seltrane,
           .scenes = {QStringLiteral("SeltraneLanding"), QStringLiteral("SeltraneGame")},
           .shortcuts = {{QStringLiteral("default"),
                          {QStringLiteral("Seltrane/SeltraneShortcut"), QStringLiteral("seltrane_name")}}}},
          SeltraneManager::saves()),
      m_manager(manager)
{}

// The pointer leads into allConfigs, so don't keep it beyond the next reading of the
// configurations.
const SeltraneConfig *EventHandler::find(int configId) const
{
    for (const SeltraneConfig &config : allConfigs) {
        if (config.eventConfig.id == configId)
            return &config;
    }
    return nullptr;
}

bool EventHandler::IsConfigValid(int configId) const
{
    const SeltraneConfig *config = find(configId);
    if (config && config->isComplete(m_manager.Difficulties))
        return true;
    logInvalidConfig(configId);
    return false;
}

QString EventHandler::EventButtonText() const
{
    if (!CurrentConfig)
        return {};
    // The total is the area of the grid, not the length of the list of levels.
    return text(QStringLiteral("seltrane_levels_completed")) + u' ' +
           writtenFraction(m_manager.GetCompletedLevels().size(), CurrentConfig->gridSize->GetGridArea());
}

bool EventHandler::HasRoomFor(const RequiredAchievement &goal, TimeSpan timeLeft) const
{
    int room = 0;
    for (const int id : EventsWithin(timeLeft))
        room += std::max(0, roomIn(*find(id), goal.AchievementType));
    // A goal without objectives asks for 0 and passes.
    return room >= goal.Objectives.value(0);
}

void EventHandler::TakeConfig(int configId)
{
    const SeltraneConfig *config = configId < 0 ? nullptr : find(configId);
    // A copy, so it stays valid when allConfigs is read again. A negative or unknown id empties
    // it.
    CurrentConfig = config ? std::optional(*config) : std::nullopt;
}

// Players can earn keys before their first event. Those are added to the event's own, but keys that are left over from
// another event are not.
int EventHandler::StartingBalance() const
{
    // Needs CurrentConfig to be set, and the saved id from before ForgetProgress() replaces it.
    // With 5 initial keys and a balance of 3, a first event starts with 8 and a later one with 5.
    const bool isFollowing = SeltraneManager::saves().GetAtiveConfigId() >= 0;
    const int earned = isFollowing ? 0 : EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken);
    return CurrentConfig->initialBalance + earned;
}

void EventHandler::ForgetProgress(int configId)
{
    SeltraneManager::saves().ChangeActiveConfigId(configId);
}

void EventHandler::OpenGame()
{
    m_manager.LoadLandingPageScene();
}

} // namespace Pelmora::Seltrane
