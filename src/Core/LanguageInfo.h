#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>
#include <QStringList>

namespace Pelmora {

// A language in which the game can be played, loaded from assets/Languages/<name>/Language.json.
struct LanguageInfo
{
    QString languageId;   // "EN"
    QString languageName; // "English"; part of all save keys
    QString nativeName;   // "Français"
    QString languageIcon; // resource id
    bool rightToLeft = false;
    QList<int> difficulties = {4, 5, 6, 7}; // available word lengths
    QString writing = QStringLiteral("Plain");
    QList<QStringList> keyboardTemplate;          // rows of keys as displayed; "" is a gap
    QList<QStringList> challangeKeyboardTemplate; // for writing a challenge; empty: the same keys
    QString cycleKey;
    QStringList cycles;
    QList<QStringList> foldings; // letters of a hardware keyboard, and the game's letters for them

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("languageId", languageId);
        visit("languageName", languageName);
        visit("nativeName", nativeName);
        visit("languageIcon", languageIcon);
        visit("rightToLeft", rightToLeft);
        visit("difficulties", difficulties);
        visit("writing", writing);
        visit("keyboard", keyboardTemplate);
        visit("challengeKeyboard", challangeKeyboardTemplate);
        visit("cycleKey", cycleKey);
        visit("cycles", cycles);
        visit("foldings", foldings);
    }
};

} // namespace Pelmora
