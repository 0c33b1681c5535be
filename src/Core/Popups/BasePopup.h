#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class Slide;

// The base of all popups. The backdrop fades in, then the content slides up; closing reverses this. The QML template
// assigns the Kit's frame, whose close button hides the popup:
//
//     MissionRewardPopup {
//         frame: popupFrame
//         PopupFrame { id: popupFrame; title: ... }
//     }
//
// Popups with their own design set `backdrop` and `content` instead. A popup that is part of a scene must start with
// `active: false`.
class BasePopup : public View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use SimplePopup or a popup of its own")
    Q_PROPERTY(QQuickItem *frame MEMBER m_frame)
    Q_PROPERTY(QQuickItem *backdrop MEMBER backdrop)
    Q_PROPERTY(QQuickItem *content MEMBER content)

public:
    explicit BasePopup(QQuickItem *parent = nullptr);
    ~BasePopup() override;

    Q_INVOKABLE void Show(); // restarts if already shown
    Q_INVOKABLE void Hide();
    Q_INVOKABLE void HideAndDestroy();
    bool IsShown() const { return m_state == State::Shown; } // from Show() until Hide() or HideAndDestroy()

    static bool IsAnyPopupVisible(); // includes popups that are still closing

    std::function<void()> HideAction; // called whenever the popup has finished closing

    QPointer<QQuickItem> backdrop;
    QPointer<QQuickItem> content;

protected:
    virtual void UpdatePopupContents() = 0; // called by every Show(), before the popup is visible
    virtual void CloseClicked();            // called by the frame's close button and the back key

    // For popups that only show information: the button, like every other way to close the popup, hides it and then
    // runs the callback, if there is one.
    void HideThenRun(QQuickItem *button, std::function<void()> callback);

    void componentComplete() override;
    void disabled() override;

private:
    enum class State { Hidden, Shown, Hiding };
    Q_SLOT void frameClosed() { CloseClicked(); }
    void takeFrameParts();
    void leave(bool destroyAfter);
    void finishLeaving();

    QQuickItem *m_frame = nullptr;
    Slide *m_slide = nullptr;
    Tween m_motion;
    State m_state = State::Hidden;
    bool m_destroyAfter = false;
    std::function<void()> m_afterwards;
};

} // namespace Pelmora
