#pragma once

#include "Core/Keyboard/KeyboardButton.h"
#include "Core/LanguageInfo.h"
#include "Engine/View.h"

#include <QHash>

#include <optional>
#include <vector>

namespace Pelmora {

// The on-screen keyboard of a language. Also handles hardware keyboards.
class KeyboardController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double idealHeight READ idealHeight NOTIFY rowsChanged)

public:
    using View::View;

    // If the keys of the language are already shown, only resets their colours.
    void loadKeyboard(const LanguageInfo &language, bool forChallenge = false);
    // The same, but creates only a few keys per frame.
    Task<> PrepareKeyboard(LanguageInfo language, bool forChallenge = false);
    void EnableKeyboard(bool enable);
    void HideKeyboard();

    const std::vector<KeyboardButton *> &keys() const { return m_keys; }
    KeyboardButton *key(const QString &label) const; // null if there is none
    // Colours the key of a letter. A worse result never replaces a better one, and a key for several letters shows the
    // best of theirs.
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
        QString label; // empty for a gap
        double width;  // in keys
        KeyboardButton *button = nullptr;
    };
    void place(Slot &slot, const QRectF &area);

    LanguageInfo m_language;
    bool m_isForChallenge = false;
    int m_keysToMake = AllKeys; // the others are created in the next layout
    std::vector<std::vector<Slot>> m_rows;
    std::vector<KeyboardButton *> m_keys;
    std::optional<Slot> m_deleteColumn; // kana are arranged in columns, and the delete key has its own
    QHash<QString, LetterCheck> m_known;
};

} // namespace Pelmora
