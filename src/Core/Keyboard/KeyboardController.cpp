/*
 * Builds the keys from the rows of a language, fits them to the item and colours them with what is
 * known about their letters. loadKeyboard() describes the keys as slots, and layOut() places them
 * and creates missing buttons as far as m_keysToMake allows. PrepareKeyboard() uses that budget to
 * spread the work over several frames. showCheck() stores results per letter in m_known and
 * derives the colours of the keys from them. Hardware keys become taps on the same buttons, so
 * both ways of typing send the same events.
 */
#include "Core/Keyboard/KeyboardController.h"

#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Words/Writing.h"
#include "Engine/Stage.h"

#include <algorithm>

namespace Pelmora {

namespace {
constexpr double DeleteKeyWidth = 1.5; // in keys
constexpr double WidestKey = 124;
constexpr double HighestKey = 164;

// The higher value wins when a key has several.
int worth(LetterCheck check)
{
    switch (check) {
    case LetterCheck::RightPlace:
        return 3;
    case LetterCheck::WrongPlace:
        return 2;
    case LetterCheck::Default:
        return 1;
    case LetterCheck::DoesNotExist:
        return 0;
    }
    return 0;
}
} // namespace

Task<> KeyboardController::PrepareKeyboard(LanguageInfo language, bool forChallenge)
{
    constexpr int KeysInFrame = 8;
    m_keysToMake = 0; // removing the old keys is enough work for this frame
    loadKeyboard(language, forChallenge);
    // A budget of 0 means that keys may still be missing, so another frame follows. 28 keys are
    // made as 8, 8, 8 and 4, and the unused rest ends the loop; 24 keys take a fourth frame that
    // makes none.
    while (m_keysToMake == 0) {
        co_await nextFrame();
        m_keysToMake = KeysInFrame;
        layOut();
    }
    // Lifts the limit, so that later calls of layOut() can create all their keys at once.
    m_keysToMake = AllKeys;
}

void KeyboardController::loadKeyboard(const LanguageInfo &language, bool forChallenge)
{
    m_known.clear();
    // Keeps the buttons when the language stays the same. A challenge before or now forces a
    // rebuild, because its rows can differ.
    if (!m_keys.empty() && !forChallenge && !m_isForChallenge && language.languageId == m_language.languageId) {
        for (KeyboardButton *key : m_keys) {
            key->setProperty("openForms", QString());
            key->setCheck(LetterCheck::Default);
        }
        return;
    }
    m_isForChallenge = forChallenge;
    for (KeyboardButton *key : m_keys)
        key->destroy();
    m_keys.clear();
    m_rows.clear();
    m_language = language;

    const bool ownRows = forChallenge && !language.challangeKeyboardTemplate.isEmpty();
    for (const QStringList &row : ownRows ? language.challangeKeyboardTemplate : language.keyboardTemplate) {
        m_rows.emplace_back();
        for (const QString &label : row)
            m_rows.back().push_back({label, 1});
    }
    // With a cycle key, the delete key becomes a column beside all rows; otherwise it ends the
    // last row.
    m_deleteColumn.reset();
    if (!language.cycleKey.isEmpty())
        m_deleteColumn = Slot{DeleteKey, 1};
    else if (!m_rows.empty())
        m_rows.back().push_back({DeleteKey, DeleteKeyWidth});
    emit rowsChanged();
    layOut();
}

double KeyboardController::idealHeight() const
{
    return double(m_rows.size()) * HighestKey;
}

void KeyboardController::EnableKeyboard(bool enable)
{
    setEnabled(enable);
}

void KeyboardController::HideKeyboard()
{
    setActive(false);
}

KeyboardButton *KeyboardController::key(const QString &label) const
{
    const auto found = std::find_if(m_keys.begin(), m_keys.end(), [&](auto *key) { return key->KeyLabel == label; });
    return found == m_keys.end() ? nullptr : *found;
}

void KeyboardController::showCheck(const QString &letter, LetterCheck check)
{
    // A weaker result doesn't replace a stronger one: after WrongPlace (2), DoesNotExist (0) is
    // ignored and RightPlace (3) is stored. The fallback is worth 0, so the first result for a
    // letter is stored whatever it is.
    if (worth(check) >= worth(m_known.value(letter, LetterCheck::DoesNotExist)))
        m_known.insert(letter, check);
    for (KeyboardButton *key : m_keys) {
        const QStringList letters = lettersOfKey(key->KeyLabel, m_language);
        if (!letters.contains(letter))
            continue;
        LetterCheck best = LetterCheck::DoesNotExist;
        QString open;
        for (const QString &each : letters) {
            // Here an untried letter counts as Default, which outranks DoesNotExist, so a key
            // doesn't look ruled out while one of its letters is still open.
            const LetterCheck one = m_known.value(each, LetterCheck::Default);
            if (worth(one) > worth(best))
                best = one;
            if (one == LetterCheck::Default)
                open += each;
        }
        // If a key stands for A and Ä and only A is out, best is Default and openForms becomes Ä.
        // Once Ä is out too, best is DoesNotExist and openForms is empty.
        const bool isPartlyOut = best == LetterCheck::Default && !open.contains(key->KeyLabel);
        key->setProperty("openForms", isPartlyOut ? open : QString());
        key->setCheck(best);
    }
}

void KeyboardController::created()
{
    connect(&Stage::instance(), &Stage::keyPressed, this, &KeyboardController::pressHardwareKey);
}

void KeyboardController::resized()
{
    layOut();
}

// Creates keys in their final size: resizing them would lay out their texts again, which is slow.
void KeyboardController::place(Slot &slot, const QRectF &area)
{
    // A slot without a label gets no button, but layOut() still counts its width, which leaves a
    // gap in the row.
    if (slot.button) {
        slot.button->setPosition(area.topLeft());
        slot.button->setSize(area.size());
    } else if (!slot.label.isEmpty() && m_keysToMake > 0) {
        --m_keysToMake;
        slot.button = createView<KeyboardButton>(QStringLiteral("Core/KeyboardKey"), this,
                                                 {{QStringLiteral("x"), area.x()},
                                                  {QStringLiteral("y"), area.y()},
                                                  {QStringLiteral("width"), area.width()},
                                                  {QStringLiteral("height"), area.height()},
                                                  {QStringLiteral("label"), slot.label},
                                                  {QStringLiteral("languageId"), m_language.languageId}});
        m_keys.push_back(slot.button);
    }
}

void KeyboardController::layOut()
{
    const auto widthOf = [](const std::vector<Slot> &row) {
        double width = 0;
        for (const Slot &slot : row)
            width += slot.width;
        return width;
    };
    // Starts at 1 so that a keyboard without rows doesn't divide by zero.
    double widest = 1;
    for (const auto &row : m_rows)
        widest = std::max(widest, widthOf(row));
    const double column = m_deleteColumn ? 1 : 0;
    const double keyWidth = std::min(width() / (widest + column), WidestKey);
    const double keyHeight = std::min(height() / std::max<size_t>(1, m_rows.size()), HighestKey);

    // Centres the rows and the delete column as one block. With a width of 1600, ten keys and the
    // column, keyWidth is capped at 124 and room is 1476: the row runs from 118 to 1358 and the
    // column ends at 1482, which leaves 118 on both sides.
    const double room = width() - column * keyWidth;
    double y = (height() - keyHeight * double(m_rows.size())) / 2;
    if (m_deleteColumn)
        place(*m_deleteColumn, {(room + widest * keyWidth) / 2, y, keyWidth, keyHeight * double(m_rows.size())});
    for (auto &row : m_rows) {
        double x = (room - widthOf(row) * keyWidth) / 2;
        for (Slot &slot : row) {
            place(slot, {x, y, slot.width * keyWidth, keyHeight});
            x += slot.width * keyWidth;
        }
        y += keyHeight;
    }
}

void KeyboardController::pressHardwareKey(int key, const QString &text)
{
    // Ignore hardware keys when the keyboard can't be touched: under a popup, an ad or the consent form.
    if (!isActiveInHierarchy() || !isEnabled() || m_keys.empty() || !IsClickable(m_keys.front()))
        return;
    if (key == Qt::Key_Return || key == Qt::Key_Enter) {
        emit KeyboardEvents::instance().OnSubmitButtonPressed();
        return;
    }
    // Tries the exact label first, then the base letter: É splits into E and an accent, and
    // left(1) keeps the E. Text without a matching key is ignored.
    const auto tap = [this](const QString &label) {
        KeyboardButton *button = this->key(label);
        if (!button) // perhaps a letter with an accent that the language doesn't have
            button = this->key(label.normalized(QString::NormalizationForm_D).left(1));
        if (button)
            button->tap();
    };
    if (key == Qt::Key_Backspace)
        tap(DeleteKey);
    for (const QChar letter : foldLetter(text, m_language)) // "ß" gives two
        tap(letter);
}

} // namespace Pelmora
