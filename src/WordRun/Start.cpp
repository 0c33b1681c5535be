/*
 * Makes the word run known to the rest of the app at start-up. It registers the mode with its
 * scene, button and statistics, then tells Availability when a currency can be won there and how
 * to go there, and last adds a tab to the bottom panel. The conditions are passed as lambdas or
 * overrides, so they are worked out when asked for and not at registration.
 */
#include "Core/Lookups/Availability.h"
#include "Engine/Services.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"
#include "Shell/ModeEntry.h"
#include "Tabs/BottomPanelManager.h"
#include "WordRun/WordRunConfig.h"
#include "WordRun/WordRunController.h"
#include "WordRun/WordRunSettings.h"

namespace Pelmora {

namespace {

// The tab opens the game instead of a menu page, so the tab of the open page stays selected.
class WordRunPanel : public Panel
{
public:
    WordRunPanel() : Panel(PanelType::wordRun, {1, QStringLiteral("UI/flame"), QStringLiteral("tab_word_run")}) {}

    // The name must match the one that startWordRun registers, as it is the only link between the
    // tab and the mode.
    void OpenPanel() override { enterModeFromMenu(QStringLiteral("WordRun")); }
    void ClosePanel() override {}
    // Reporting closed even after a tap is what leaves the selection on the page behind.
    bool IsPanelOpen() const override { return false; }
    TabNotice notice() const override { return lockedByLevel(LockedFeatureType::WordRun); }
    bool isOn() const override { return WordRunSettings::WordRunIsEnabled(); }
};

} // namespace

void startWordRun(Services &services)
{
    // saved<WordRunDataHandler>() is called inside the lambdas, so the button and the counts show
    // the progress at that moment.
    GameManager::Instance()->registerMode(
        {.name = QStringLiteral("WordRun"),
         .screen = QStringLiteral("WordRun/WordRunScene"),
         .adKey = QStringLiteral("wordrun"),
         .mode = GameMode::WordRun,
         .hintCategory = int(Category::WordRunHints),
         .start = openClassicScene<WordRunController>,
         .button = {.text = QStringLiteral("mode_word_run"),
                    .icon = QStringLiteral("Games/word-run"),
                    .lock = QStringLiteral("WordRun"),
                    .note = [] { return levelOfRun(saved<WordRunDataHandler>()); }},
         .isOn = [] { return WordRunSettings::WordRunIsEnabled(); },
         .played = {.games = [] { return saved<WordRunDataHandler>().GetTotalWordsCompleted(); },
                    .wordsWithin = wordsWithin<WordRunDataHandler>}});
    Availability::SetFeature(
        Availability::FeatureId::WordRun,
        [](const QString &currencyId) {
            // The mode must be on and some chest must be able to hold the currency. The
            // configuration is parsed again for each question once the mode is on.
            return WordRunSettings::WordRunIsEnabled() &&
                   WordRunConfigManager(WordRunSettings::WordRunConfig()).RewardExists(currencyId);
        },
        [] { GameManager::Instance()->EnterWordRunMode(); });
    BottomPanelManager::Instance()->RegisterPanelToDictionary(services.make<WordRunPanel>());
}

} // namespace Pelmora
