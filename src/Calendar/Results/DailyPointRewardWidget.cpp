#include "Calendar/Results/DailyPointRewardWidget.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Core/Widgets/Celebration.h"

namespace Pelmora {

Task<> DailyPointRewardWidget::UpdateWidgetUi(bool animated)
{
    m_points = DidWin ? DailyRewardPerMonth::Instance()->pointsAdded : 0;
    emit filled();
    co_await EndGameWidget::UpdateWidgetUi(animated);
    if (DidWin || !animated || Celebration::isHurried())
        co_return;
    const Tween shaking = shake(Loss, 30, 0.5); // nobody waits for it
    connect(&Celebrations::instance(), &Celebrations::hurried, Loss, [shaking] { shaking.complete(); });
}

} // namespace Pelmora
