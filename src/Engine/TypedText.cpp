#include "Engine/TypedText.h"

#include <QHash>
#include <QKeyEvent>

#include <utility>

namespace Engine {

namespace {

// The accent of a dead key, as Unicode combines it with the letter before it.
QChar accentOf(int key)
{
    static const QHash<int, QChar> accents{
        {Qt::Key_Dead_Grave, QChar(0x300)},      {Qt::Key_Dead_Acute, QChar(0x301)},
        {Qt::Key_Dead_Circumflex, QChar(0x302)}, {Qt::Key_Dead_Tilde, QChar(0x303)},
        {Qt::Key_Dead_Macron, QChar(0x304)},     {Qt::Key_Dead_Breve, QChar(0x306)},
        {Qt::Key_Dead_Abovedot, QChar(0x307)},   {Qt::Key_Dead_Diaeresis, QChar(0x308)},
        {Qt::Key_Dead_Abovering, QChar(0x30a)},  {Qt::Key_Dead_Doubleacute, QChar(0x30b)},
        {Qt::Key_Dead_Caron, QChar(0x30c)},      {Qt::Key_Dead_Cedilla, QChar(0x327)},
        {Qt::Key_Dead_Ogonek, QChar(0x328)},
    };
    return accents.value(key);
}

} // namespace

QString TypedText::of(const QKeyEvent &key)
{
    if (const QChar accent = accentOf(key.key()); !accent.isNull()) {
        m_accent = accent;
        return {};
    }
    const QString text = key.text();
    if (text.isEmpty()) // Shift may come between the accent and its letter
        return text;
    const QChar accent = std::exchange(m_accent, {});
    return accent.isNull() || !text.back().isLetter() ? text : (text + accent).normalized(QString::NormalizationForm_C);
}

} // namespace Engine
