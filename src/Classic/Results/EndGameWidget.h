#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One widget of the results screen: invisible until the screen reveals it with Show(). The next one comes when it is
// `Loaded`: at the end of its UpdateWidgetUi().
class EndGameWidget : public View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use a widget of its own")
    Q_PROPERTY(QQuickItem *container MEMBER container) // the part that slides in

public:
    using View::View;

    bool Loaded = false;
    bool DidWin = false;
    bool IsReplay = false; // a finished day is looked at again: nothing new was saved

    Q_INVOKABLE virtual void OnPointerClick() { HandleWidgetClicked(); }
    virtual bool ShouldInstantiate() { return true; } // IsReplay is set, DidWin is not
    virtual Task<> UpdateWidgetUi(bool animated);     // the entry; fill the widget before it
    virtual void Setup() {}                           // right after creation
    virtual void HandleWidgetClicked() {}
    virtual void HandleEndGameScreenFinishLoading() {}

    void Show(bool animated) { startTask(this, reveal(animated)); }

signals:
    void revealing(bool animated); // the entry begins: for numbers that count up

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

    QQuickItem *container = nullptr;

private:
    Task<> reveal(bool animated);
};

} // namespace Pelmora
