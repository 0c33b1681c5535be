#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class Slide;

// The base of all popups: the backdrop fades in, then the content slides up from below; and back again. Its template
// names the kit's frame, whose close button hides the popup:
//
//     MissionRewardPopup {
//         frame: popupFrame
//         PopupFrame { id: popupFrame; title: ... }
//     }
//
// A popup with a look of its own sets `backdrop` and `content` instead. One that is placed in a scene begins with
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

    Q_INVOKABLE void Show(); // again while shown: starts over
    Q_INVOKABLE void Hide();
    Q_INVOKABLE void HideAndDestroy();
    bool IsShown() const { return m_state == State::Shown; } // from Show() until Hide() or HideAndDestroy()

    static bool IsAnyPopupVisible(); // true until the last one has gone

    std::function<void()> HideAction; // runs each time the popup has slid away

    QPointer<QQuickItem> backdrop;
    QPointer<QQuickItem> content;

protected:
    virtual void UpdatePopupContents() = 0; // before the popup is seen, at every Show()
    virtual void CloseClicked();            // the close button of the frame, and the back key

    // For popups that only tell something: the button, and every other way to close it, hides the popup and then runs
    // the callback, if there is one.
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
