/*
 * Logs whether the Facebook module has started, and which of its values differ from the expected
 * ones. It copies the protected fields of VGFacebook into a Scenario and compares two of these
 * field by field. A difference is only logged and stops nothing.
 */
#include "Modules/MMP/VGFacebookUnitTest.h"

namespace Vantigo::inline MMP {

void VGFacebookUnitTest::InitializeCallbacks()
{
    // Subscribed first, so that the result can't be missed once the base class does its own
    // set-up.
    Callbacks().OnInitialized.add(this, [this](bool initialized) { StartTest(initialized); });
    VGFacebook::InitializeCallbacks();
}

void VGFacebookUnitTest::StartTest(bool initialized) const
{
    LogTest(initialized ? QStringLiteral("Facebook module initialized successfully")
                        : QStringLiteral("Facebook module failed to initialize"));
}

void VGFacebookUnitTest::LogTest(const QString &message) const
{
    Log(QStringLiteral("[UnitTest]") + message);
}

void VGFacebookUnitTest::CheckConditions() const
{
    // The values are given by position, so their order must match the fields of Scenario.
    const Scenario current{m_impressionCounter, m_aggregatedRevenue, m_scale.frequency,
                           m_scale.multiplier,  m_scale.incrementer, m_revMinValue};
    // The fields left out are expected to be 0. The counter is 1 because an ad without revenue
    // doesn't reach 0.01, so nothing is sent and the counter isn't reset.
    CompareScenarios(current, {.expectedImpressionCounter = 1,
                               .expectedRevenueEventFrequency = 1,
                               .expectedRevenueAmountMultiplier = 1,
                               .expectedRevMinValue = 0.01});
}

void VGFacebookUnitTest::CompareScenarios(const Scenario &current, const Scenario &expected) const
{
    // The generic member pointer lets one lambda compare both int and double fields. The
    // comparison is exact, without a tolerance.
    const auto check = [&](auto Scenario::*value, const char *name) {
        if (current.*value != expected.*value)
            LogTest(QStringLiteral("%1 is not as expected").arg(QLatin1String(name)));
    };
    check(&Scenario::expectedImpressionCounter, "Impression counter");
    check(&Scenario::expectedAggregatedRevenue, "Aggregated revenue");
    check(&Scenario::expectedRevenueEventFrequency, "Revenue event frequency");
    check(&Scenario::expectedRevenueAmountMultiplier, "Revenue amount multiplier");
    check(&Scenario::expectedRevenueAmountIncrementer, "Revenue amount incrementer");
    check(&Scenario::expectedRevMinValue, "Revenue min value");
}

} // namespace Vantigo::inline MMP
