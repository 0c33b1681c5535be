#pragma once

#include "Platform/Answer.h"

#include <QHash>
#include <QStringList>

#include <functional>

// The connection between the game and the local services. Tests can go offline, slow it down, let single requests fail,
// or make the services misbehave like real ones do:
//
//     Local::network().offline = true;
//     Local::network().latency = 5;
//     Local::network().failNext("CloudSave.forceSave", {Failure::Kind::RateLimit, "slow down"});
//     Local::network().beRude("BillingStore.buy", Manners::Late);
//     ...
//     Local::network() = {};
namespace Pelmora::Platform::Local {

// How a service treats a request. The last three are only for the store and the ads, as noted. All services support the
// others, except that ads ignore Unheard, and a Silent web page counts as a timeout.
//
// Two names aren't requests. "Ads.end" is the report that an ad is over. If "BillingStore.ask" is Late, the store first
// asks the buyer for a password, which takes a minute.
enum class Manners {
    Polite,
    Late,     // answers a minute later
    Silent,   // never answers; the store charges the player, and reports it in the next run
    Cut,      // answers, then the connection drops
    Unheard,  // the answer is lost: the game sees a failure, but the cloud has saved the change
    Twice,    // the store and the ads report everything twice
    Restored, // the store reports a new purchase as "Restored" instead of "Purchased"
    Unknown,  // the store reports a purchase with an unknown state
};

// The default latency in seconds. The environment variable SERVICE_LATENCY changes it for the whole run.
double usualLatency();

class Network
{
public:
    bool offline = false;
    double latency = usualLatency(); // real seconds until an answer; it comes in the next frame at the earliest
    QStringList requests;            // the latest ones in order, as "CloudSave.forceSave"
    bool refusesLateScores = false;  // of events that have ended

    void failNext(const QString &request, const Failure &failure) { m_failing[request].append(failure); }
    void beRude(const QString &request, Manners manners) { m_rude[request].append(manners); } // next such request only
    std::function<Manners(const QString &request)> mood; // if set, decides for all other requests

    // Simulates a request and its answer. Finishes unless the service is Silent.
    Task<Answer<>> request(QString name);

    // For services that handle some Manners themselves and pass their answer through heard().
    Manners takeManners(const QString &request);
    enum class Way { ThereAndBack, There };
    Task<Answer<>> request(QString name, Manners manners, Way way = Way::ThereAndBack);
    template<typename T>
    static Answer<T> heard(Answer<T> answer, Manners manners)
    {
        if (manners == Manners::Unheard)
            return Failure{Failure::Kind::Network, QStringLiteral("The answer got lost")};
        return answer;
    }
    // For services that several phones share. They handle a request after half the latency: call request() with
    // Way::There first. If a phone freezes before that, its request is lost; if it freezes afterwards, it gets an
    // outdated answer when it wakes up.
    template<typename T>
    Task<Answer<T>> sendBack(Answer<T> answer, Manners manners)
    {
        if (latency > 0)
            co_await realSeconds(latency / 2);
        co_return heard(std::move(answer), manners);
    }

private:
    QHash<QString, QList<Failure>> m_failing; // by request, in order
    QHash<QString, QList<Manners>> m_rude;
};

Network &network();

} // namespace Pelmora::Platform::Local
