#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/RemoteConfig/PublisherNodes.h"
#include "Platform/Http.h"

namespace Vantigo::inline RemoteConfig {

// Fetches the publisher's settings and tests, keeps them for the next run and puts them in force.
class VGOVRemoteConfigAbstract : public VGModule
{
public:
    using Callback = std::function<void(bool success)>;

    VGModule *Parent() const override;

    const NodeCache &CurrentCache() const { return m_cache; }
    const std::vector<Node> &Response() const { return m_response; } // the last answer

protected:
    virtual QString RequestUrl() const;
    virtual void FetchData(const Callback &callback);
    virtual void SaveABTestForSession(const VGABTest &test);

    void OnFetchedData(const QString &answer, const Callback &callback);
    void ApplyCache(); // puts in force what is kept, or what a tester has chosen
    bool IsNewUser() const;

private:
    Task<> fetchFromServer(Callback callback);
    void PrintRequest(const Pelmora::Platform::HttpRequest &request) const;
    bool merge(const QString &answer);
    void putInForce();
    void fail(const QString &reason, const Callback &callback);
    void SendCohortToAnalytics() const;

    NodeCache m_cache;
    std::vector<Node> m_response;
};

} // namespace Vantigo::inline RemoteConfig
