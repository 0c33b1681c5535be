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

// An announcement as remote settings describe it.
struct AnnouncementConfig
{
    QString templateId; // empty: the usual look
    QString titleKey;
    QString imageId; // an icon such as "UI/gift"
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

// Whose announcement it is, for a feature with a popup of its own or an end that the popup counts down to.
struct AnnouncingFeature
{
    QString featureId;
    QString popupTemplate; // of an AnnouncementPopup
    DateTime end;          // UTC; the minimum date: open
};

// One popup that comes by itself in each visit of the main menu, and no more; none after a lost word, nor when the game
// before had a popup or reward to answer. Whoever has something to tell says so when the menu opens
// (MainMenuEvents::OnMainMenuUpdated), each time until it was shown:
//
//     AnnouncementManager::Instance()->Suggest(Announcement::News, [this] { return openNews(); });
//
// What takes longer to find out asks CanAnnounce() then, and registers.
enum class Announcement { Need, Prize, Gift, News, Question }; // the most useful first
class AnnouncementManager : public Service<AnnouncementManager>
{
public:
    static constexpr int SecondsWorthATell = 3600; // that an event still runs: else nobody hears that it has begun

    AnnouncementManager();

    void Suggest(Announcement kind, std::function<bool()> show); // which is asked only when its turn comes
    void ShowMostUseful();                                       // all have made their suggestions
    void WordEnded(bool isWon) { m_isQuiet = !isWon; }
    void LeaveInPeace() { m_isQuiet = true; } // in the next visit: the player has just answered something

    bool CanAnnounce() const { return m_isFree && m_layer; } // the menu is open, and has shown nothing yet
    void RegisterAnnouncement() { m_isFree = false; }
    void BeginVisit(QQuickItem *popupLayer); // the menu was opened

    // False when the visit has had its popup.
    bool ShowConfigPopup(const AnnouncementDetails &details, const AnnouncingFeature &feature = {});

private:
    static Task<> open(QPointer<AnnouncementPopup> popup, AnnouncementDetails details, DateTime end);

    bool m_isFree = false;
    bool m_isQuiet = false; // the next visit
    std::multimap<Announcement, std::function<bool()>> m_suggestions;
    QPointer<QQuickItem> m_layer; // of the menu, which takes its popups with it
    UIElements m_popups;
};

} // namespace Pelmora
