#pragma once

#include "Core/Words/WordValidator.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A key. It reacts when touched, not when released. The delete key repeats while held.
class KeyboardButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString label MEMBER KeyLabel NOTIFY changed)
    Q_PROPERTY(QString languageId MEMBER languageId NOTIFY changed)
    Q_PROPERTY(int check READ checkNumber NOTIFY changed)
    Q_PROPERTY(bool pressed READ isPressed NOTIFY changed)

public:
    explicit KeyboardButton(QQuickItem *parent = nullptr);

    QString KeyLabel; // "Delete" for the delete key
    QString languageId;

    LetterCheck check() const { return m_check; }
    int checkNumber() const { return int(m_check); }
    void setCheck(LetterCheck check);
    bool isPressed() const { return m_pressed; }

    Q_INVOKABLE void press();
    Q_INVOKABLE void release();
    void tap(); // for the same key on a hardware keyboard

signals:
    void changed();

protected:
    void disabled() override { release(); }

private:
    Task<> repeat();
    Task<> releaseSoon();

    LetterCheck m_check = LetterCheck::Default;
    bool m_pressed = false;
    TaskHandle m_task;
};

} // namespace Pelmora
