#pragma once

#include "Core/Keyboard/KeyboardButton.h"
#include "Core/LanguageInfo.h"
#include "Engine/View.h"

#include <QHash>

#include <optional>
#include <vector>

namespace Pelmora {

// The keys of a language. A hardware keyboard presses them too.
class KeyboardController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double idealHeight READ idealHeight NOTIFY rowsChanged)

public:
    using View::View;

    // Keeps the keys that are there for the language already, without what was known of them.
    void loadKeyboard(const LanguageInfo &language, bool forChallenge = false);
    Task<> PrepareKeyboard(LanguageInfo language, bool forChallenge = false); // the same, some keys in each frame
    void EnableKeyboard(bool enable);
    void HideKeyboard();

    const std::vector<KeyboardButton *> &keys() const { return m_keys; }
    KeyboardButton *key(const QString &label) const; // null when there is none
    // What is known of a letter. Better news stays; a key that gives several letters shows the best of them.
    void showCheck(const QString &letter, LetterCheck check);

    double idealHeight() const; // with keys of full height

signals:
    void rowsChanged();

protected:
    void created() override;
    void resized() override;

private:
    static constexpr int AllKeys = 1'000;

    void layOut();
    void pressHardwareKey(int key, const QString &text);

    struct Slot
    {
        QString label; // empty: a gap
        double width;  // in keys
        KeyboardButton *button = nullptr;
    };
    void place(Slot &slot, const QRectF &area);

    LanguageInfo m_language;
    bool m_isForChallenge = false;
    int m_keysToMake = AllKeys; // the others wait for the next time they are laid out
    std::vector<std::vector<Slot>> m_rows;
    std::vector<KeyboardButton *> m_keys;
    std::optional<Slot> m_deleteColumn; // kana stand in columns: there the delete key has one of its own
    QHash<QString, LetterCheck> m_known;
};

} // namespace Pelmora
