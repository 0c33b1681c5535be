#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Core/Widgets/CountdownIndicator.h"
#include "Shell/Notices/AnnouncementManager.h"

#include <QVariantList>

namespace Pelmora {

// News about the game or an event. Features may use their own template instead of "Shell/AnnouncementPopup".
class AnnouncementPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString titleKey READ titleKey NOTIFY changed)
    Q_PROPERTY(QString imageId READ imageId NOTIFY changed)
    Q_PROPERTY(QString messageKey READ messageKey NOTIFY changed)
    Q_PROPERTY(QString ctaLabelKey READ ctaLabelKey NOTIFY changed) // empty: no button
    Q_PROPERTY(QVariantList list READ list NOTIFY changed)          // list of {spriteId, messageKey}
    Q_PROPERTY(bool canDismiss READ canDismiss NOTIFY changed)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdown MEMBER m_countdown)

public:
    using SimplePopup::SimplePopup;

    void Open(const AnnouncementDetails &details, const DateTime &end);
    Q_INVOKABLE void goOn();

signals:
    void changed();

protected:
    void enabled() override;
    void CloseClicked() override;

private:
    QString titleKey() const { return m_details.config.titleKey; }
    QString imageId() const { return m_details.config.imageId; }
    QString messageKey() const { return m_details.config.messageKey; }
    QString ctaLabelKey() const { return m_details.config.enableCTA ? m_details.config.ctaLabelKey : QString(); }
    QVariantList list() const;
    bool canDismiss() const { return m_details.config.enableDismiss || ctaLabelKey().isEmpty(); }

    Task<> countDown();

    AnnouncementDetails m_details;
    DateTime m_end;
    CountdownIndicator *m_countdown = nullptr;
};

} // namespace Pelmora
