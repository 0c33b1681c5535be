/*
 * Turns touches and hardware taps on a key into shared key events, while m_task runs either the
 * repeat of a held delete key or the delayed release after a tap.
 */
#include "Core/Keyboard/KeyboardButton.h"

#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Words/Writing.h"

namespace Pelmora {

namespace {
constexpr double SecondsBeforeRepeat = 0.45;
constexpr double SecondsBetweenRepeats = 0.09;
constexpr double TapSeconds = 0.1;
} // namespace

KeyboardButton::KeyboardButton(QQuickItem *parent) : View(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton); // so that topmostAt() finds the key
}

void KeyboardButton::setCheck(LetterCheck check)
{
    m_check = check;
    emit changed();
}

void KeyboardButton::press()
{
    if (!IsClickable(this)) // a popup stops only one finger
        return;
    m_pressed = true;
    emit changed();
    emit KeyboardEvents::instance().OnKeyboardButtonPressed(KeyLabel);
    m_task.stop();
    // A listener may have disabled the key during the signal; release() has then cleared
    // m_pressed, and no repeat may start.
    if (KeyLabel == DeleteKey && m_pressed)
        m_task = startTask(this, repeat());
}

void KeyboardButton::release()
{
    m_task.stop();
    if (!m_pressed)
        return;
    m_pressed = false;
    emit changed();
}

void KeyboardButton::tap()
{
    press();
    // No release follows a tap, so the repeat that press() starts for the delete key is replaced
    // by a timed release.
    m_task.stop();
    m_task = startTask(this, releaseSoon());
}

Task<> KeyboardButton::repeat()
{
    co_await seconds(SecondsBeforeRepeat);
    while (isEnabled()) {
        emit KeyboardEvents::instance().OnKeyboardButtonPressed(KeyLabel);
        co_await seconds(SecondsBetweenRepeats);
    }
}

Task<> KeyboardButton::releaseSoon()
{
    co_await seconds(TapSeconds);
    // Doesn't call release(), because that would stop m_task, the task running here.
    m_pressed = false;
    emit changed();
}

} // namespace Pelmora
