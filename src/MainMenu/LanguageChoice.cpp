/*
 * Lists the game's languages and applies the one that the player taps. Both ways of opening the
 * page go through show, which stores the mode and the callback before the signal makes the page
 * read its properties again. A tap hands the callback to the change task, which switches the
 * language, closes the page unless it is the first choice, and calls back last.
 */
#include "MainMenu/LanguageChoice.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/Texts.h"
#include "Shell/DeviceLanguage.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void LanguageChoice::askFirst(std::function<void()> chosen)
{
    show(true, std::move(chosen));
}

void LanguageChoice::open(std::function<void()> changed)
{
    show(false, std::move(changed));
}

void LanguageChoice::show(bool isFirst, std::function<void()> chosen)
{
    m_isFirst = isFirst;
    m_chosen = std::move(chosen);
    setActive(true);
    emit opened();
}

void LanguageChoice::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &LanguageChoice::close);
}

void LanguageChoice::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &LanguageChoice::close);
    View::disabled();
}

QVariantList LanguageChoice::languages() const
{
    QVariantList all;
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo) {
        const QVariantMap entry{
            {"name", language.languageName}, {"nativeName", language.nativeName}, {"id", language.languageId}};
        if (m_isFirst && language.languageId == deviceLanguageId())
            all.prepend(entry);
        else
            all.append(entry);
    }
    return all;
}

QString LanguageChoice::selected() const
{
    // Empty on the first choice, so that change() sets the tapped language even if the game has
    // already selected it.
    return m_isFirst ? QString() : GameManager::Instance()->SelectedLanguageName();
}

void LanguageChoice::choose(const QString &languageName)
{
    if (m_isFirst && !m_chosen)
        return; // a second tap while the game opens
    // Taking the callback out leaves m_chosen empty, which is how the check above recognizes the
    // second tap.
    startTask(this, change(languageName, std::exchange(m_chosen, {})));
}

Task<> LanguageChoice::change(QString languageName, std::function<void()> chosen)
{
    if (languageName != selected())
        co_await GameManager::Instance()->SetLanguageCoroutine(languageName);
    if (!m_isFirst) // the first choice stays visible until something covers it
        setActive(false);
    if (chosen)
        chosen();
}

void LanguageChoice::close()
{
    // The first choice can't be left with the back button, because the menu needs a language.
    if (!m_isFirst)
        setActive(false);
}

} // namespace Pelmora
