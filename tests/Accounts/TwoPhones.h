#pragma once

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Journey/ClassicJourney.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/GameManager.h"
#include "Support/Turns.h"

#include <QDir>

#include <csignal>

#include <sys/resource.h>

// Two phones of one player, sharing a cloud with its own disk.
//
// A test can use one phone after the other: picking up one ends the game on the other. Or both games stay awake, each
// in a process of its own, and the player takes turns:
//
//     on(0, [this] { play(5); leave(0.1); }); // frozen while sending
//     later(3600);
//     on(1, [this] { play(9); upload(); });
//     on(0, [] { Player::wait(10); }); // wakes up and notices how long it slept
//     EXPECT_EQ(on(1, progress), 9);
//
// Both processes run the whole test and skip each other's steps, so a step must return its results.
class TwoPhones : public ClassicJourney
{
protected:
    ~TwoPhones() override
    {
        fillDisk(false);
        stop();
        Pelmora::Platform::Local::person() = {};
    }

    template<typename Step>
    auto on(int phone, const Step &step)
    {
        return m_turns.play(phone, [&] {
            Engine::FrameLoop &loop = Engine::FrameLoop::instance();
            if (!Pelmora::GameManager::Instance()) {
                loop.useManualTime(m_turns.time);
                pickUp(phone);
            } else if (m_turns.time > Engine::utcNow()) {
                loop.sleep((m_turns.time - Engine::utcNow()).totalSeconds());
            }
            return step();
        });
    }
    void later(double seconds) { m_turns.time = m_turns.time.addSeconds(seconds); } // on both phones

    void pickUp(int phone) // kills the game that was running here
    {
        stop();
        otherFolder = m_phones[phone];
        Engine::setDataDirectory(otherFolder);
        Pelmora::Platform::setServices(Pelmora::Platform::Local::makeServices(m_cloud.path()));
        start();
        if (sees(language))
            tap(language);
        Player::wait(3);
    }
    static void leave(double secondsAwake = 3) // the phone puts the game in the background
    {
        emit Engine::FrameLoop::instance().paused();
        Player::wait(secondsAwake);
    }
    void replace(int phone) // the old one was sold, lost or broken
    {
        installAnew(phone);
        m_phones[phone] += u'+';
    }
    void installAnew(int phone)
    {
        stop();
        QDir(m_phones[phone]).removeRecursively();
    }
    static void fillDisk(bool isFull) // the phone's disk
    {
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit limit{};
        getrlimit(RLIMIT_FSIZE, &limit);
        limit.rlim_cur = isFull ? 0 : limit.rlim_max;
        setrlimit(RLIMIT_FSIZE, &limit);
        std::cout.clear(); // std::cout may also write to a file
    }
    static void pay(const QString &product)
    {
        Pelmora::EconomyManager::Instance()->BuyProduct(product, {});
        Player::wait(6);
    }
    static int progress() { return Pelmora::saved<Pelmora::SocialChallengeDataHandler>().GetChallengesSent(); }
    static void play(int progress)
    {
        Pelmora::saved<Pelmora::SocialChallengeDataHandler>().SetChallengesSent(progress);
    }
    void upload()
    {
        Pelmora::SaveDataManager::Instance()->StartPush();
        Player::wait(3);
    }
    static int gems() { return Pelmora::EconomyManager::Instance()->GetBalance("GEM"); }
    void link()
    {
        Pelmora::UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Pelmora::Provider::Facebook,
                                                                                      true);
        Player::wait(6);
    }
    void choose(const char *side)
    {
        tap(side);
        tap("Continue");
        Player::wait(12); // the game restarts
    }
    void takeOver() // signs in on a phone without progress, which then shows that of the account
    {
        link();
        EXPECT_FALSE(sees("keepLocal"));
        Player::wait(12); // the game restarts
    }
    void dismiss() // closes rewards and offers
    {
        for (const char *button : {"Collect", "refuse"}) {
            if (sees(button))
                tap(button);
            Player::wait(1);
        }
    }
    // Both phones get the first one's progress.
    void share(int progress)
    {
        pickUp(0);
        play(progress);
        link();
        upload();
        pickUp(1);
        takeOver();
    }
    static QString account() { return Pelmora::UserAccountManager::Instance()->AuthId(); }

    QString language = "languageEN"; // set on each new phone
    Turns m_turns;
    const QDir m_cloud{m_turns.folder() + "/Cloud"};
    QString m_phones[2] = {m_turns.folder() + "/Phone0", m_turns.folder() + "/Phone1"};
};
