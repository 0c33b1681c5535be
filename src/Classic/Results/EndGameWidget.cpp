/*
 * Keeps a results widget transparent until Show() runs reveal(), which awaits the virtual
 * UpdateWidgetUi() and only then sets `Loaded`. While enabled, the widget also listens for the end
 * of the screen's loading.
 */
#include "Classic/Results/EndGameWidget.h"

#include "Classic/Results/EndGameEvents.h"
#include "Core/Widgets/Celebration.h"
#include "Shell/FeedbackManager.h"

namespace Pelmora {

void EndGameWidget::created()
{
    setOpacity(0);
}

void EndGameWidget::enabled()
{
    connect(&EndGameEvents::instance(), &EndGameEvents::OnEndGameScreenFinishLoading, this,
            &EndGameWidget::HandleEndGameScreenFinishLoading);
}

void EndGameWidget::disabled()
{
    disconnect(&EndGameEvents::instance(), nullptr, this, nullptr);
}

Task<> EndGameWidget::reveal(bool animated)
{
    co_await UpdateWidgetUi(animated);
    Loaded = true;
}

Task<> EndGameWidget::UpdateWidgetUi(bool animated)
{
    // Settled before revealing() is emitted, so that its listeners skip their animation too. This
    // path ends without haptics.
    if (Celebration::isHurried())
        animated = false;
    emit revealing(animated);
    if (!animated) {
        setOpacity(1);
        co_return;
    }
    constexpr double EntrySeconds = 0.5;
    constexpr double Rise = 200;
    // Read before the container is lowered, because the slide has to end at this y.
    const double rest = container->y();
    container->setY(rest + Rise);
    const Tween entry =
        together({moveYTo(container, rest, EntrySeconds).ease(Ease::OutBack), fadeTo(this, 1, EntrySeconds)});
    co_await Celebration::finished(entry);
    FeedbackManager::PlayHapticPattern(HapticPreset::MediumImpact);
}

} // namespace Pelmora
