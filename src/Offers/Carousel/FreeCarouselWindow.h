#pragma once

#include "Core/Popups/RewardInfoBubble.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Widgets/CountdownIndicator.h"
#include "Engine/Task.h"

#include <QVariantList>

namespace Pelmora::FreeCarousel {

// The trail of gifts, shown as a path of tiles. Template "Offers/FreeCarouselWindow".
class FreeCarouselWindow : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList offers READ offers NOTIFY changed)
    Q_PROPERTY(int claimed MEMBER m_claimed NOTIFY moved) // number of claimed gifts
    // Number of gifts that have moved out of view, after the player has seen their rewards.
    Q_PROPERTY(int current MEMBER m_current NOTIFY moved)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdown MEMBER m_countdown)
    Q_PROPERTY(Pelmora::CountdownIndicator *nextCountdown MEMBER m_nextCountdown)
    Q_PROPERTY(Pelmora::RewardInfoBubble *infoBubble MEMBER m_infoBubble)

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void claim();
    Q_INVOKABLE void ShowItemInfo(int offer);

signals:
    void changed();
    void moved();

protected:
    void created() override;
    void UpdatePopupContents() override;

private:
    QVariantList offers() const;
    void followClaims();
    void showTimes();
    void HideInfoPopup();
    Task<> hideInfoSoon();

    int m_claimed = 0;
    int m_current = 0;
    CountdownIndicator *m_countdown = nullptr;
    CountdownIndicator *m_nextCountdown = nullptr;
    RewardInfoBubble *m_infoBubble = nullptr;
    TaskHandle m_hiding;
};

} // namespace Pelmora::FreeCarousel
