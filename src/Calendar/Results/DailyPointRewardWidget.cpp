#include "Calendar/Results/DailyPointRewardWidget.h"

#include "Calendar/DailyRewardPerMonth.h"

namespace Pelmora {

Task<> DailyPointRewardWidget::UpdateWidgetUi(bool animated)
{
    m_points = DidWin ? DailyRewardPerMonth::Instance()->pointsAdded : 0;
    emit filled();
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

} // namespace Pelmora
