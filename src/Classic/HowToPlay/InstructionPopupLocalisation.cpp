/*
 * Fills the boards of the popup with one sample letter, coloured once for each verdict a guess can
 * get. The current language picks the letter, and each board shrinks to a single tile that is
 * coloured at once, without a reveal. Korean differs on the last board alone, where the parts of
 * the syllable get verdicts of their own.
 */
#include "Classic/HowToPlay/InstructionPopupLocalisation.h"

#include "Core/Words/KoreanHelpers.h"
#include "Engine/Texts.h"

namespace Pelmora {

namespace {

const QString KoreanExample = QStringLiteral("말");

QString exampleLetter(const QString &languageId)
{
    static const QHash<QString, QString> letters = {{QStringLiteral("AR"), QStringLiteral("ك")},
                                                    {QStringLiteral("RU"), QStringLiteral("О")},
                                                    {QStringLiteral("JA"), QStringLiteral("も")},
                                                    {QStringLiteral("KO"), KoreanExample}};
    // Languages that are not in the table get the Latin "W".
    return letters.value(languageId, QStringLiteral("W"));
}

// In Korean a letter can be partly right, so its parts are coloured individually.
QList<KeyCheck> koreanParts()
{
    return {{QStringLiteral("ㅁ"), 0, LetterCheck::RightPlace},
            {QStringLiteral("ㅏ"), 0, LetterCheck::WrongPlace},
            {QStringLiteral("ㄹ"), 0, LetterCheck::DoesNotExist}};
}

} // namespace

void InstructionPopupLocalisation::UpdatePopupContents()
{
    const QString letter = exampleLetter(Texts::instance().languageId());
    // Counting up from RightPlace gives the boards their verdicts, so the order of the boards in
    // the scene must match the order of the enum values.
    int check = int(LetterCheck::RightPlace);
    for (QQuickItem *item : std::as_const(m_tiles)) {
        auto *board = qobject_cast<WordPanelController *>(item);
        board->SetupBoard(1, 1, 1);
        const auto state = LetterCheck(check++);
        const bool isParted = letter == KoreanExample && state == LetterCheck::DoesNotExist;
        board->rows[0]->letterTiles[0]->showAtOnce(letter, state, isParted ? koreanParts() : QList<KeyCheck>());
    }
}

} // namespace Pelmora
