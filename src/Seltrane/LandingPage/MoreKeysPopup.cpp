/*
 * Lists the features that can give the player more keys and opens the one that is picked. Open
 * builds one row per feature, and go uses the row number to find the feature again.
 */
#include "Seltrane/LandingPage/MoreKeysPopup.h"

#include "Core/Text/DebugUtils.h"
namespace Pelmora::Seltrane::LandingPage {

namespace {

using Availability::FeatureId;

QVariantMap describe(FeatureId feature)
{
    switch (feature) {
    case FeatureId::Roulette:
        return {{"icon", "Games/prize-wheel"}, {"text", "event_get_tokens_roulette"}};
    case FeatureId::DailyProgress:
        return {{"icon", "UI/calendar"}, {"text", "event_get_tokens_daily"}};
    case FeatureId::WordRun:
        return {{"icon", "UI/flame"}, {"text", "event_get_tokens_word_run"}};
    case FeatureId::Shop:
        return {{"icon", "UI/shop"}, {"text", "tab_shop"}};
    }
    // Still takes up a row, which keeps m_rows and m_features aligned.
    return {};
}

} // namespace

void MoreKeysPopup::Open(bool isTestMode, const QList<FeatureId> &availableFeatures)
{
    m_isTestMode = isTestMode;
    m_features = availableFeatures;
    m_rows.clear();
    for (const FeatureId feature : availableFeatures)
        m_rows.append(describe(feature));
    emit changed();
    setActive(true);
}

void MoreKeysPopup::go(int row)
{
    // `row` must be a valid index into m_features. In test mode the popup stays open and the
    // choice is only logged.
    if (m_isTestMode) {
        DebugUtils::Log(QStringLiteral("Seltrane More keys requested from feature %1").arg(int(m_features[row])));
        return;
    }
    Hide();
    Availability::OpenFeature(m_features[row]);
}

} // namespace Pelmora::Seltrane::LandingPage
