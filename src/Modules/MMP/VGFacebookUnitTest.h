#pragma once

#include "Modules/MMP/VGFacebook.h"

namespace Vantigo::inline MMP {

// Replaces VGFacebook for tests on a phone: works the same way, and logs all values that aren't as expected.
//
//     VGFacebook::InstanceAs<VGFacebookUnitTest>(); // in createModules()
//     ...
//     VGFacebook::InstanceAs<VGFacebookUnitTest>().CheckConditions();
class VGFacebookUnitTest : public VGFacebook
{
public:
    struct Scenario
    {
        int expectedImpressionCounter = 0;
        double expectedAggregatedRevenue = 0;
        int expectedRevenueEventFrequency = 0;
        double expectedRevenueAmountMultiplier = 0;
        double expectedRevenueAmountIncrementer = 0;
        double expectedRevMinValue = 0;
    };

    void CheckConditions() const; // call after one ad without revenue, with the default settings
    void CompareScenarios(const Scenario &current, const Scenario &expected) const;

protected:
    void InitializeCallbacks() override;

private:
    void StartTest(bool initialized) const;
    void LogTest(const QString &message) const;
};

} // namespace Vantigo::inline MMP
