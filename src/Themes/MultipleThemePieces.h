#pragma once

#include "Core/Core.h"
#include "Core/PelResource.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Several pieces from one pack, or gems where no piece was left to give. Template "Themes/MultiplePieces".
class MultipleThemePieces : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList pieces MEMBER m_pieces NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(bool canGoOn MEMBER m_canGoOn NOTIFY changed)
    Q_PROPERTY(bool isLeaving MEMBER m_isLeaving NOTIFY changed) // the gems are collected

public:
    using View::View;

    Task<> Play(QList<PelResource> found); // finishes when the player continues
    Q_INVOKABLE void goOn();

signals:
    void changed();

private:
    QVariantList m_pieces;
    QString m_title;
    bool m_canGoOn = false;
    bool m_isLeaving = false;
    Reply<bool> m_closed;
};

} // namespace Pelmora
