#include "Economy/Panels/RewardInfoPopup.h"

#include "Engine/Texts.h"

namespace Pelmora {

namespace {

// All gem packs share one text, and so do all boxes.
QString kindOf(const QString &name)
{
    for (const char *kind : {"GEM", "GIFT_BOX"}) {
        if (name.contains(QLatin1String(kind)))
            return QLatin1String(kind);
    }
    return name;
}

} // namespace

QString RewardInfoPopup::GetTitleKey(const QString &name)
{
    return QStringLiteral("ceremony_title_") + kindOf(name);
}

QString RewardInfoPopup::GetDescriptionKey(const QString &name)
{
    return QStringLiteral("ceremony_description_") + kindOf(name);
}

void RewardInfoPopup::Initialize(const QString &resourceAssetName)
{
    m_resourceId = resourceAssetName;
    emit changed();
}

QString RewardInfoPopup::title() const
{
    return text(GetTitleKey(m_resourceId));
}

QString RewardInfoPopup::description() const
{
    return text(GetDescriptionKey(m_resourceId));
}

} // namespace Pelmora
