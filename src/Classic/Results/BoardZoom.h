#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class BaseGameController;

// Shows all rows of a finished game on the full screen. Template "Classic/BoardZoom"; it destroys itself when closed.
class BoardZoom : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *backButton MEMBER backButton)
    Q_PROPERTY(QQuickItem *shareButton MEMBER shareButton)
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)
    Q_PROPERTY(QString title MEMBER title NOTIFY titleChanged)
    Q_PROPERTY(QString picture MEMBER picture NOTIFY titleChanged)

public:
    using View::View;

    void Open(BaseGameController *controller);
    void CloseScreen();

signals:
    void titleChanged();

private:
    QQuickItem *backButton = nullptr;
    QQuickItem *shareButton = nullptr;
    WordPanelController *wordPanel = nullptr;
    QString title;
    QString picture;
};

} // namespace Pelmora
