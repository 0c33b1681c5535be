#include "Core/Popups/BasePopup.h"

#include "Core/Popups/PopUpLayer.h"
#include "Core/Popups/Slide.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/TapGuard.h"

namespace Pelmora {

namespace {

constexpr double SlideDistance = 2000;
constexpr double SlideSeconds = 0.4;
constexpr double FadeSeconds = 0.2;

// Popups that are shown or still closing, even if a screen above them is switched off.
QList<const BasePopup *> &openPopups()
{
    static QList<const BasePopup *> popups;
    return popups;
}

// Covers the frames of all popups but the top one: their title and close button would be visible above it.
void showOnlyTopPanel()
{
    QList<const QQuickItem *> shown = PopUpLayer::FramedPopups();
    for (const BasePopup *popup : std::as_const(openPopups())) {
        if (popup->IsShown() && popup->isActiveInHierarchy())
            shown.append(popup);
    }
    for (const BasePopup *popup : std::as_const(openPopups())) {
        const auto isBelow = [popup](const QQuickItem *other) {
            return popup->window() && popup->window() == other->window() && Engine::isInFrontOf(other, popup);
        };
        if (auto *frame = popup->property("frame").value<QQuickItem *>())
            frame->setProperty("isCovered", std::ranges::any_of(shown, isBelow));
    }
}

// Makes a popup ignore touches while it slides away, so that they reach the screen below.
constexpr char LetsFingersThrough[] = "letsFingersThrough";

void letFingersThrough(QQuickItem *item, bool isOpen)
{
    constexpr char Buttons[] = "buttonsTaken"; // the values before
    constexpr char Touches[] = "touchesTaken";
    if (isOpen && item->acceptedMouseButtons() != Qt::NoButton) {
        item->setProperty(Buttons, int(item->acceptedMouseButtons()));
        item->setProperty(Touches, item->acceptTouchEvents());
        item->setAcceptedMouseButtons(Qt::NoButton);
        item->setAcceptTouchEvents(false);
    } else if (!isOpen && item->property(Buttons).toInt() != 0) {
        item->setAcceptedMouseButtons(Qt::MouseButtons(item->property(Buttons).toInt()));
        item->setAcceptTouchEvents(item->property(Touches).toBool());
        item->setProperty(Buttons, 0);
    }
    for (QQuickItem *child : item->childItems())
        letFingersThrough(child, isOpen);
}

void setLetsFingersThrough(QQuickItem *popup, bool isOpen)
{
    if (popup->property(LetsFingersThrough).toBool() == isOpen)
        return;
    popup->setProperty(LetsFingersThrough, isOpen);
    letFingersThrough(popup, isOpen);
}

} // namespace

BasePopup::BasePopup(QQuickItem *parent) : View(parent)
{
    // Also called when an open popup is moved to the front.
    static const auto following = connect(&PopupEvents::instance(), &PopupEvents::changed, showOnlyTopPanel);
}

BasePopup::~BasePopup()
{
    openPopups().removeAll(this);
}

bool BasePopup::IsAnyPopupVisible()
{
    return std::any_of(openPopups().cbegin(), openPopups().cend(),
                       [](const BasePopup *popup) { return popup->isActiveInHierarchy(); });
}

void BasePopup::componentComplete()
{
    takeFrameParts();
    View::componentComplete();
}

void BasePopup::takeFrameParts()
{
    if (!m_frame)
        return;
    if (!backdrop)
        backdrop = m_frame->property("backdrop").value<QQuickItem *>();
    if (!content)
        content = m_frame->property("panel").value<QQuickItem *>();
    connect(m_frame, SIGNAL(closeClicked()), this, SLOT(frameClosed()));
}

void BasePopup::Show()
{
    m_motion.kill();
    m_state = State::Shown;
    m_destroyAfter = false;
    setLetsFingersThrough(this, false);
    if (!openPopups().contains(this))
        openPopups().append(this);
    if (!m_slide && content)
        m_slide = new Slide(content);
    setActive(true);
    emit PopupEvents::instance().changed();
    UpdatePopupContents();

    std::vector<Tween> steps;
    if (backdrop) {
        backdrop->setOpacity(0);
        steps.push_back(fadeTo(backdrop, 1, FadeSeconds));
    }
    if (content) {
        content->setVisible(false);
        m_slide->setOffset(SlideDistance);
        steps.push_back(call(this, [this] { content->setVisible(true); }));
        steps.push_back(m_slide->to(0, SlideSeconds).ease(Ease::OutBack));
    }
    m_motion = inTurn(std::move(steps));
}

void BasePopup::Hide()
{
    leave(false);
}

void BasePopup::HideAndDestroy()
{
    leave(true);
}

void BasePopup::leave(bool destroyAfter)
{
    m_destroyAfter |= destroyAfter;
    if (m_state == State::Hiding)
        return;
    if (m_state == State::Hidden) {
        if (m_destroyAfter)
            destroy();
        return;
    }
    m_state = State::Hiding;
    showOnlyTopPanel();
    m_motion.kill();
    std::vector<Tween> steps;
    if (content && content->isVisible())
        steps.push_back(m_slide->to(SlideDistance, SlideSeconds).ease(Ease::InBack));
    if (backdrop)
        steps.push_back(fadeTo(backdrop, 0, FadeSeconds));
    steps.push_back(call(this, [this] { finishLeaving(); }));
    m_motion = inTurn(std::move(steps));
}

void BasePopup::finishLeaving()
{
    const QPointer<BasePopup> self = this;
    if (HideAction)
        HideAction();
    if (!self || m_state != State::Hiding) // the action may have destroyed the popup, or shown it again
        return;
    setActive(false);
    if (m_destroyAfter)
        destroy();
}

void BasePopup::HideThenRun(QQuickItem *button, std::function<void()> callback)
{
    m_afterwards = std::move(callback);
    RemoveClickListeners(button, this);
    AddClickListener(button, this, [this] { CloseClicked(); });
}

void BasePopup::CloseClicked()
{
    if (!IsShown()) // a second tap while it is closing
        return;
    Hide();
    if (!m_afterwards && !HideAction) // nothing else follows, so the player can use the screen below already
        setLetsFingersThrough(this, true);
    if (const auto run = std::exchange(m_afterwards, {}))
        run();
}

void BasePopup::disabled()
{
    View::disabled();
    if (!isActive()) { // otherwise only a screen above it was switched off, and the popup will reappear with it
        m_motion.kill();
        m_state = State::Hidden;
        openPopups().removeAll(this);
    }
    emit PopupEvents::instance().changed();
}

} // namespace Pelmora
