#pragma once

#include "Platform/Answer.h"

#include <QSize>
#include <QVariant>

namespace Pelmora::Platform {

// One place in the game, for which an ad network says what it would pay.
struct BidRequest
{
    enum Kind { View, Interstitial, Video };
    Kind kind = View;
    QString slot;
    QSize size; // none for an interstitial
};

struct BiddingOptions
{
    bool usesLocation = false;
    bool isTest = false;
    bool writesLog = false;
};

// An ad network that names its price before the mediation service of Platform/Ads.h asks the others.
class Bidding
{
public:
    virtual ~Bidding() = default;

    virtual void initialize(const QString &appId, const BiddingOptions &options) = 0;
    virtual bool isInitialized() const = 0;                         // some time later
    virtual void setConsent(bool isGiven) = 0;                      // to ads that know the player
    virtual Task<Answer<QVariant>> request(BidRequest request) = 0; // a bid, as the mediation service takes it
};

} // namespace Pelmora::Platform
