#pragma once

#include "Modules/MMP/VGFacebook.h"

namespace Vantigo::inline MMP {

// Takes the place of VGFacebook, works as it does, and writes to the log what is not as expected: for whoever looks
// into the revenue on a phone.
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

    void CheckConditions() const; // after one ad that has brought nothing, with the default settings
    void CompareScenarios(const Scenario &current, const Scenario &expected) const;

protected:
    void InitializeCallbacks() override;

private:
    void StartTest(bool initialized) const;
    void LogTest(const QString &message) const;
};

} // namespace Vantigo::inline MMP
