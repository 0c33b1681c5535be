/*
 * Picks the word for a level. A difficulty drawn from those of the language serves as the word
 * length, and the word then comes from the world's list for that length.
 */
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
    const QList<int> possible = GameManager::Instance()->GetLanguageInfoByLanguageName(m_levels.language).difficulties;
    return GenerateWordWithLength(place.world, m_levels.GetLevel(place).GetRandomDifficulty(possible));
}

QString NormalModeWordPicker::GenerateWordWithLength(int world, int length) const
{
    const QString &language = m_levels.language;
    // Keeps what the two steps below save together, so a length isn't stored without its word.
    const SaveAsOne together;
    // The length may change here, so the word list must be looked up afterwards.
    length = newLength(saved<WordRunDataHandler>(), language, length); // it has the lengths of both modes
    return newWord(saved<NormalModeDataHandler>(), language, length, m_levels.GetNumberOfLastWordsToSave(),
                   m_levels.GetConfigForWorldNumber(world).GetWordsByDifficulty(length));
}

} // namespace Pelmora
