/*
 * Checks the remote tutorial settings, picks the tutorial for a language and turns its words into
 * grids of letters. A grid is built for one word at a time: emptyGrid gives the size, then
 * gridOfWord places the letters. Both cope with a missing size or unusable positions, as the check
 * doesn't look at positions.
 */
#include "Seltrane/Levels/TutorialConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Words/Languages.h"
#include "Engine/Json.h"

#include <stdexcept>

namespace Pelmora::Seltrane {

bool TutorialConfig::IsTutorialsConfigValid(const QString &tutorialContent)
{
    // Logs the exception object without throwing it, so callers just get false.
    const auto reject = [](const QString &reason) {
        DebugUtils::LogException(std::runtime_error(reason.toStdString()));
        return false;
    };
    const auto tutorials = parseJson<QList<TutorialConfig>>(tutorialContent.toUtf8());
    if (!tutorials && !tutorialContent.isEmpty())
        return reject(QStringLiteral("Seltrane Failed to Deserialize TutorialsConfig's object from RemoteConfig! "
                                     "Remote Content: ") +
                      tutorialContent);
    // Text that can't be parsed has already been reported above, so this is reached with empty
    // content or an empty list.
    if (!tutorials || tutorials->isEmpty())
        return reject(QStringLiteral("Seltrane Tutorials are not configured correctly. No tutorial found!"));

    for (const LanguageInfo &language : loadLanguages()) {
        const TutorialConfig *found = nullptr;
        for (const TutorialConfig &tutorial : *tutorials) {
            if (tutorial.language != language.languageName)
                continue;
            // A second entry for the same language is an error, even if both are equal.
            if (found)
                return reject(QStringLiteral("Seltrane Tutorials are not configured correcly. Found more than one "
                                             "config for %1!")
                                  .arg(language.languageName));
            found = &tutorial;
        }
        if (!found) // the remaining languages aren't checked
            return true;
        if (!found->gridSize || found->gridSize->x <= 0 || found->gridSize->y <= 0 || found->words.isEmpty())
            return reject(
                QStringLiteral("Seltrane Tutorial for %1 is not configured correcly!").arg(language.languageName));
    }
    return true;
}

QList<TutorialConfig> TutorialConfig::GetTestTutorials()
{
    // The three words fit on one board: TUTORIAL shares the O and R of WORD at {1, 0} and {2, 0},
    // and the L of LINK at {3, 2}.
    return {{QStringLiteral("English"),
             GridSize{4, 4},
             {{QStringLiteral("WORD"), {{0, 0}, {1, 0}, {2, 0}, {3, 0}}},
              {QStringLiteral("LINK"), {{3, 2}, {2, 3}, {3, 3}, {2, 2}}},
              {QStringLiteral("TUTORIAL"), {{1, 3}, {0, 2}, {0, 1}, {1, 0}, {2, 0}, {3, 1}, {2, 1}, {3, 2}}}}}};
}

std::optional<TutorialConfig> findTutorial(const QList<TutorialConfig> &tutorials, const QString &languageName)
{
    // The languages are the outer loop, so the order of preference counts and not the order of the
    // list: an "EN" entry at the front doesn't hide one for `languageName` further back.
    for (const QString &language : {languageName, QStringLiteral("EN"), defaultLanguageName()}) {
        for (const TutorialConfig &tutorial : tutorials) {
            if (tutorial.language == language)
                return tutorial;
        }
    }
    return {};
}

LetterGrid emptyGrid(const TutorialConfig &tutorial)
{
    // A missing size becomes 0 by 0 and is then raised to 1 by 1, so the grid has at least one
    // tile.
    const GridSize size = tutorial.gridSize.value_or(GridSize{});
    return {std::max(1, size.x), std::max(1, size.y)};
}

LetterGrid gridOfWord(const TutorialConfig &tutorial, const TutorialWord &word)
{
    LetterGrid grid = emptyGrid(tutorial);
    // Surplus letters or positions are ignored. If either list is empty, the loop starts at -1 and
    // the grid stays without letters.
    for (qsizetype i = std::min(word.word.size(), word.positions.size()) - 1; i >= 0; --i) {
        if (grid.contains(word.positions[i]))
            grid[word.positions[i]] = word.word[i]; // if a position is listed twice, its first letter stays
    }
    return grid;
}

} // namespace Pelmora::Seltrane
