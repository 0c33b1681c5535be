#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One widget of the results screen, invisible until the screen reveals it with Show(). It is `Loaded` at the end of
// UpdateWidgetUi(), and then the next one is revealed.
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
    bool IsReplay = false; // the player looks at a finished day again: nothing new was saved

    Q_INVOKABLE virtual void OnPointerClick() { HandleWidgetClicked(); }
    virtual bool ShouldInstantiate() { return true; } // IsReplay is already set, DidWin isn't
    virtual Task<> UpdateWidgetUi(bool animated);     // the entry animation; fill the widget before it
    virtual void Setup() {}                           // right after creation
    virtual void HandleWidgetClicked() {}
    virtual void HandleEndGameScreenFinishLoading() {}

    void Show(bool animated) { startTask(this, reveal(animated)); }

signals:
    void revealing(bool animated); // the entry animation begins; numbers start to count up

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

    QQuickItem *container = nullptr;

private:
    Task<> reveal(bool animated);
};

} // namespace Pelmora
