#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Writes a Korean greeting to the log, each syllable as its letters, to check how a device handles them.
class KoreanText : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    // The Unicode decomposition into two or three conjoining letters. Other characters are returned unchanged.
    static QString DecomposeKoreanSyllable(QChar syllable);

protected:
    void started() override;
};

} // namespace Pelmora
