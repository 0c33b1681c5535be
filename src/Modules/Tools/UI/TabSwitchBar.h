#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo::inline Tools::inline UI {

// Two tabs, and a highlight that moves to the selected one. Any item with a signal clicked() can be a button.
class TabSwitchBar : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *rightPos MEMBER RightPos)
    Q_PROPERTY(QQuickItem *leftPos MEMBER LeftPos)
    Q_PROPERTY(QQuickItem *highLight MEMBER HighLight)
    Q_PROPERTY(QQuickItem *leftBtn MEMBER LeftBtn)
    Q_PROPERTY(QQuickItem *rightBtn MEMBER RightBtn)

public:
    using View::View;

public slots:
    virtual void OnClickLeft();
    virtual void OnClickRight();

protected:
    void created() override;
    virtual void OnClickLeftCallback() {} // shows the content of the tab
    virtual void OnClickRightCallback() {}

private:
    void moveHighLight(const QQuickItem *place);

    QQuickItem *RightPos = nullptr;
    QQuickItem *LeftPos = nullptr;
    QQuickItem *HighLight = nullptr;
    QQuickItem *LeftBtn = nullptr;
    QQuickItem *RightBtn = nullptr;
};

} // namespace Vantigo::inline Tools::inline UI
