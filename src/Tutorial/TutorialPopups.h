#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/GameLogic/HintType.h"
#include "Core/Popups/SimplePopup.h"

#include <functional>

namespace Pelmora {

// Before the first level: explains two of the three colours with a word that the player is then asked to type.
class FTUETutorialPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *letters MEMBER letters)
    Q_PROPERTY(QString word MEMBER m_word NOTIFY changed)
    Q_PROPERTY(bool hasAbsentLetter MEMBER m_hasAbsentLetter NOTIFY changed)

public:
    using SimplePopup::SimplePopup;
    void Open(const QString &wrongWord, const QString &answer);

signals:
    void changed();

private:
    WordPanelController *letters = nullptr;
    QString m_word;
    bool m_hasAbsentLetter = false;
};

// After that word was typed: explains the third colour. Closes by itself.
class FTUETutorialYellowLetterPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *tile MEMBER tile)
    Q_PROPERTY(QString description MEMBER m_description NOTIFY changed)

public:
    using SimplePopup::SimplePopup;
    void Open(const QString &wrongWord, const QString &answer); // does nothing if no letter is misplaced

signals:
    void changed();

private:
    Task<> hideSoon();

    WordPanelController *tile = nullptr;
    QString m_description;
};

// Explains a hint, with a button to try it.
class TutorialLesson : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY changed)
    Q_PROPERTY(QString description MEMBER m_description NOTIFY changed)

public:
    using SimplePopup::SimplePopup;
    void Open(const QString &currencyId, std::function<void()> tried);
    Q_INVOKABLE void tryIt() { CloseClicked(); }

signals:
    void changed();

protected:
    void CloseClicked() override; // however it is closed

private:
    QString m_icon;
    QString m_description;
    std::function<void()> m_tried;
};

} // namespace Pelmora
