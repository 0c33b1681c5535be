#include "Shell/GameManager.h"

#include "Engine/Device.h"

#include <cmath>

namespace Pelmora {

GameManager::GameManager(QObject *parent) : QObject(parent) {}
GameManager::~GameManager() = default;

QString GameManager::SelectedLanguageName() const
{
    return m_selectedLanguage;
}

QString GameManager::SelectedLanguageId() const
{
    for (const LanguageInfo &language : languageInfo) {
        if (language.languageName == m_selectedLanguage)
            return language.languageId;
    }
    return {};
}

QList<int> GameManager::difficulties() const
{
    for (const LanguageInfo &language : languageInfo) {
        if (language.languageName == m_selectedLanguage)
            return language.difficulties;
    }
    return {};
}

int GameManager::AttemptsPerDifficulty(int wordLength)
{
    return wordLength >= 2 && wordLength <= 7 ? 6 : 0;
}

DateTime GameManager::InitialDate()
{
    return DateTime(2022, 1, 1);
}

int GameManager::ElapsedDays()
{
    return int(std::floor((localNow() - InitialDate()).totalDays()));
}

} // namespace Pelmora
