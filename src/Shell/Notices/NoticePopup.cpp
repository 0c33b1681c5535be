#include "Shell/Notices/NoticePopup.h"

#include "Core/Popups/UIElements.h"
#include "Engine/Stage.h"

namespace Pelmora {

void NoticePopup::Ask(const Notice &notice, std::function<void()> accepted, std::function<void()> refused)
{
    m_icon = QLatin1String(notice.icon);
    m_title = QLatin1String(notice.title);
    m_message = QLatin1String(notice.message);
    m_accept = QLatin1String(notice.accept);
    m_refuse = QLatin1String(notice.refuse);
    m_accepted = std::move(accepted);
    m_refused = std::move(refused);
    emit changed();
    Show();
}

void NoticePopup::answer(bool accepted)
{
    if (!IsShown()) // a second tap while it is closing
        return;
    const auto action = accepted ? std::exchange(m_accepted, {}) : std::exchange(m_refused, {});
    if (!action)
        return SimplePopup::CloseClicked();
    Hide();
    action();
}

void showNotice(const Notice &notice, std::function<void()> accepted, std::function<void()> refused)
{
    if (!Stage::exists())
        return;
    static UIElements popups;
    auto *popup = popups.GetObjById<NoticePopup>(QLatin1String(notice.title), QStringLiteral("Shell/NoticePopup"));
    if (popup && !popup->IsShown())
        popup->Ask(notice, std::move(accepted), std::move(refused));
}

} // namespace Pelmora
