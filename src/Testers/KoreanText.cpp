/*
 * Splits syllables with Qt's Unicode normalization and logs a greeting when the view starts.
 */
#include "Testers/KoreanText.h"

#include "Core/Text/DebugUtils.h"

namespace Pelmora {

QString KoreanText::DecomposeKoreanSyllable(QChar syllable)
{
    constexpr int StartHangulSyllables = 44032;
    constexpr int EndHangulSyllables = 55203;
    const QString text = syllable;
    // Only precomposed syllables are split: 하 gives two letters, 안 three. Without the check, é
    // would be split too.
    const bool isSyllable = syllable >= QChar(StartHangulSyllables) && syllable <= QChar(EndHangulSyllables);
    return isSyllable ? text.normalized(QString::NormalizationForm_D) : text;
}

void KoreanText::started()
{
    for (const QChar syllable : QStringLiteral("안녕하세요"))
        DebugUtils::Log(DecomposeKoreanSyllable(syllable));
}

} // namespace Pelmora
