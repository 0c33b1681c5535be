#pragma once

#include <QLatin1String>

// Country codes as returned by the country lookup.
namespace Vantigo::inline Tools {

namespace CountryCode {
inline constexpr QLatin1String Austria("AT");
inline constexpr QLatin1String Belgium("BE");
inline constexpr QLatin1String Bulgaria("BG");
inline constexpr QLatin1String Croatia("HR");
inline constexpr QLatin1String Cyprus("CY");
inline constexpr QLatin1String CzechRepublic("CZ");
inline constexpr QLatin1String Denmark("DK");
inline constexpr QLatin1String Estonia("EE");
inline constexpr QLatin1String Finland("FI");
inline constexpr QLatin1String France("FR");
inline constexpr QLatin1String Germany("DE");
inline constexpr QLatin1String Greece("GR");
inline constexpr QLatin1String Hungary("HU");
inline constexpr QLatin1String Ireland("IE");
inline constexpr QLatin1String Italy("IT");
inline constexpr QLatin1String Latvia("LV");
inline constexpr QLatin1String Lithuania("LT");
inline constexpr QLatin1String Luxembourg("LU");
inline constexpr QLatin1String Malta("MT");
inline constexpr QLatin1String Netherlands("NL");
inline constexpr QLatin1String Poland("PL");
inline constexpr QLatin1String Portugal("PT");
inline constexpr QLatin1String Romania("RO");
inline constexpr QLatin1String Slovakia("SK");
inline constexpr QLatin1String Slovenia("SI");
inline constexpr QLatin1String Spain("ES");
inline constexpr QLatin1String Sweden("SE");
inline constexpr QLatin1String UnitedKingdom("GB");
inline constexpr QLatin1String Iceland("IS");
inline constexpr QLatin1String Liechtenstein("LI");
inline constexpr QLatin1String Norway("NO");
inline constexpr QLatin1String Switzerland("CH");
inline constexpr QLatin1String USA("US");
} // namespace CountryCode

namespace RegionCode {
inline constexpr QLatin1String California("CA");
}

} // namespace Vantigo::inline Tools
