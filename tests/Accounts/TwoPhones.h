#pragma once

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"

#include <csignal>
#include <memory>

#include <sys/resource.h>

// Two phones of one player, and one cloud, whose disk is its own.
class TwoPhones : public Journey
{
protected:
    ~TwoPhones() override
    {
        fillDisk(false);
        stop();
        Pelmora::Platform::Local::person() = {};
    }

    void pickUp(int phone) // the game that ran is killed
    {
        stop();
        otherFolder = m_phones[phone]->path();
        Engine::setDataDirectory(otherFolder);
        Pelmora::Platform::setServices(Pelmora::Platform::Local::makeServices(m_cloud.path()));
        start();
        if (sees(language))
            tap(language);
        Player::wait(3);
    }
    static void leave() // as the phone puts the game away
    {
        emit Engine::FrameLoop::instance().paused();
        Player::wait(3);
    }
    void replace(int phone) // the old one is sold, lost or broken
    {
        stop();
        m_phones[phone] = std::make_unique<QTemporaryDir>();
    }
    void installAnew(int phone)
    {
        stop();
        QDir(m_phones[phone]->path()).removeRecursively();
        QDir().mkpath(m_phones[phone]->path());
    }
    static void fillDisk(bool isFull) // of the phone
    {
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit limit{};
        getrlimit(RLIMIT_FSIZE, &limit);
        limit.rlim_cur = isFull ? 0 : limit.rlim_max;
        setrlimit(RLIMIT_FSIZE, &limit);
        std::cout.clear(); // may lead to a file, too
    }
    static void pay(const QString &product)
    {
        Pelmora::EconomyManager::Instance()->BuyProduct(product, {});
        Player::wait(6);
    }
    static int progress()
    {
        return Pelmora::SaveDataManager::Instance()->SocialChallengeDataHandler->GetChallengesSent();
    }
    static void play(int progress)
    {
        Pelmora::SaveDataManager::Instance()->SocialChallengeDataHandler->SetChallengesSent(progress);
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
        Player::wait(12); // the game starts anew
    }
    // The first phone's progress, taken over by the second one.
    void share(int progress)
    {
        pickUp(0);
        play(progress);
        link();
        upload();
        pickUp(1);
        link();
        choose("useCloud");
    }
    static QString account() { return Pelmora::UserAccountManager::Instance()->AuthId(); }

    QString language = "languageEN"; // that a new phone is set to
    QTemporaryDir m_cloud;
    std::unique_ptr<QTemporaryDir> m_phones[2] = {std::make_unique<QTemporaryDir>(), std::make_unique<QTemporaryDir>()};
};
