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

// One popup that comes by itself in each visit of the main menu, and no more.
class AnnouncementManager : public Service<AnnouncementManager>
{
public:
    bool CanAnnounce() const { return m_isFree; }
    void RegisterAnnouncement() { m_isFree = false; }
    void BeginVisit(QQuickItem *popupLayer); // the menu was opened

    // False when the visit has had its popup.
    bool ShowConfigPopup(const AnnouncementDetails &details, const AnnouncingFeature &feature = {});

private:
    static Task<> open(QPointer<AnnouncementPopup> popup, AnnouncementDetails details, DateTime end);

    bool m_isFree = false;
    QPointer<QQuickItem> m_layer; // of the menu, which takes its popups with it
    UIElements m_popups;
};

} // namespace Pelmora
