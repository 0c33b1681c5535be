/*
 * Passes presses of the back and Escape keys to subscribed handlers, and tests whether a tap would
 * reach a button. add() stores a subscription and listens to the current stage; a key press then
 * leads to raise(), unless IsDeaf says otherwise.
 */
#include "Core/Popups/AndroidNativeInput.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Stage.h"
#include "Engine/View.h"

namespace Pelmora {

void BackButtonEvent::add(QObject *owner, QByteArray handlerId, std::function<void()> run)
{
    listenToStage();
    m_subscriptions.push_back(
        std::make_shared<Subscription>(Subscription{owner, std::move(handlerId), std::move(run)}));
}

void BackButtonEvent::remove(QObject *owner, const QByteArray &handlerId)
{
    // Searches from the end, so of two equal subscriptions the later one goes.
    const auto last = std::find_if(m_subscriptions.rbegin(), m_subscriptions.rend(), [&](const auto &each) {
        return each->owner == owner && each->handlerId == handlerId;
    });
    if (last == m_subscriptions.rend())
        return;
    (*last)->removed = true;
    // base() points one past the element that a reverse iterator refers to, hence the step with
    // next().
    m_subscriptions.erase(std::next(last).base());
}

void BackButtonEvent::raise()
{
    std::erase_if(m_subscriptions, [](const auto &each) { return !each->owner; });
    const auto asOfNow = m_subscriptions; // a copy, because a handler may add or remove others
    for (const auto &subscription : asOfNow) {
        // The copy shares its Subscription objects, so a handler removed by an earlier one in this
        // round is skipped.
        if (subscription->removed || !subscription->owner)
            continue;
        try {
            subscription->run();
        } catch (const std::exception &exception) {
            DebugUtils::LogException(exception);
        }
    }
}

void BackButtonEvent::listenToStage()
{
    // Connects once per stage. m_stage becomes null when its stage is destroyed, so the next add()
    // can connect to a new one.
    if (!Stage::exists() || m_stage == &Stage::instance())
        return;
    m_stage = &Stage::instance();
    QObject::connect(&Stage::instance(), &Stage::keyPressed, m_stage, [this](int key) {
        if ((key == Qt::Key_Back || key == Qt::Key_Escape) && !(IsDeaf && IsDeaf()))
            raise();
    });
}

bool IsClickable(const QQuickItem *button)
{
    if (!button || !button->isVisible())
        return false;
    const QPointF middle = button->mapToScene(QPointF(button->width() / 2, button->height() / 2));
    const QQuickItem *hit = topmostAt(middle, [](const QQuickItem *item) {
        return item->objectName().contains(u"Trigger") || item->objectName().contains(u"HighlightCanvas");
    });
    return hit && (hit == button || button->isAncestorOf(hit));
}

} // namespace Pelmora
