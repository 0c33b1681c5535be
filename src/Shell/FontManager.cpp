/*
 * Looks up the language's font family and returns it only if it differs from the family for an
 * empty id.
 */
#include "Shell/FontManager.h"

#include "Kit/Fonts.h"

namespace Pelmora::FontManager {

QString GetFontDataByID(const QString &languageId)
{
    static Kit::Fonts fonts;
    const QString family = fonts.familyOf(languageId);
    return family == fonts.familyOf(QString()) ? QString() : family;
}

} // namespace Pelmora::FontManager
