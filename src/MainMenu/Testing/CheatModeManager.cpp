#include "MainMenu/Testing/CheatModeManager.h"

#include "Core/Text/Utils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "MainMenu/MainMenuController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

void forgetTodaysWords()
{
    DailyDataHandler &daily = *SaveDataManager::Instance()->DailyDataHandler;
    const GameManager &game = *GameManager::Instance();
    const QString language = game.SelectedLanguageName();
    for (const int length : game.difficulties()) {
        if (daily.GetSaveData(language, length, today()))
            daily.ResetLevelData(language, length, Utils::GetFormattedDateFromDateTime(today(), false));
    }
}

} // namespace

CheatModeManager::CheatModeManager()
{
    Add(QStringLiteral("1000 gems"), [] {
        EconomyManager::Instance()->Give({EconomyCurrencies::GemsKey, 1000}, Category::Cheat);
    });
    Add(QStringLiteral("Today's words anew"), forgetTodaysWords);
}

CheatModeManager::~CheatModeManager() = default;

void CheatModeManager::Add(const QString &name, std::function<void()> run)
{
    m_entries.append({name, std::move(run)});
    emit changed();
}

void CheatModeManager::AddSwitch(const QString &name, bool &state, std::function<void()> switchedOn)
{
    m_entries.append({name, std::move(switchedOn), &state});
    emit changed();
}

void CheatModeManager::Run(int entry)
{
    const Entry chosen = m_entries.value(entry);
    if (chosen.state)
        *chosen.state = !*chosen.state;
    if (chosen.run && (!chosen.state || *chosen.state))
        chosen.run();
    if (MainMenuController *menu = MainMenuController::Instance())
        menu->Refresh();
    emit changed();
}

} // namespace Pelmora
