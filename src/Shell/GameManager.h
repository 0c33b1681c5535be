#pragma once

#include "Core/LanguageInfo.h"
#include "Core/WordList.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QHash>
#include <QObject>
#include <QStringList>

namespace Pelmora {

// What the whole game asks for: the languages on offer, the selected one with its word lists, and the day. Everybody
// below the screens reads it; only the shell changes it.
class GameManager : public QObject, public Service<GameManager>
{
    Q_OBJECT

public:
    explicit GameManager(QObject *parent = nullptr);
    ~GameManager() override;

    QList<LanguageInfo> languageInfo; // in display order; filled before the save data loads

    QString SelectedLanguageName() const; // empty when none is set, as all that follow
    QString SelectedLanguageId() const;
    QList<int> difficulties() const;

    QHash<int, QStringList> DailyWords; // by word length: one word for each day, from InitialDate on
    QHash<int, WordList> Dictionary;    // by word length: the valid guesses
    QStringList EndlessWords;
    QStringList FtueTutorialWords;

    static int AttemptsPerDifficulty(int wordLength); // rows: 6 for lengths 2 to 7, else 0
    static DateTime InitialDate();                    // 1 January 2022, the day of word 0
    static int ElapsedDays();                         // whole days since then, by the device's local time

private:
    QString m_selectedLanguage;
};

} // namespace Pelmora
