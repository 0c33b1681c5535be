#include "Shell/Notices/AnnouncementPopup.h"

#include "Shell/ChronoManager.h"

namespace Pelmora {

void AnnouncementPopup::Open(const AnnouncementDetails &details, const DateTime &end)
{
    m_details = details;
    m_end = end;
    emit changed();
    Show();
}

void AnnouncementPopup::enabled()
{
    SimplePopup::enabled();
    startTask(this, countDown());
}

Task<> AnnouncementPopup::countDown()
{
    while (m_countdown && m_end != DateTime::minimum()) {
        m_countdown->SetTimeSpan(m_end - ChronoManager::Instance()->ServerTime());
        co_await realSeconds(1);
    }
}

QVariantList AnnouncementPopup::list() const
{
    QVariantList rows;
    for (const ListValue &row : m_details.config.list)
        rows.append(QVariantMap{{"spriteId", row.spriteId}, {"messageKey", row.messageKey}});
    return rows;
}

void AnnouncementPopup::goOn()
{
    if (!IsShown())
        return;
    Hide();
    if (m_details.onContinue)
        m_details.onContinue();
}

void AnnouncementPopup::CloseClicked()
{
    if (!IsShown() || !canDismiss())
        return;
    Hide();
    if (m_details.onDismiss)
        m_details.onDismiss();
}

} // namespace Pelmora
