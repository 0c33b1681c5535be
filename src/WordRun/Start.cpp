#include "WordRun/Start.h"

#include "Core/Lookups/Availability.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"
#include "Shell/ModeNotes.h"
#include "WordRun/WordRunConfig.h"
#include "WordRun/WordRunController.h"
#include "WordRun/WordRunMode.h"
#include "WordRun/WordRunSettings.h"

namespace Pelmora {

const ModeRecord &wordRunMode()
{
    static const ModeRecord record{
        .name = QStringLiteral("WordRun"),
        .scene = QStringLiteral("WordRun"),
        .screen = QStringLiteral("WordRun/WordRunScene"),
        .adKey = QStringLiteral("wordrun"),
        .mode = GameMode::WordRun,
        .hintCategory = int(Category::WordRunHints),
        .start = openClassicScene<WordRunController>,
        .button = {QStringLiteral("mode_word_run"), QStringLiteral("Games/word-run"), QStringLiteral("WordRun")},
        .isOn = [] { return WordRunSettings::WordRunIsEnabled(); },
        .played = {.games = [] { return SaveDataManager::Instance()->WordRunDataHandler->GetTotalWordsCompleted(); },
                   .wordsWithin = wordsWithin<&SaveDataManager::WordRunDataHandler>}};
    return record;
}

void startWordRun(Services &)
{
    GameManager *game = GameManager::Instance();
    game->registerMode(wordRunMode());
    ModeNotes::instance().of[wordRunMode().name] = [] {
        const QString language = GameManager::Instance()->SelectedLanguageName();
        const int level = SaveDataManager::Instance()->WordRunDataHandler->GetCurrentAbsoluteLevel(language);
        return fill(text(QStringLiteral("endless_level")), "level", level);
    };
    Availability::SetFeature(
        Availability::FeatureId::WordRun,
        [](const QString &currencyId) {
            return WordRunSettings::WordRunIsEnabled() &&
                   WordRunConfigManager(WordRunSettings::WordRunConfig()).RewardExists(currencyId);
        },
        [] { GameManager::Instance()->EnterWordRunMode(); });
}

} // namespace Pelmora
