#pragma once

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"

// Two phones of one player, and one cloud.
class TwoPhones : public Journey
{
protected:
    ~TwoPhones() override
    {
        stop();
        Pelmora::Platform::Local::person() = {};
    }

    void pickUp(int phone)
    {
        stop();
        otherFolder = m_phones[phone].path();
        Engine::setDataDirectory(otherFolder);
        Pelmora::Platform::setServices(Pelmora::Platform::Local::makeServices(m_cloud.path()));
        start();
        if (sees(language))
            tap(language);
        Player::wait(3);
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
    QTemporaryDir m_cloud, m_phones[2];
};
