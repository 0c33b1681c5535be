#include "SaveData/Base/Languages.h"

#include "Shell/GameManager.h"

namespace Pelmora {

const QList<LanguageInfo> &languages()
{
    static const QList<LanguageInfo> none;
    const GameManager *game = GameManager::Instance();
    return game ? game->languageInfo : none;
}

QStringList languageNames()
{
    QStringList names;
    for (const LanguageInfo &language : languages())
        names.append(language.languageName);
    return names;
}

QList<int> lengthsOf(const QString &language)
{
    for (const LanguageInfo &info : languages()) {
        if (info.languageName == language)
            return info.difficulties;
    }
    return {};
}

QList<int> selectedLengths()
{
    const GameManager *game = GameManager::Instance();
    return game ? game->difficulties() : QList<int>();
}

} // namespace Pelmora
