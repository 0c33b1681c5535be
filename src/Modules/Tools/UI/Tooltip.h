#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo::inline Tools::inline UI {

// A short text next to the item that it explains.
class Tooltip : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER m_text NOTIFY changed)

public:
    Q_INVOKABLE void ShowTooltip(const QString &message, double seconds);
    Q_INVOKABLE void HideTooltip() { setActive(false); }

signals:
    void changed();

private:
    Engine::Task<> hideAfter(double seconds);

    QString m_text;
};

} // namespace Vantigo::inline Tools::inline UI
