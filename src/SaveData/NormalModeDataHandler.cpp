/*
 * Keeps the progress of one game mode in two kinds of record of the same type: one for each
 * language and a general one. The run functions of the base class reach a language's record
 * through findRun and ensureRun, while data that isn't tied to a language goes through
 * findGeneral, general and editGeneral. Both kinds of key start with the same prefix, which the
 * constructor also uses to register the records, so changing it would cut the code off from saved
 * data.
 */
#include "SaveData/NormalModeDataHandler.h"

namespace Pelmora {

namespace {
const QString NormalModeKeyPrefix = QStringLiteral("normalmode_data_");
}

NormalModeDataHandler::NormalModeDataHandler(const DataSource &source)
{
    Initialize(source, QList{keptWhenSet<NormalModeData>(GetNormalModeGeneralDataKey())} +
                           keptPerLanguage<NormalModeData>(NormalModeKeyPrefix));
}

QString NormalModeDataHandler::GetNormalModeGeneralDataKey()
{
    return NormalModeKeyPrefix + QStringLiteral("general");
}

QString NormalModeDataHandler::GetNormalModeDataKey(const QString &language)
{
    return languageKey(NormalModeKeyPrefix, language);
}

std::shared_ptr<RunData> NormalModeDataHandler::findRun(const QString &language) const
{
    return find<NormalModeData>(GetNormalModeDataKey(language));
}

std::shared_ptr<RunData> NormalModeDataHandler::ensureRun(const QString &language)
{
    return ensure<NormalModeData>(GetNormalModeDataKey(language));
}

std::shared_ptr<NormalModeData> NormalModeDataHandler::findGeneral() const
{
    return find<NormalModeData>(GetNormalModeGeneralDataKey());
}

std::shared_ptr<const NormalModeData> NormalModeDataHandler::general() const
{
    return read<NormalModeData>(GetNormalModeGeneralDataKey());
}

BaseDataHandler::Edit<NormalModeData> NormalModeDataHandler::editGeneral()
{
    return edit<NormalModeData>(GetNormalModeGeneralDataKey());
}

void NormalModeDataHandler::SaveLevelAfterLoss(const QString &language)
{
    // Both changes go through one edit of the run. The other fields of the run aren't touched
    // here.
    const auto run = editRun(language);
    run->currentWord = QStringLiteral("");
    // A new object replaces the old one, so code that still holds the old pointer keeps the old
    // level data.
    run->levelData = std::make_shared<RunLevelData>();
}

// The energy is in the record of the language, but its regeneration stamp is in the general one.
int NormalModeDataHandler::GetEnergy(const QString &language) const
{
    return read<NormalModeData>(GetNormalModeDataKey(language))->currentEnergy;
}

void NormalModeDataHandler::SaveEnergy(const QString &language, int energy)
{
    edit<NormalModeData>(GetNormalModeDataKey(language))->currentEnergy = energy;
}

void NormalModeDataHandler::SaveCollectedThemePiece(const QString &themeID, int pieceCount)
{
    // With 3 pieces saved for a theme, a call with 2 makes 5.
    addTo(editGeneral()->collectedThemePieces[themeID], pieceCount);
}

void NormalModeDataHandler::AddThemeToNotify(const QString &themeID)
{
    const auto data = editGeneral();
    // A theme that is already waiting isn't listed twice.
    if (!data->themesToNotify.contains(themeID))
        data->themesToNotify.append(themeID);
}

} // namespace Pelmora
