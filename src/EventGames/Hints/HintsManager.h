#pragma once

#include "Core/Popups/UIElements.h"
#include "Economy/Hints/HintButton.h"
#include "EventGames/Hints/HintsConfig.h"
#include "EventGames/Hints/IHintsHandler.h"
#include "Shell/NextAd.h"

#include <QPointer>
#include <QStringList>

namespace Pelmora::Hints {

// How a hint can be paid for now.
struct HintOffer
{
    HintPaymentType type = HintPaymentType::Currency;
    PelResource price; // one owned hint, or an amount of a currency
};

// The hint bar below the board of both event games. Owned hints are used first. Then an ad pays, as long as the day's
// ads last and the player can't pay or the settings prefer ads. Otherwise the hint costs a currency. Screens place the
// template `EventHintBar`.
class HintsManager : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *buttons MEMBER m_buttons)
    Q_PROPERTY(QQuickItem *helpButton MEMBER m_helpButton)
    Q_PROPERTY(QStringList availableHints READ availableHints NOTIFY hintsChanged)

public:
    using View::View;

    // Call it once per screen. The bar stays empty if the configuration is invalid. The handler must outlive the bar.
    // `economyCategory` is booked for each purchase. In test mode, every hint is free.
    void Initialize(const QString &config, IHintsHandler *hintsHandler, int economyCategory, bool isTestMode = false);

    void EnableHints(bool enable);
    void RefreshHints(); // call it when a hint has become available or unavailable
    void HideHints();
    QQuickItem *GetHintsHelpButtonReference() const { return m_helpButton; } // for tutorials
    Q_INVOKABLE void ShowHelpPopup();

signals:
    void hintsChanged();

private:
    struct Hint
    {
        HintData data;
        QPointer<HintButton> button;
        HintOffer offer;
    };

    bool isAvailable(const QString &hintId) const;
    QStringList availableHints() const;
    void CheckReset();
    void UpdateHints();
    HintOffer choosePayment(const HintData &data);
    bool hasAdsLeft() const;
    bool canOfferAd() const { return !m_isTestMode && m_nextAd.canBeOffered(); }
    Task<> followTheDay();
    void RequestHint(Hint &hint);
    void finishPayment(const QString &hintId, const HintOffer &offer, bool paid);

    QQuickItem *m_buttons = nullptr;
    QQuickItem *m_helpButton = nullptr;
    HintsConfig m_config;
    IHintsHandler *m_handler = nullptr;
    int m_category = 0;
    std::vector<Hint> m_hints;
    bool m_enabled = true;
    bool m_isTestMode = false;
    UIElements m_popups;
    NextAd m_nextAd;
};

} // namespace Pelmora::Hints
