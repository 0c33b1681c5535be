/*
 * Decides which button follows the result of a daily word and what it does. Both buttons need the
 * new end screen and a result of today; isTodayComplete() then picks between playing the next
 * length and leaving. The next length is chosen in Initialize() and kept until the click, which
 * hands over to the DailyWordController in the scene.
 */
#include "Daily/DailyEndButtons.h"

#include "Daily/DailySettings.h"
#include "Daily/DailyWordController.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

bool isResultOfToday()
{
    return DailySettings::NewEndGameScreenEnabled() && GameManager::Instance()->SelectedCalendarDate.date() == today();
}

bool isTodayComplete()
{
    const GameManager &game = *GameManager::Instance();
    return saved<DailyDataHandler>().GamesFinishedToday(game.SelectedLanguageName()) == game.difficulties().size();
}

} // namespace

bool DailyPlayNextButton::ShouldInstantiate()
{
    return isResultOfToday() && !isTodayComplete();
}

void DailyPlayNextButton::Initialize(EndGameScreen *endGameScreen)
{
    EndGameButton::Initialize(endGameScreen);
    const GameManager &game = *GameManager::Instance();
    const QList<int> lengths = game.difficulties();
    const auto next = std::find_if(lengths.begin(), lengths.end(), [&](int length) {
        return !saved<DailyDataHandler>().IsTodayGameOver(game.SelectedLanguageName(), length);
    });
    // m_length stays 0 here, which makes HandleButtonClicked() do nothing.
    if (next == lengths.end())
        return;
    button->setProperty("text",
                        text(QStringLiteral("play")) + u' ' + text(QStringLiteral("difficulty_%1letter").arg(*next)));
    m_length = *next;
}

void DailyPlayNextButton::HandleButtonClicked()
{
    auto *daily = Scenes::instance().find<DailyWordController>();
    if (m_length == 0 || !daily)
        return;
    // The length is copied into the callback, so the callback doesn't depend on this button. Date
    // and difficulty are selected before the word is started.
    daily->GoOn([length = m_length] {
        GameManager::Instance()->SelectedCalendarDifficulty = length;
        GameManager::Instance()->SelectedCalendarDate = today(); // midnight may have passed
        GameManager::Instance()->StartDailyWord(length, GameManager::ElapsedDays());
    });
}

bool DailyExitButton::ShouldInstantiate()
{
    return isResultOfToday() && isTodayComplete();
}

void DailyExitButton::HandleButtonClicked()
{
    if (auto *daily = Scenes::instance().find<DailyWordController>())
        daily->Exit();
}

} // namespace Pelmora
