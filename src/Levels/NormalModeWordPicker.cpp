#include "Levels/NormalModeWordPicker.h"

#include "Classic/RunWords.h"
#include "Engine/Saves.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

namespace Pelmora {

QString NormalModeWordPicker::GetWordForLevelAndChapter(NormalModeConfigManager::Place place) const
{
    const QString &language = m_levels.language;
    const QList<int> possible = GameManager::Instance()->GetLanguageInfoByLanguageName(language).difficulties;
    const int wished = m_levels.GetLevel(place).GetRandomDifficulty(possible);

    const SaveAsOne together;
    const int length = newLength(saved<WordRunDataHandler>(), language, wished); // it has the lengths of both modes
    return newWord(saved<NormalModeDataHandler>(), language, length, m_levels.GetNumberOfLastWordsToSave(),
                   m_levels.GetConfigForWorldNumber(place.world).GetWordsByDifficulty(length));
}

} // namespace Pelmora
