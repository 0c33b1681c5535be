#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"
#include "Engine/Service.h"

#include <QList>
#include <QPointer>
#include <QQuickItem>
#include <QString>

#include <functional>
#include <map>

namespace Pelmora {

class AnnouncementPopup;

struct ListValue
{
    QString spriteId;
    QString messageKey;
    FIELDS(spriteId, messageKey)
};

// An announcement from the remote settings.
struct AnnouncementConfig
{
    QString templateId; // empty: the default template
    QString titleKey;
    QString imageId; // an icon, such as "UI/gift"
    QString messageKey;
    QList<ListValue> list;
    bool enableDismiss = true;
    QString ctaLabelKey;
    bool enableCTA = true;
    FIELDS(templateId, titleKey, imageId, messageKey, list, enableDismiss, ctaLabelKey, enableCTA)
};

struct AnnouncementDetails
{
    AnnouncementConfig config;
    std::function<void()> onDismiss;
    std::function<void()> onContinue;
};

// For features with their own popup, or an end date that the popup counts down to.
struct AnnouncingFeature
{
    QString featureId;
    QString popupTemplate; // must be an AnnouncementPopup
    DateTime end;          // in UTC; the minimum date means no end
};

enum class Announcement { Need, Prize, Gift, News, Question }; // the most useful first

// Shows at most one popup that the player didn't ask for in each visit of the main menu. After a lost word, or a game
// that already had a popup or reward, there is none. Features suggest theirs whenever the menu opens
// (MainMenuEvents::OnMainMenuUpdated), until it was shown:
//
//     AnnouncementManager::Instance()->Suggest(Announcement::News, [this] { return openNews(); });
//
// Features that need more time to decide check CanAnnounce() later, and then call RegisterAnnouncement().
class AnnouncementManager : public Service<AnnouncementManager>
{
public:
    static constexpr int SecondsWorthATell = 3600; // an event is announced only if it runs at least this much longer

    AnnouncementManager();

    // `show` is called only if no better suggestion was shown.
    void Suggest(Announcement kind, std::function<bool()> show);
    void ShowMostUseful(); // call it after all suggestions
    void WordEnded(bool isWon) { m_isQuiet = !isWon; }
    // No popup in the next visit, because the player has just dealt with something else.
    void LeaveInPeace() { m_isQuiet = true; }

    bool CanAnnounce() const { return m_isFree && m_layer; } // the menu is open and hasn't shown a popup yet
    void RegisterAnnouncement() { m_isFree = false; }
    void BeginVisit(QQuickItem *popupLayer); // call it when the menu opens

    // Returns false if this visit has already had its popup.
    bool ShowConfigPopup(const AnnouncementDetails &details, const AnnouncingFeature &feature = {});

private:
    static Task<> open(QPointer<AnnouncementPopup> popup, AnnouncementDetails details, DateTime end);

    bool m_isFree = false;
    bool m_isQuiet = false; // no popup in the next visit
    std::multimap<Announcement, std::function<bool()>> m_suggestions;
    QPointer<QQuickItem> m_layer; // part of the menu, so popups are destroyed with it
    UIElements m_popups;
};

} // namespace Pelmora
