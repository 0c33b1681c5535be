#pragma once

#include <QObject>

namespace Pelmora {

// The hints of the classic modes. Save files use these names.
class HintTypes
{
    Q_GADGET
public:
    enum HintType {
        RevealRandomLetter,
        RevealKeyboardIncorrectLetters,
        RevealRandomWord,
        RevealWordCount,
        RevealKeyboardCorrectLetters,
        Invalid,
    };
    Q_ENUM(HintType)
};
using HintType = HintTypes::HintType;

} // namespace Pelmora
