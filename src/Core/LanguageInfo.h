#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>
#include <QStringList>

namespace Pelmora {

// One language that the game can be played in, as assets/Languages/<name>/Language.json describes it.
struct LanguageInfo
{
    QString languageId;   // "EN"
    QString languageName; // "English": names the language in every save key
    QString nativeName;   // "Français"
    QString languageIcon; // the icon's resource id
    bool rightToLeft = false;
    QList<int> difficulties = {4, 5, 6, 7}; // the word lengths it offers
    QString writing = QStringLiteral("Plain");
    QList<QStringList> keyboardTemplate;          // rows of keys as seen on the screen; "" is a gap
    QList<QStringList> challangeKeyboardTemplate; // for writing a challenge; empty: the same keys
    QString cycleKey;
    QStringList cycles;
    QList<QStringList> foldings; // letters of a hardware keyboard and what the game takes for them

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
