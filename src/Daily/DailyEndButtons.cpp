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

const DailyDataHandler &saved()
{
    return *SaveDataManager::Instance()->DailyDataHandler;
}

bool isResultOfToday()
{
    return DailySettings::NewEndGameScreenEnabled() && GameManager::Instance()->SelectedCalendarDate.date() == today();
}

bool isTodayComplete()
{
    const GameManager &game = *GameManager::Instance();
    return saved().GamesFinishedToday(game.SelectedLanguageName()) == game.difficulties().size();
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
        return !saved().IsTodayGameOver(game.SelectedLanguageName(), length);
    });
    const auto *daily = Scenes::instance().find<DailyWordController>();
    if (next == lengths.end() || !daily)
        return;
    button->setProperty("text",
                        text(QStringLiteral("play")) + u' ' + text(QStringLiteral("difficulty_%1letter").arg(*next)));
    m_length = *next;
    m_dayIndex = GameManager::DayIndex(daily->SelectedDate);
}

void DailyPlayNextButton::HandleButtonClicked()
{
    if (m_length == 0)
        return;
    GameManager::Instance()->SelectedCalendarDifficulty = m_length;
    GameManager::Instance()->StartDailyWord(m_length, m_dayIndex);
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
