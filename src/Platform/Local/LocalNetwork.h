#pragma once

#include "Platform/Answer.h"

#include <QHash>
#include <QStringList>

#include <functional>

// The line between the game and the local services: a test cuts it, slows it down or lets single requests fail, and the
// services are as rude as real ones when it orders so.
//
//     Local::network().offline = true;
//     Local::network().latency = 5;
//     Local::network().failNext("CloudSave.forceSave", {Failure::Kind::RateLimit, "slow down"});
//     Local::network().beRude("BillingStore.buy", Manners::Late);
//     ...
//     Local::network() = {};
namespace Pelmora::Platform::Local {

// How a service treats a request. Each service bears all of the first ones; a web page that is silent counts as one
// that took too long. Two are no requests: "Ads.end" is how the game is told that an ad is over, and a late
// "BillingStore.ask" has the store ask the buyer something for a minute.
enum class Manners {
    Polite,
    Late,     // answers a minute later
    Silent,   // never answers. The store takes the money, and tells of it in the next run
    Cut,      // answers, and the line is cut behind it
    Unheard,  // the answer gets lost: the game hears of a failure, though the cloud has saved or counted it
    Twice,    // the store and the ads tell twice what has happened
    Restored, // the store says so of what was just bought, instead of "Purchased"
    Unknown,  // the store doesn't say what became of it
};

// SERVICE_LATENCY in the environment sets another one than usual for the whole run, in seconds.
double usualLatency();

class Network
{
public:
    bool offline = false;
    double latency = usualLatency(); // real seconds until an answer; it comes in the next frame at the earliest
    QStringList requests;            // the latest ones in order, as "CloudSave.forceSave"
    bool refusesLateScores = false;  // of events that have ended

    void failNext(const QString &request, const Failure &failure) { m_failing[request].append(failure); }
    void beRude(const QString &request, Manners manners) { m_rude[request].append(manners); } // to the next one
    std::function<Manners(const QString &request)> mood; // for all others, when it is set

    // To the service and back. Ends unless the service is silent.
    Task<Answer<>> request(QString name);

    // For a service that has manners of its own, and sends its answer through heard().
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
    // For services that several phones share: they work on what is there when the request arrives. A phone that is
    // frozen then hears an old answer when it wakes, and one that is frozen before that has sent nothing.
    template<typename T>
    Task<Answer<T>> sendBack(Answer<T> answer, Manners manners)
    {
        if (latency > 0)
            co_await realSeconds(latency / 2);
        co_return heard(std::move(answer), manners);
    }

private:
    QHash<QString, QList<Failure>> m_failing; // by request, in the order of the calls
    QHash<QString, QList<Manners>> m_rude;
};

Network &network();

} // namespace Pelmora::Platform::Local
