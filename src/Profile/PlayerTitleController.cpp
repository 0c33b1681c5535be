/*
 * Turns the title catalogue of PlayerStatsManager and the name saved by PlayerStatsDataHandler
 * into variant maps that QML can show. Enabling the view, choosing a tab and wearing a title all
 * end in RefreshTitles(), which builds both lists anew and then emits changed() once. The save
 * holds the name of the worn title, while clicks and unlock checks use its ID.
 */
#include "Profile/PlayerTitleController.h"

#include "Engine/Texts.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

// Counts on Multiplayer being the last enumerator: a category added behind it would get no entry
// in m_categories.
constexpr int CategoryCount = int(TitleCategory::Multiplayer) + 1;

const PlayerTitleData &catalogueOfTitles()
{
    return PlayerStatsManager::Instance()->playerTitleData;
}

QString textOf(const PlayerTitle &title)
{
    return text(QStringLiteral("title_") + title.TitleName);
}

QVariantMap describe(const PlayerTitle &title)
{
    const RequiredAchievement &condition = title.RequiredAchievement;
    // The target is 1 if the condition has no objective at 0.
    return {{"id", title.ID},
            {"text", textOf(title)},
            {"worn", title.TitleName == saved<PlayerStatsDataHandler>().GetPlayerTitle()},
            {"available", catalogueOfTitles().IsTitleUnlocked(title.ID)},
            {"progress", AchievementsManager::GetAchievementProgress(condition)},
            {"target", condition.Objectives.value(0, 1)},
            {"condition", AchievementsManager::GetGoalTranslation(condition)}};
}

} // namespace

// Empty if the player hasn't chosen a title: a new save has a text that isn't in the catalogue.
QString PlayerTitleController::WornTitle()
{
    const QList<PlayerTitle> &titles = catalogueOfTitles().GetPlayerTitles();
    const auto worn = std::find_if(titles.begin(), titles.end(),
                                   [name = saved<PlayerStatsDataHandler>().GetPlayerTitle()](const auto &title) {
                                       return title.TitleName == name;
                                   });
    return worn == titles.end() ? QString() : textOf(*worn);
}

void PlayerTitleController::enabled()
{
    RefreshTitles();
}

void PlayerTitleController::LoadTitles(int category)
{
    m_tab = category;
    RefreshTitles();
}

void PlayerTitleController::RefreshTitles()
{
    m_titles.clear();
    for (const PlayerTitle &title : catalogueOfTitles().GetPlayerTitles(TitleCategory(m_tab)))
        m_titles.append(describe(title));
    m_categories.clear();
    for (int i = 0; i < CategoryCount; ++i) {
        const auto category = TitleCategory(i);
        m_categories.append(QVariantMap{{"unlocked", catalogueOfTitles().GetUnlockedPlayerTitleCount(category)},
                                        {"total", int(catalogueOfTitles().GetPlayerTitles(category).size())}});
    }
    // Emitted after both lists are complete, because tab, titles and categories share this signal.
    emit changed();
}

void PlayerTitleController::OnClickedTitle(int id)
{
    const auto title = catalogueOfTitles().GetTitleByID(id);
    // The null check must come first, since an unknown ID gives no title to compare. Clicking the
    // worn title neither saves nor emits worn().
    if (!title || !catalogueOfTitles().IsTitleUnlocked(id) ||
        title->TitleName == saved<PlayerStatsDataHandler>().GetPlayerTitle())
        return;
    saved<PlayerStatsDataHandler>().SavePlayerTitle(title->TitleName);
    // Must follow the save, because describe() compares each title with the saved name.
    RefreshTitles();
    emit worn();
}

} // namespace Pelmora
