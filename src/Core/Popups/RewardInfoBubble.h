#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A small bubble that lists the contents of an offer. Screens add the template `RewardBubble` with `active: false`, and
// switch it off themselves.
class RewardInfoBubble : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList types MEMBER m_types NOTIFY changed)
    Q_PROPERTY(QStringList amounts MEMBER m_amounts NOTIFY changed)

public:
    using View::View;
    void ShowInfo(const QStringList &itemTypes, const QList<int> &itemAmounts);

signals:
    void changed();

private:
    QStringList m_types;
    QStringList m_amounts;
};

} // namespace Pelmora
