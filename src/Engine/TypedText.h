#pragma once

#include <QString>

class QKeyEvent;

namespace Engine {

// What a hardware keyboard writes where no text field has the focus. Qt joins an accent and the letter that follows
// only for text fields.
class TypedText
{
public:
    QString of(const QKeyEvent &key);

private:
    QChar m_accent; // of the dead key pressed last
};

} // namespace Engine
