#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Keyboard/KeyboardController.h"
#include "Core/Keyboard/SubmitButton.h"
#include "Core/WordList.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QHash>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Creates a challenge: the player enters a word in any language and length, then a name and a hint, and sends a link.
class SendChallengeController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *createWordPanel MEMBER createWordPanel)
    Q_PROPERTY(Pelmora::WordPanelController *sendWordPanel MEMBER sendWordPanel)
    Q_PROPERTY(Pelmora::KeyboardController *keyboard MEMBER keyboard)
    Q_PROPERTY(QQuickItem *koreanKeyboard MEMBER koreanKeyboard)
    Q_PROPERTY(Pelmora::SubmitButton *submitButton MEMBER submitButton)
    Q_PROPERTY(bool sending MEMBER m_sending NOTIFY changed) // the word is chosen; name, hint and link come next
    Q_PROPERTY(QVariantList languages READ languages NOTIFY changed)
    Q_PROPERTY(QString selectedLanguage MEMBER selectedLanguage NOTIFY changed)
    Q_PROPERTY(QList<int> lengths READ lengths NOTIFY changed)
    Q_PROPERTY(int selectedLength MEMBER selectedLength NOTIFY changed)
    Q_PROPERTY(bool writesSyllables MEMBER m_writesSyllables NOTIFY changed) // Korean, with a keyboard of its own
    Q_PROPERTY(SyllableState koTileState READ KoTileState NOTIFY OnChangeTileState)

public:
    using View::View;

    enum class SyllableState { Initial, Medial, Final }; // the part of a Korean syllable that the next key enters
    Q_ENUM(SyllableState)
    SyllableState KoTileState() const { return SyllableState(koreanUserInput.size()); }

    void Setup();
    Q_INVOKABLE void ChangeChallengeLanguage(const QString &languageName);
    Q_INVOKABLE void SetSelectedLength(int length);
    Q_INVOKABLE void SendChallenge(const QString &playerName, const QString &hint);
    Q_INVOKABLE void Back(); // to the word; clears the name, the hint and the link
    Q_INVOKABLE void Exit();

signals:
    void changed();
    void OnChangeTileState();
    void forgotten(); // clears the name and the hint
    void messageShown(const QString &message);

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    QVariantList languages() const;
    QList<int> lengths() const;
    void pressKey(const QString &key);
    void pressKoreanKey(const QString &key);
    void pressHardwareKey(int key, const QString &text);
    QString shownWord() const;
    void submit();
    void emptyRow();
    void showWord(WordPanelController *panel, const QString &word, const QString &before);
    void handleBackKey();
    Task<> showKeyboard(LanguageInfo language);
    Task<> send(QString playerName, QString hint);

    WordPanelController *createWordPanel = nullptr;
    WordPanelController *sendWordPanel = nullptr;
    KeyboardController *keyboard = nullptr;
    QQuickItem *koreanKeyboard = nullptr;
    SubmitButton *submitButton = nullptr;

    QString selectedLanguage;
    int selectedLength = 0;
    QString userInputWord;
    QString koreanUserInput; // the initial and the vowel of a syllable that is not in the word yet
    bool m_writesSyllables = false;
    QHash<int, WordList> validWords; // of the chosen language, by length
    QString link;                    // made once, and reused until the word changes
    bool m_sending = false;
    TaskHandle m_making;
};

} // namespace Pelmora
