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

// The day was chosen in the calendar, or the game began before midnight.
bool isResultOfThePast()
{
    const DateTime day = GameManager::Instance()->SelectedCalendarDate;
    return DailySettings::NewEndGameScreenEnabled() && day != DateTime::minimum() && day.date() < today();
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
    const auto *daily = Scenes::instance().find<DailyWordController>();
    if (next == lengths.end() || !daily)
        return;
    button->setProperty("text",
                        text(QStringLiteral("play")) + u' ' + text(QStringLiteral("difficulty_%1letter").arg(*next)));
    m_length = *next;
    m_dayIndex = daily->GetLoadedWordIndex(); // the way back stays the same
}

void DailyPlayNextButton::HandleButtonClicked()
{
    auto *daily = Scenes::instance().find<DailyWordController>();
    if (m_length == 0 || !daily)
        return;
    daily->GoOn([length = m_length, dayIndex = m_dayIndex] {
        GameManager::Instance()->SelectedCalendarDifficulty = length;
        GameManager::Instance()->SelectedCalendarDate = today(); // midnight may have passed
        GameManager::Instance()->StartDailyWord(length, dayIndex == -1 ? -1 : GameManager::ElapsedDays());
    });
}

bool DailyExitButton::ShouldInstantiate()
{
    return isResultOfThePast() || (isResultOfToday() && isTodayComplete());
}

void DailyExitButton::Initialize(EndGameScreen *endGameScreen)
{
    EndGameButton::Initialize(endGameScreen);
    m_leadsBack = isResultOfThePast();
    if (m_leadsBack) {
        button->setProperty("text", text(QStringLiteral("continue")));
        button->setProperty("iconName", QString());
    }
}

void DailyExitButton::HandleButtonClicked()
{
    if (auto *daily = Scenes::instance().find<DailyWordController>())
        m_leadsBack ? daily->Exit() : daily->ExitToMenu();
}

} // namespace Pelmora
