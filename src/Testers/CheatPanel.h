#pragma once

#include "Core/Core.h"
#include "Modules/Tools/UI/Popup.h"

#include <QVariantList>

namespace Pelmora {

// Shows the actions of Cheats.h. It opens by a small handle at the edge of every screen. Template
// "Testers/CheatWindow".
class CheatPanel : public Vantigo::Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList features READ features CONSTANT) // {id, name}
    Q_PROPERTY(QVariantList sources READ sources CONSTANT)   // the same
    Q_PROPERTY(QStringList actions READ actions CONSTANT)
    Q_PROPERTY(QVariantMap switched READ switched NOTIFY changed) // by id: whether it is on, or the name of its source

public:
    Q_INVOKABLE void open();
    Q_INVOKABLE void switchFeature(int index, bool isOn);
    Q_INVOKABLE void force(int index);
    Q_INVOKABLE void nextSource(int index);
    Q_INVOKABLE void run(int action);
    Q_INVOKABLE void resetApp();

signals:
    void changed();
    void resetFailed();

private:
    static QVariantList features();
    static QVariantList sources();
    static QStringList actions();
    static QVariantMap switched();
    void tellSwitched();
    Task<> reset();

    QObject m_resetOwner{this};
    TaskHandle m_reset;
};

} // namespace Pelmora
