/*
 * Takes a word from the keyboard, checks it against the list of its language and turns it into a
 * link to share. Keys change userInputWord, in Korean by way of koreanUserInput, and the board
 * then redraws the tiles that differ. A valid word sets m_sending, which stops the typing and lets
 * SendChallenge make the link, until Back returns to the word. A new language resets the length,
 * and a new length empties the row.
 */
#include "Challenge/SendChallengeController.h"

#include "Challenge/ChallengeSettings.h"
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Words/KoreanHelpers.h"
#include "Core/Words/Languages.h"
#include "Core/Words/Writing.h"
#include "Engine/Stage.h"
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

const QString EmptyKey = QStringLiteral("Empty"); // ends a Korean syllable without a final consonant

int defaultLength(const QString &languageId)
{
    return languageId == u"KO" ? 3 : languageId == u"JA" ? 4 : 5;
}

} // namespace

void SendChallengeController::created()
{
    // These events are global and arrive even while this view is inactive, so the handlers check
    // for that themselves.
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnKeyboardButtonPressed, this,
            &SendChallengeController::pressKey);
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnSubmitButtonPressed, this,
            &SendChallengeController::submit);
    connect(&Stage::instance(), &Stage::keyPressed, this, &SendChallengeController::pressHardwareKey);
}

void SendChallengeController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &SendChallengeController::handleBackKey);
    // Undone in disabled. The two must stay in step, or the banner would remain hidden on other
    // screens.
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
    // While sending, the key goes back one step to the word. Otherwise it leaves the screen.
    m_sending ? Back() : Exit();
}

void SendChallengeController::Setup()
{
    // Takes the language that a reply left behind and clears it, so the next challenge starts in
    // the selected language again.
    QString language = std::exchange(ChallengeManager::Instance()->LanguageOfReply, {});
    if (language.isEmpty())
        language = GameManager::Instance()->SelectedLanguageName();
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
    m_writesSyllables = language.writing == u"Korean";
    if (!m_writesSyllables)
        startTask(this, showKeyboard(language));
    selectedLength = 0; // tiles differ between languages, even for the same length
    // The 0 above gets past the early return in SetSelectedLength, so a change from 5 letters to 5
    // letters still rebuilds and empties the board.
    SetSelectedLength(defaultLength(language.languageId));
    DebugUtils::Log(QStringLiteral("%1 language loaded!").arg(languageName));
}

// The language is passed by value because the caller's local copy is gone when the task resumes
// after the frame.
Task<> SendChallengeController::showKeyboard(LanguageInfo language)
{
    co_await nextFrame(); // the board already fills this one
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
    koreanUserInput.clear();
    // Clearing koreanUserInput puts the syllable state back to Initial.
    emit OnChangeTileState();
    submitButton->DisableButton();
    keyboard->EnableKeyboard(true);
}

// --- Writing the word ---

void SendChallengeController::pressKey(const QString &key)
{
    // The word is fixed while it is being sent.
    if (m_sending || !isActiveInHierarchy())
        return;
    const LanguageInfo language = findLanguage(selectedLanguage);
    // Kept for showWord, which compares the old and the new word.
    const QString before = shownWord();
    if (m_writesSyllables)
        pressKoreanKey(key);
    else
        userInputWord = key == DeleteKey ? eraseKey(before, language) : typeKey(before, key, selectedLength, language);
    showWord(createWordPanel, shownWord(), before);
    // Looks at the finished syllables and not at the shown word. With length 3, two syllables plus
    // an initial and a vowel fill three tiles, but the button stays disabled until the third key
    // ends the last syllable.
    isComplete(userInputWord, selectedLength, language) ? submitButton->EnableButton() : submitButton->DisableButton();
}

// Three keys make a syllable. An incomplete one is deleted key by key.
void SendChallengeController::pressKoreanKey(const QString &key)
{
    using namespace KoreanHelpers;
    // Keys with longer names, such as EmptyKey, become a null character, which is no valid jamo.
    const QChar jamo = key.size() == 1 ? key[0] : QChar();
    // The state is the number of pending jamos: 0, 1 or 2. It can't go beyond 2, because the next
    // key either deletes one or completes the syllable.
    const SyllableState state = KoTileState();
    // With nothing pending, the last whole syllable of the word goes. On an empty word chop does
    // nothing.
    if (key == DeleteKey) {
        (state == SyllableState::Initial ? userInputWord : koreanUserInput).chop(1);
    } else if (state == SyllableState::Final) {
        // ㅎ, ㅏ and ㄴ give 한. A key that can't be a final consonant ends the syllable without one,
        // so ㅎ, ㅏ and EmptyKey give 하.
        userInputWord += CombineJamos(IsValidFinalConsonant(jamo) ? koreanUserInput + jamo : koreanUserInput);
        koreanUserInput.clear();
    } else if (userInputWord.size() < selectedLength &&
               (state == SyllableState::Initial ? IsValidConsonant(jamo) : IsValidVowel(jamo))) {
        // Reached just when the word has room and the jamo fits the state. Other keys are ignored.
        koreanUserInput += jamo;
    }
    if (state != KoTileState())
        emit OnChangeTileState();
}

