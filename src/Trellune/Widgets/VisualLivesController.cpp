/*
 * Asks the manager for lives, cap and countdown twice a second and passes them on through
 * changed(). Initialize() shows a first state at once, which stays until the delay is over.
 */
#include "Trellune/Widgets/VisualLivesController.h"

#include "Core/Text/FormatUtils.h"
#include "Trellune/TrelluneManager.h"
#include "Trellune/Widgets/MoreLivesPopup.h"

namespace Pelmora::Trellune {

void VisualLivesController::Initialize(int moreAtFirst, double delay)
{
    update();
    // With 3 lives and moreAtFirst = 1, the widget shows 4 until the first update() in follow()
    // sets it back to 3.
    m_lives += moreAtFirst;
    emit changed();
    startTask(this, follow(delay));
}

Task<> VisualLivesController::follow(double delay)
{
    co_await seconds(delay);
    while (true) {
        update();
        co_await seconds(0.5);
    }
}

void VisualLivesController::update()
{
    const TrelluneManager &manager = *TrelluneManager::Instance();
    if (!manager.Config())
        return;
    m_lives = manager.GetCurrentLivesCount();
    m_cap = manager.Config()->livesConfig->livesSoftCap;
    m_canGetMore = m_lives < m_cap && !manager.HasEnded();
    const TimeSpan toNext = manager.GetRemainingTimeToNextLife();
    // Zero is still formatted as a time; only a negative value means that no life is regenerating.
    m_timeToNext = m_canGetMore && toNext.ticks() >= 0 ? FormatUtils::GetFormattedTimeLeft(toNext) : QString();
    emit changed();
}

void VisualLivesController::OfferLives(const std::function<void()> &goOn)
{
    const QString name = QStringLiteral("Trellune/MoreLivesPopup");
    if (auto *popup = m_popups.GetObjById<MoreLivesPopup>(name, name))
        popup->Open(goOn);
}

} // namespace Pelmora::Trellune
