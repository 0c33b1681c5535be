#include "Seltrane/EventHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora::Seltrane {

EventHandler::EventHandler(SeltraneManager &manager)
    : EventGameHandler(
          {.name = QStringLiteral("Seltrane"),
           .logTag = QStringLiteral("Seltrane"),
           .featureId = QStringLiteral("seltrane"),
           .currency = CurrencyIds::SeltraneToken,
           .category = Category::Seltrane,
           .shortcuts = {{QStringLiteral("default"),
                          {QStringLiteral("Seltrane/SeltraneShortcut"), QStringLiteral("seltrane_name")}}}},
          SeltraneManager::saves()),
      m_manager(manager)
{}

void EventHandler::Start()
{
    const QString configs = SeltraneSettings::SeltraneConfig();
    if (const JsonResult result = readJson(configs.isEmpty() ? "[]" : configs.toUtf8(), allConfigs); !result) {
        allConfigs.clear();
        return DebugUtils::LogError(
            QStringLiteral("Seltrane Failed to Deserialize Config's object from RemoteConfig! %1").arg(result.error));
    }
    RegisterEvents(configs);
}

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

void EventHandler::TakeConfig(int configId)
{
    CurrentConfig = configId < 0 ? nullptr : find(configId);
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
