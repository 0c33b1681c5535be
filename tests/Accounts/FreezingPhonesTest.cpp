#include "Accounts/TwoPhones.h"
#include "Economy/EconomyPurchases.h"
#include "SaveData/Cloud/CloudSaveController.h"

#include <map>
#include <random>
#include <set>

using namespace Pelmora;
using Platform::Local::network;

namespace {

// The player switches between two phones. Each can be frozen at any moment and wakes up minutes or hours later. In the
// end, both phones must show every hour that was played, unless the player gave it up when asked, and every payment
// exactly once.
//
// FREEZING_LIVES=200 in the environment plays more rounds.
class FreezingPhones : public TwoPhones, public testing::WithParamInterface<int>
{
protected:
    struct Visit
    {
        int kept = 0, givenUp = 0; // when the player was asked which progress to keep
        int shown = 0;             // the progress after that
        friend QDataStream &operator<<(QDataStream &out, const Visit &visit)
        {
            return out << visit.kept << visit.givenUp << visit.shown;
        }
        friend QDataStream &operator>>(QDataStream &in, Visit &visit)
        {
            return in >> visit.kept >> visit.givenUp >> visit.shown;
        }
    };

    static bool isOpen()
    {
        return GameManager::Instance() && GameManager::Instance()->IsInitialized &&
               !GameManager::Instance()->loadingScreen->isActive();
    }
    static int inCloud()
    {
        const auto &there = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
        return SocialChallengeDataHandler(there.value_or(SaveTexts())).GetChallengesSent();
    }

    // Picks up a phone and waits that long before doing anything.
    Visit visit(int phone, double seconds)
    {
        const Visit found = on(phone, [&] {
            Visit visit;
            waitFor(isOpen);
            dismiss();
            Player::wait(seconds);
            waitFor(isOpen);
            while (sees("keepLocal") && !HasFailure()) { // asked again if the other phone has made progress meanwhile
                const bool keepsLocal = progress() > inCloud();
                visit.kept = std::max(progress(), inCloud());
                visit.givenUp = std::min(progress(), inCloud());
                choose(keepsLocal ? "keepLocal" : "useCloud");
                waitFor(isOpen);
                Player::wait(5);
            }
            visit.shown = progress();
            return visit;
        });
        for (int hour = found.givenUp; hour > 0 && !isPartOf(hour, found.kept); hour = m_before[hour])
            m_givenUp.insert(hour);
        return found;
    }
    bool payForGems()
    {
        network().latency = 0.05;
        // The game may restart with the other phone's progress, also while the store is asked. Then nobody is told.
        waitFor([] { return isOpen() && EconomyManager::Instance()->purchases->IsOpen(); });
        network().requests.clear();
        pay("HC_XXL");
        Player::wait(20);
        return network().requests.contains("BillingStore.buy");
    }
    void playAnHour(int phone, int shown)
    {
        m_before[++m_latest] = shown;
        on(phone, [&] { play(m_latest); });
    }
    bool isPartOf(int hour, int progress)
    {
        while (progress > hour)
            progress = m_before[progress];
        return progress == hour;
    }

    int roll(int sides) { return int(m_dice() % uint(sides)); }

    std::mt19937 m_dice{uint(GetParam()) + 1};
    int m_latest = 0;
    std::map<int, int> m_before; // the progress at the start of each hour
    std::set<int> m_givenUp;
};

} // namespace

TEST_P(FreezingPhones, LoseNoHourAndNoPayment)
{
    constexpr int Gems = 5'500;
    playAnHour(0, 0);
    on(0, [this] {
        link();
        upload();
    });
    on(1, [this] { takeOver(); });
    int payments = 0;
    for (int round = 0; round < 8 && !HasFailure(); ++round) {
        const int phone = roll(2);
        const double latency = roll(2) ? 0.05 : 1 + roll(8), rest = 1 + roll(30), awake = roll(600) * 0.1;
        const bool isPaying = roll(4) == 0, isPutAway = roll(5) > 0;
        SCOPED_TRACE(testing::Message() << "round " << round << ", phone " << phone);
        playAnHour(phone, visit(phone, rest).shown);
        payments += on(phone, [&] {
            const bool hasPaid = isPaying && payForGems();
            network().latency = latency;
            isPutAway ? leave(awake) : Player::wait(awake);
            return hasPaid;
        });
        later(roll(2) ? 60 * roll(100) : 3'600 * roll(30));
    }
    for (const int phone : {0, 1, 0, 1, 0, 1}) {
        on(phone, [] { network() = {}; });
        visit(phone, 30);
        on(phone, [&] {
            pickUp(phone);
            Player::wait(10);
            upload();
            Player::wait(10);
        });
    }
    for (const int phone : {0, 1}) {
        const int shown = visit(phone, 1).shown;
        for (int hour = 1; hour <= m_latest; ++hour)
            EXPECT_TRUE(isPartOf(hour, shown) || m_givenUp.contains(hour)) << "hour " << hour << ", phone " << phone;
        EXPECT_EQ(on(phone, gems) / Gems, payments) << "phone " << phone;
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, FreezingPhones,
                         testing::Range(0, std::max(2, qEnvironmentVariableIntValue("FREEZING_LIVES"))));
