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

// The ad network's consent form. The ad network must be started first, with startAds().
class ConsentPlatform
{
public:
    using Form = QString; // the id of a loaded form; empty means none

    virtual ~ConsentPlatform() = default;

    virtual void setTestDevices(const QStringList &devices) = 0; // for the ad network; call before startAds()
    virtual Task<Answer<>> startAds() = 0;

    virtual Task<Answer<>> update(ConsentRequest request) = 0; // finds out whether this player must be asked
    virtual ConsentStatus status() const = 0;
    virtual bool isFormAvailable() const = 0;
    virtual Task<Answer<Form>> loadForm() = 0;
    virtual Task<Answer<>> show(Form form) = 0; // finishes when the player closes the form

    // The consent values that the form saves on the phone for all ad networks, such as "IABTCF_TCString". Empty if
    // missing.
    virtual QString storedValue(const QString &key) const = 0;
};

} // namespace Pelmora::Platform
