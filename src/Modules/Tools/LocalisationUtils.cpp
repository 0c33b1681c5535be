#include "Modules/Tools/LocalisationUtils.h"

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/Tools/CountryCode.h"
#include "Platform/Http.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::HttpAnswer;
using Pelmora::Platform::services;

namespace {

constexpr double LongestWaitForCountry = 5; // ads and analytics wait for it

struct LookupAnswer
{
    QString countryCode;
    QString region;
    FIELDS(countryCode, region)
};

} // namespace

Task<Location> LocalisationUtils::GetLocalisationCode()
{
    const VGMainSettings *settings = VGMainSettings::settings();
    const QString key = settings ? settings->GeolocationKey : QString();
    const QString address = settings ? settings->GeolocationAddress : QString();
    Pelmora::Platform::HttpRequest request;
    request.url = QStringLiteral("%1/json/?key=%2").arg(address, key);
    request.longestWait = LongestWaitForCountry;
    const HttpAnswer answer = co_await services().http->send(request);
    QString problem = answer.error;
    if (answer) {
        if (const auto found = parseJson<LookupAnswer>(answer.body))
            co_return Location{found->countryCode, found->region};
        problem = QStringLiteral("the answer is not readable");
    }
    if (!key.isEmpty())
        problem.replace(key, QStringLiteral("***"));
    logError(QStringLiteral("An error happened when trying to get country code : ") + problem);
    co_return Location();
}

bool LocalisationUtils::isGDPRApplied(const Location &location)
{
    return GetCountryCodesGDPR().contains(location.countryCode) ||
           (location.countryCode == CountryCode::USA && location.regionCode == RegionCode::California);
}

bool LocalisationUtils::isEEA(const Location &location)
{
    static const QStringList besidesTheUnion{CountryCode::Liechtenstein, CountryCode::Norway, CountryCode::Iceland,
                                             CountryCode::Switzerland};
    return besidesTheUnion.contains(location.countryCode) || GetCountryCodesGDPR().contains(location.countryCode);
}

const QStringList &LocalisationUtils::GetCountryCodesGDPR()
{
    using namespace CountryCode;
    static const QStringList codes{Austria,  Belgium, Bulgaria,  Croatia,    Cyprus, CzechRepublic, Denmark,
                                   Estonia,  Finland, France,    Germany,    Greece, Hungary,       Ireland,
                                   Italy,    Latvia,  Lithuania, Luxembourg, Malta,  Netherlands,   Poland,
                                   Portugal, Romania, Slovakia,  Slovenia,   Spain,  Sweden,        UnitedKingdom};
    return codes;
}

} // namespace Vantigo::inline Tools
