/*
 * Checks how remote config values are registered and then read back as int, double, float, bool or
 * text. A key exists once AddDefaultValue() or the custom defaults in the settings have registered
 * it, and a getter converts the value when it is asked for. The values sit behind static calls, so
 * restart() separates one set from the next.
 */
#include "Modules/ModulesFixture.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"

#include <stdexcept>

using namespace Vantigo;

namespace {

using RemoteConfigTest = ModulesFixture;

TEST_F(RemoteConfigTest, ValuesAreConvertedToTheRequestedType)
{
    struct Case
    {
        QVariant value;
        int whole;
        double real;
        float single;
        bool isOn;
        const char *text;
    };
    // The number getters return -1 when a value doesn't convert. Halves round to even, so 2.5
    // gives 2 and 3.5 gives 4, while 1e12 doesn't fit an int. The comma in "1,5" is a decimal mark
    // for double (1.5) but is skipped for float (15).
    const std::vector<Case> cases{
        {1, 1, 1, 1, true, "1"},
        {2.5, 2, 2.5, 2.5F, true, "2.5"},
        {3.5, 4, 3.5, 3.5F, true, "3.5"},
        {1733433268.0, 1733433268, 1733433268, 1733433268.F, true, "1733433268"},
        {1e12, -1, 1e12, 1e12F, true, "1000000000000"},
        {true, 1, -1, -1, true, "True"},
        {"2.5", -1, 2.5, 2.5F, false, "2.5"},
        {"1,5", -1, 1.5, 15, false, "1,5"},
        {"1 000,5", -1, 1000.5, -1, false, "1 000,5"},
        {"1,000.5", -1, 1000.5, 1000.5F, false, "1,000.5"},
        {" True ", -1, -1, -1, true, " True "},
        {"0", 0, 0, 0, false, "0"},
        {"yes", -1, -1, -1, false, "yes"},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.text);
        // A second AddDefaultValue() for "x" would keep the first value, so every case needs a
        // fresh start.
        restart();
        VGRemoteConfig::AddDefaultValue("x", each.value);
        EXPECT_EQ(VGRemoteConfig::GetIntValue("x"), each.whole);
        EXPECT_EQ(VGRemoteConfig::GetDoubleValue("x"), each.real);
        EXPECT_EQ(VGRemoteConfig::GetFloat("x"), each.single);
        EXPECT_EQ(VGRemoteConfig::GetBooleanValue("x"), each.isOn);
        EXPECT_EQ(VGRemoteConfig::GetStringValue("x"), each.text);
    }
}

TEST_F(RemoteConfigTest, OnlyRegisteredKeysExist)
{
    // Overriding doesn't register a key: the int getter falls back to -1, the bool and text
    // getters throw.
    VGRemoteConfig::OverrideDefaultValue("x", 1);
    EXPECT_FALSE(VGRemoteConfig::FindValue("x"));
    EXPECT_EQ(VGRemoteConfig::GetIntValue("x"), -1);
    EXPECT_THROW(VGRemoteConfig::GetBooleanValue("x"), std::out_of_range);
    EXPECT_THROW(VGRemoteConfig::GetStringValue("x"), std::out_of_range);

    VGRemoteConfig::AddDefaultValue("x", 3);
    VGRemoteConfig::AddDefaultValue("x", 5);
    EXPECT_EQ(VGRemoteConfig::GetIntValue("x"), 3);
    EXPECT_EQ(linesWith("Default value already added to the dictionary: x"), 1);
}

TEST_F(RemoteConfigTest, TheSettingsListTheKeysOfTheGame)
{
    VGRemoteConfigSettings::settings()->CustomDefaultValues = {{"a", "1"}, {"b", "text"}};
    EXPECT_EQ(VGRemoteConfig::GetIntValue("a"), 1);
    EXPECT_EQ(VGRemoteConfig::GetStringValue("b"), "text");

    restart();
    // One duplicate makes the registration fail, and then even the first "a" is missing.
    VGRemoteConfigSettings::settings()->CustomDefaultValues = {{"a", "1"}, {"a", "2"}};
    EXPECT_FALSE(VGRemoteConfig::FindValue("a"));
    EXPECT_EQ(linesWith("An exception was raised during Register"), 1);
}

} // namespace
