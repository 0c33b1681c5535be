#include "Shell/RemoteConfigManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Texts.h"

namespace Pelmora {

QString RemoteConfigManager::GetNormalModeJSONConfig(const QString &language, bool)
{
    DebugUtils::Log(QStringLiteral("GetNormalModeJSONConfig"));
    const QString file = QStringLiteral("Data/NormalMode/NormalModeConfig_%1.json").arg(language.toUpper());
    return QString::fromUtf8(readAsset(file));
}

} // namespace Pelmora
