/*
 * Judges whether an event's settings can be played with the given difficulties, and builds a
 * sample event. The sample passes that check together with Difficulty::GetTestDifficulties().
 */
#include "Seltrane/SeltraneConfig.h"

#include <algorithm>

namespace Pelmora::Seltrane {

bool SeltraneConfig::isComplete(const QList<Difficulty> &difficulties) const
{
    // The size is tested before it is read. A picture of 3 by 3 needs exactly 9 levels, and each
    // must name a known difficulty, so an empty list of difficulties fails too. A balance of 0 is
    // allowed.
    return !backgroundImage.isEmpty() && initialBalance >= 0 && gridSize && !levels.isEmpty() &&
           levels.size() == gridSize->GetGridArea() &&
           std::all_of(levels.begin(), levels.end(), [&](const Level &level) {
               return std::any_of(difficulties.begin(), difficulties.end(),
                                  [&](const Difficulty &difficulty) { return difficulty.id == level.difficultyId; });
           });
}

SeltraneConfig SeltraneConfig::GetTestConfig()
{
    const auto milestone = [](int points, int gems) {
        return Milestone{
            points, QStringLiteral("GIFT_BOX_PINK"), QStringLiteral("#FF4EC5"), {{1, {{QStringLiteral("GEM"), gems}}}}};
    };
    const auto level = [](int cost, int difficulty, const char *letters) {
        // The only board is for "EN"; GetBoardByLanguageId gives a null string for other
        // languages.
        return Level{cost, difficulty, {{QString::fromLatin1(letters), QStringLiteral("EN")}}};
    };
    SeltraneConfig config;
    config.eventConfig = testEvent(
        QStringLiteral("seltrane_announcement_popup_title"),
        {{QStringLiteral("VQ_Announcement_Link"), QStringLiteral("seltrane_announcement_popup_content_1")},
         {QStringLiteral("GIFT_BOX_BLUE"), QStringLiteral("seltrane_announcement_popup_content_2")},
         {QStringLiteral("VQ_Announcement_Picture"), QStringLiteral("seltrane_announcement_popup_content_3")}});
    config.initialBalance = 30;
    config.backgroundImage = QStringLiteral("August 1");
    config.gridSize = GridSize{3, 3};
    // The points are totals, not steps: a player who goes from 0 to 5 points reaches the first
    // two.
    config.milestones = {milestone(2, 10), milestone(5, 30), milestone(8, 80)};
    // Nine levels fill the 3 by 3 picture. Their strings have 9, 16 or 25 letters, for boards with
    // sides of 3, 4 or 5.
    config.levels = {
        level(5, 1, "EKTARHEEI"),         level(10, 1, "NHITEEFTA"),        level(10, 1, "TPIIWESNU"),
        level(10, 1, "IRPCHTEAR"),        level(10, 1, "FEOTRTIUH"),        level(15, 2, "MEFALTYNP"),
        level(20, 1, "NNLDNWECDUORDBEG"), level(20, 2, "IEHNRTAGTUDBAYOB"), level(25, 2, "GMPDTAIRNLCTERTOWBINCTGED")};
    return config;
}

} // namespace Pelmora::Seltrane
