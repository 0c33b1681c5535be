#pragma once

#include "Platform/Answer.h"

#include <QStringList>

namespace Pelmora::Platform {

enum class ConsentStatus { Unknown, NotRequired, Required, Obtained };

struct ConsentRequest
{
    bool isUnderAgeOfConsent = false;
    QStringList testDevices; // hashed ids
};

// The consent form of the ad network's makers, and the network's own start, which it needs.
class ConsentPlatform
{
public:
    using Form = QString; // the name of a loaded form; an empty one stands for none

    virtual ~ConsentPlatform() = default;

    virtual void setTestDevices(const QStringList &devices) = 0; // of the ad network; before it starts
    virtual Task<Answer<>> startAds() = 0;

    virtual Task<Answer<>> update(ConsentRequest request) = 0; // asks what holds for this player
    virtual ConsentStatus status() const = 0;
    virtual bool isFormAvailable() const = 0;
    virtual Task<Answer<Form>> loadForm() = 0;
    virtual Task<Answer<>> show(Form form) = 0; // until the player has closed it

    // What it leaves on the phone for all ad networks, by keys such as "IABTCF_TCString"; empty when there is nothing.
    virtual QString storedValue(const QString &key) const = 0;
};

} // namespace Pelmora::Platform
