#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/RemoteConfig/PublisherNodes.h"
#include "Platform/Answer.h"
#include "Platform/Http.h"

namespace Vantigo::inline RemoteConfig {

// Fetches the publisher's settings and A/B tests, applies them and saves them for the next run.
class VGOVRemoteConfigAbstract : public VGModule
{
public:
    using Callback = std::function<void(bool success)>;

    VGModule *Parent() const override;

    const NodeCache &CurrentCache() const { return m_cache; }
    const std::vector<Node> &Response() const { return m_response; } // from the last answer

protected:
    virtual QString RequestUrl() const;
    virtual void FetchData(const Callback &callback); // replaces a fetch that is still running
    virtual void SaveABTestForSession(const VGABTest &test);

    void OnFetchedData(const QString &answer, const Callback &callback);
    void ApplyCache(); // applies the saved values, or a tester's choice
    bool IsNewUser() const;

private:
    Task<> fetchFromServer(Callback callback);
    Task<Pelmora::Platform::Answer<QString>> request() const;
    void PrintRequest(const Pelmora::Platform::HttpRequest &request) const;
    bool merge(const QString &answer);
    void putInForce();
    void fail(const QString &reason, const Callback &callback);
    void SendCohortToAnalytics() const;

    TaskHandle m_fetch;
    NodeCache m_cache;
    std::vector<Node> m_response;
};

} // namespace Vantigo::inline RemoteConfig