// Only for Korean: the keyboard of the other languages listens by itself.
void SendChallengeController::pressHardwareKey(int key, const QString &text)
{
    if (!m_writesSyllables || isDestroyed())
        return;
    // One button stands for the whole Korean keyboard.
    const auto *anyKey = findChildView<KeyboardButton>(koreanKeyboard);
    if (!anyKey || IsPopupOpen() || !IsClickable(anyKey)) // only while the keys on the screen can be tapped
        return;
    if (key == Qt::Key_Return || key == Qt::Key_Enter)
        submit();
    else if (key == Qt::Key_Backspace)
        pressKey(DeleteKey);
    else if (text.size() == 1 && text[0].isPrint())
        pressKey(text == u" " ? EmptyKey : foldLetter(text, findLanguage(selectedLanguage)));
}

QString SendChallengeController::shownWord() const
{
    // An initial and a vowel are joined into one character, so a pending syllable takes one tile:
    // ㅎ and ㅏ show as 하. A lone initial is shown as it is.
    return KoTileState() == SyllableState::Final ? userInputWord + KoreanHelpers::CombineJamos(koreanUserInput)
                                                 : userInputWord + koreanUserInput;
}

void SendChallengeController::showWord(WordPanelController *panel, const QString &word, const QString &before)
{
    const auto &tiles = panel->rows.front()->letterTiles;
    for (int i = 0; i < int(tiles.size()); ++i) {
        // Past the end of a word, mid gives an empty string, so tiles that were empty and stay
        // empty are skipped. From "CAT" to "CA", just the third tile is cleared.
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
    // Checked again here because the Enter key calls this without going through the button.
    if (m_sending || !isActiveInHierarchy() ||
        !isComplete(userInputWord, selectedLength, findLanguage(selectedLanguage)))
        return;
    // The upper-case form is looked up in the list and later goes into the link.
    userInputWord = userInputWord.toUpper();
    if (!validWords.value(selectedLength).contains(userInputWord)) { // a length without a list accepts no word
        emit messageShown(text(QStringLiteral("guess_not_in_list")));
        return;
    }
    m_sending = true;
    emit changed();
    sendWordPanel->SetupBoard(1, selectedLength, 1);
    // With an empty word before, every letter counts as changed and is set on the new board.
    showWord(sendWordPanel, userInputWord, {});
}

// --- Sending it ---

void SendChallengeController::SendChallenge(const QString &playerName, const QString &hint)
{
    // A name of spaces alone counts as missing.
    if (playerName.trimmed().isEmpty())
        emit messageShown(text(QStringLiteral("challenge_name_missing")));
    else if (m_sending && !m_making.isRunning()) // ignore a second tap
        m_making = startTask(this, send(playerName.trimmed(), hint.trimmed()));
}

// The texts are passed by value because they must outlive the caller's temporaries while the link
// is being made.
Task<> SendChallengeController::send(QString playerName, QString hint)
{
    // After a successful attempt, a further tap shares the same link without making another.
    if (link.isEmpty()) {
        try {
            link = co_await ChallengeManager::Instance()->CreateChallengeLink(userInputWord, playerName,
                                                                              selectedLanguage, hint);
        } catch (const std::exception &exception) {
            DebugUtils::LogException(exception);
        }
    }
    // An exception and an empty answer end here alike. m_sending stays set, so the player can try
    // again without entering the word anew.
    if (link.isEmpty()) {
        emit GameManager::Instance()->ShowErrorPopup();
        co_return;
    }
    SocialChallengeDataHandler &challenges = saved<SocialChallengeDataHandler>();
    // Counted once the link exists and before the share dialog, whose outcome isn't considered.
    challenges.SetChallengesSent(challenges.GetChallengesSent() + 1);
    AnalyticsManager::Instance()->SocialChallengeSendEvent(selectedLanguage, selectedLength);
    ShareManager::Instance()->ShareChallengeLink(playerName, link);
}

void SendChallengeController::Back()
{
    if (!m_sending)
        return;
    m_sending = false;
    // The next word needs a link of its own. The typed word itself stays and can be edited.
    link.clear();
    emit changed();
    emit forgotten();
}

void SendChallengeController::Exit()
{
    // During sending, Back has to come first.
    if (!m_sending)
        GameManager::Instance()->ExitChallenge();
}

} // namespace Pelmora
