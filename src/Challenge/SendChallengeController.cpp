#include "Challenge/SendChallengeController.h"

#include "Challenge/ChallengeSettings.h"
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Words/Languages.h"
#include "Core/Words/Writing.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/ChallengeManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora {

namespace {

int defaultLength(const QString &languageId)
{
    return languageId == u"KO" ? 3 : languageId == u"JA" ? 4 : 5;
}

} // namespace

void SendChallengeController::created()
{
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnKeyboardButtonPressed, this,
            &SendChallengeController::pressKey);
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnSubmitButtonPressed, this,
            &SendChallengeController::submit);
}

void SendChallengeController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &SendChallengeController::handleBackKey);
    AdManager::hideBanner = true;
    AdManager::Instance()->HideBanner();
}

void SendChallengeController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &SendChallengeController::handleBackKey);
    AdManager::hideBanner = false;
    if (AdManager *ads = AdManager::Instance())
        ads->ShowBanner();
}

void SendChallengeController::handleBackKey()
{
    if (IsPopupOpen())
        return;
    m_sending ? Back() : Exit();
}

void SendChallengeController::Setup()
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    ChangeChallengeLanguage(language.isEmpty() ? GameManager::DefaultLanguageName() : language);
}

// --- What can be chosen ---

QVariantList SendChallengeController::languages() const
{
    QVariantList shown;
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
        shown.append(
            QVariantMap{{"name", language.languageName}, {"id", language.languageId}, {"native", language.nativeName}});
    return shown;
}

QList<int> SendChallengeController::lengths() const
{
    constexpr int Long = 7;
    QList<int> lengths = findLanguage(selectedLanguage).difficulties;
    if (!ChallengeSettings::ChallengeEnable7Letters())
        lengths.removeAll(Long);
    return lengths;
}

void SendChallengeController::ChangeChallengeLanguage(const QString &languageName)
{
    if (languageName == selectedLanguage)
        return;
    const LanguageInfo language = findLanguage(languageName);
    selectedLanguage = languageName;
    validWords = GameManager::GetCachedDictionary(languageName);
    createWordPanel->languageId = sendWordPanel->languageId = language.languageId;
    startTask(this, showKeyboard(language));
    selectedLength = 0; // another language has other tiles, even for as many letters
    SetSelectedLength(defaultLength(language.languageId));
    DebugUtils::Log(QStringLiteral("%1 language loaded!").arg(languageName));
}

Task<> SendChallengeController::showKeyboard(LanguageInfo language)
{
    co_await nextFrame(); // the board fills this one
    co_await keyboard->PrepareKeyboard(language, true);
}

void SendChallengeController::SetSelectedLength(int length)
{
    if (length == selectedLength)
        return;
    selectedLength = length;
    createWordPanel->SetupBoard(1, length, 1);
    emptyRow();
    emit changed();
}

void SendChallengeController::emptyRow()
{
    userInputWord.clear();
    submitButton->DisableButton();
    keyboard->EnableKeyboard(true);
}

// --- Writing the word ---

void SendChallengeController::pressKey(const QString &key)
{
    if (m_sending || !isActiveInHierarchy())
        return;
    const LanguageInfo language = findLanguage(selectedLanguage);
    const QString before = userInputWord;
    userInputWord = key == DeleteKey ? eraseKey(before, language) : typeKey(before, key, selectedLength, language);
    showWord(createWordPanel, userInputWord, before);
    isComplete(userInputWord, selectedLength, language) ? submitButton->EnableButton() : submitButton->DisableButton();
}

void SendChallengeController::showWord(WordPanelController *panel, const QString &word, const QString &before)
{
    const auto &tiles = panel->rows.front()->letterTiles;
    for (int i = 0; i < int(tiles.size()); ++i) {
        const QString letter = word.mid(i, 1);
        if (letter == before.mid(i, 1))
            continue;
        if (letter.isEmpty())
            tiles[i]->DeleteLetter(true);
        else
            tiles[i]->SetLetter(letter, true);
    }
}

void SendChallengeController::submit()
{
    if (m_sending || !isActiveInHierarchy() ||
        !isComplete(userInputWord, selectedLength, findLanguage(selectedLanguage)))
        return;
    userInputWord = userInputWord.toUpper();
    if (!validWords.value(selectedLength).contains(userInputWord)) { // a length without a list has no word
        emit messageShown(text(QStringLiteral("guess_not_in_list")));
        return;
    }
    m_sending = true;
    emit changed();
    sendWordPanel->SetupBoard(1, selectedLength, 1);
    showWord(sendWordPanel, userInputWord, {});
}

// --- Sending it ---

void SendChallengeController::SendChallenge(const QString &playerName, const QString &hint)
{
    if (playerName.trimmed().isEmpty())
        emit messageShown(text(QStringLiteral("challenge_name_missing")));
    else if (m_sending && !m_making.isRunning()) // a second tap
        m_making = startTask(this, send(playerName.trimmed(), hint.trimmed()));
}

Task<> SendChallengeController::send(QString playerName, QString hint)
{
    if (link.isEmpty()) {
        try {
            link = co_await ChallengeManager::Instance()->CreateChallengeLink(userInputWord, playerName,
                                                                              selectedLanguage, hint);
        } catch (const std::exception &exception) {
            DebugUtils::LogException(exception);
        }
    }
    if (link.isEmpty()) {
        emit GameManager::Instance()->ShowErrorPopup();
        co_return;
    }
    SocialChallengeDataHandler &saved = *SaveDataManager::Instance()->SocialChallengeDataHandler;
    saved.SetChallengesSent(saved.GetChallengesSent() + 1);
    AnalyticsManager::Instance()->SocialChallengeSendEvent(selectedLanguage, selectedLength);
    ShareManager::Instance()->ShareChallengeLink(playerName, link);
}

void SendChallengeController::Back()
{
    if (!m_sending)
        return;
    m_sending = false;
    link.clear();
    emit changed();
    emit forgotten();
}

void SendChallengeController::Exit()
{
    if (!m_sending)
        GameManager::Instance()->ExitChallenge();
}

} // namespace Pelmora
