#include "Shell/Notices/AnnouncementManager.h"

#include "Core/Popups/PopUpLayer.h"
#include "Engine/Templates.h"
#include "Shell/Notices/AnnouncementPopup.h"

namespace Pelmora {

namespace {

// Remote settings may name templates that this version of the game doesn't have.
QString usualTemplate(const QString &templateId)
{
    const QString path = QStringLiteral("Shell/") + templateId;
    const bool known = !templateId.isEmpty() && hasTemplate(path);
    return known ? path : QStringLiteral("Shell/AnnouncementPopup");
}

} // namespace

AnnouncementManager::AnnouncementManager()
{
    QObject::connect(&PopupEvents::instance(), &PopupEvents::changed, &m_popups, [this] {
        if (!m_layer && IsPopupOpen())
            LeaveInPeace();
    });
}

void AnnouncementManager::BeginVisit(QQuickItem *popupLayer)
{
    m_isFree = !std::exchange(m_isQuiet, false);
    m_layer = popupLayer;
    m_suggestions.clear();
}

void AnnouncementManager::Suggest(Announcement kind, std::function<bool()> show)
{
    m_suggestions.emplace(kind, std::move(show));
}

void AnnouncementManager::ShowMostUseful()
{
    for (const auto &[kind, show] : std::exchange(m_suggestions, {})) {
        if (!CanAnnounce())
            return;
        if (show())
            RegisterAnnouncement();
    }
}

bool AnnouncementManager::ShowConfigPopup(const AnnouncementDetails &details, const AnnouncingFeature &feature)
{
    if (!CanAnnounce())
        return false;
    const QString name =
        feature.popupTemplate.isEmpty() ? usualTemplate(details.config.templateId) : feature.popupTemplate;
    auto *popup = m_popups.GetObjById<AnnouncementPopup>(name, name, m_layer);
    if (!popup || popup->IsShown())
        return false;
    startTask(&m_popups, open(popup, details, feature.end));
    RegisterAnnouncement();
    return true;
}

Task<> AnnouncementManager::open(QPointer<AnnouncementPopup> popup, AnnouncementDetails details, DateTime end)
{
    co_await nextFrame(); // creating the popup has used up this frame
    if (popup)
        popup->Open(details, end);
}

} // namespace Pelmora
