#pragma once

#include "Platform/Answer.h"

#include <QSize>
#include <QVariant>

namespace Pelmora::Platform {

// An ad slot that an ad network can bid on.
struct BidRequest
{
    enum Kind { View, Interstitial, Video };
    Kind kind = View;
    QString slot;
    QSize size; // empty for an interstitial
};

struct BiddingOptions
{
    bool usesLocation = false;
    bool isTest = false;
    bool writesLog = false;
};

// An ad network that makes its bid before the mediation service (Platform/Ads.h) asks the others.
class Bidding
{
public:
    virtual ~Bidding() = default;

    virtual void initialize(const QString &appId, const BiddingOptions &options) = 0;
    virtual bool isInitialized() const = 0;                         // becomes true some time after initialize()
    virtual void setConsent(bool isGiven) = 0;                      // to personalised ads
    virtual Task<Answer<QVariant>> request(BidRequest request) = 0; // returns a bid to pass to the mediation service
};

} // namespace Pelmora::Platform
