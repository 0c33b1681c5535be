/*
 * Gives the mediation tests an ad service under their control and a fixture that installs it.
 * Requests from the game are noted in calls, and nothing comes back until the test reports an
 * event with tell() or sets a hook. begin() has to run first, as it creates the service that ads
 * points to. The player's consent is left to the test, so it can look at the time before it.
 */
#pragma once

#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

// An ad service that only does what the test tells it to.
class FakeAds : public QObject, public Pelmora::Platform::Ads
{
public:
    void initialize(const QString &, std::function<void()> done) override
    {
        m_isInitialized = true;
        done();
    }
    bool isInitialized() const override { return m_isInitialized; }
    void setConsent(bool isGiven) override { hasConsent = isGiven; }
    void setUserId(const QString &) override {}
    void setOption(const QString &, const QString &) override {}
    void setUnitOption(const QString &, const QString &, const QString &) override {}
    void load(Pelmora::Platform::AdFormat, const QString &unit) override
    {
        // Noted before the hook runs, so a request shows up even when the hook throws.
        calls.append("load " + unit);
        if (onLoad)
            onLoad(unit);
    }
    bool isReady(const QString &unit) const override { return ready.contains(unit); }
    void show(const QString &unit, const QString &placement) override
    {
        calls.append("show " + unit + ' ' + placement);
        // An ad can be shown once. The unit is ready again after another Loaded.
        ready.remove(unit);
        if (onShow)
            onShow(unit);
    }
    void setLocalOption(const QString &unit, const QString &key, const QVariant &value) override
    {
        calls.append(unit + ' ' + key + ": " + value.toString());
    }
    // A view starts loading as it is created, so banners and rectangles leave the same "load"
    // entry as other formats.
    void createView(Pelmora::Platform::AdFormat format, const QString &unit, Pelmora::Platform::AdPosition at,
                    const QColor &) override
    {
        position = at;
        load(format, unit);
    }
    void showView(const QString &, const QString &) override {}
    void hideView(const QString &) override {}
    void setAutoRefresh(const QString &unit, bool isOn) override { calls.append((isOn ? "refresh " : "rest ") + unit); }
    void showMediationDebugger() override {}

    void tell(Pelmora::Platform::AdEvent::Kind kind, const QString &unit, double dollars = 0)
    {
        // Done before the event goes out, so that a listener which asks isReady() gets the new
        // state.
        if (kind == Pelmora::Platform::AdEvent::Loaded)
            ready.insert(unit);
        if (onEvent)
            onEvent({kind, {.unit = unit, .network = "network", .dollars = dollars}, {}, {}});
    }
    // Empties the list, so each check sees what has happened since the last one.
    QStringList takeCalls() { return std::exchange(calls, {}); }

    bool hasConsent = false;
    Pelmora::Platform::AdPosition position{}; // of the last banner or rectangle
    QStringList calls;
    QSet<QString> ready;
    std::function<void(const QString &)> onLoad;
    std::function<void(const QString &)> onShow;

private:
    bool m_isInitialized = false;
};

class MediationTest : public ModulesFixture
{
protected:
    void begin(const Engine::OrderedMap<QString, QVariant> &remote)
    {
        restart();
        auto made = std::make_unique<FakeAds>();
        // The services own the object. This pointer is good until they get another one, as in the
        // next begin().
        ads = made.get();
        Pelmora::Platform::services().ads = std::move(made);
        // Drops the units from the settings, leaving those that the test passes as remote values.
        Vantigo::VGMax::Instance().Settings()->android = {};
        for (const auto &[key, value] : remote)
            Vantigo::VGRemoteConfig::OverrideDefaultValue(key, value);
        wait(1);
    }
    // The result refers to the fixture and adds one entry per call, so a second answer to the same
    // request shows up as well.
    Vantigo::AdCallback answer()
    {
        return [this](bool success) { answers.append(success); };
    }

    FakeAds *ads = nullptr;
    QList<bool> answers;
};
