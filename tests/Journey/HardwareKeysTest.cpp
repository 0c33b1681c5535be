/*
 * Sends key presses to the game's window as a hardware keyboard would and compares the word that
 * appears on the board with the expected one. A table lists the keys and the result for several
 * languages, and one test runs through it. Neighbouring cases in the same language share one
 * running game, so each case has to leave an empty board behind.
 */
#include "Classic/ClassicController.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"

#include <QKeyEvent>
#include <QQuickWindow>

using namespace Pelmora;

namespace {

struct Key
{
    const char *text;
    // Stays unknown for plain letters, so the game has to go by the text. Dead keys and Shift are
    // the reverse: they have a key code and no text.
    Qt::Key key = Qt::Key_unknown;
    Qt::KeyboardModifiers modifiers = Qt::NoModifier;
};

class HardwareKeys : public ClassicJourney
{
protected:
    static void press(const Key &key)
    {
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key.key, key.modifiers, QString::fromUtf8(key.text));
            QCoreApplication::sendEvent(Stage::instance().window(), &event);
        }
        Player::wait(0.1);
    }
};

} // namespace

// Key events as X11 reports them.
TEST_F(HardwareKeys, WriteWhatTheyShow)
{
    const Key diaeresis{"", Qt::Key_Dead_Diaeresis}, acute{"", Qt::Key_Dead_Acute}, shift{"", Qt::Key_Shift};
    struct Case
    {
        const char *what, *language;
        QList<Key> keys;
        const char *written;
    };
    // In the last row, r and k make the first syllable, Q and N the second; N counts like n,
    // because Shift changes nothing on that key.
    const Case cases[] = {
        {"a key with two letters", "German", {{"a"}, {"ß"}}, "ASS"},
        {"an accent and its letter", "German", {diaeresis, {"u"}, {"u"}, diaeresis, shift, {"O"}}, "ÜUÖ"},
        {"an accent that the language leaves out", "German", {acute, {"e"}}, "E"},
        {"accents that the language doesn't know", "German", {{"ë"}, {"Ć"}, {"ñ"}}, "ECN"},
        {"two accents, of which the last counts", "German", {acute, diaeresis, {"a"}}, "Ä"},
        {"shortcuts",
         "German",
         {{"a", Qt::Key_A, Qt::AltModifier},
          {"\x01", Qt::Key_A, Qt::ControlModifier},
          {"b", Qt::Key_B, Qt::MetaModifier},
          {"C", Qt::Key_C, Qt::ShiftModifier}},
         "C"},
        {"a ligature", "Arabic", {{"ﻻ"}, {"م"}}, "لام"},
        {"a ligature with a hamza", "Arabic", {{"ﻷ"}}, "لا"},
        {"a Korean keyboard without an input method", "Korean", {{"r"}, {"k"}, {"Q"}, {"N"}}, "가뿌"},
    };
    QString language;
    for (const Case &c : cases) {
        SCOPED_TRACE(c.what);
        // Starting the game is slow, so it happens only when the language differs from the
        // previous case. The empty initial value makes the first case start it.
        if (language != c.language) {
            language = c.language;
            QTemporaryDir phone;
            otherFolder = phone.path();
            startInMenu(language);
            enter("daily4");
        }
        for (const Key &key : c.keys)
            press(key);
        EXPECT_EQ(board()->UserInputWord.toStdString(), c.written);
        while (!board()->UserInputWord.isEmpty())
            Player::type("\b");
    }
    stop();
}
