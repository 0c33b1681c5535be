#pragma once

#include "Accounts/TwoPhones.h"
#include "Engine/Json.h"

// Two phones that an earlier version of the game has left, to be updated or installed again.
class EarlierPhones : public TwoPhones
{
protected:
    // Ends the game and leaves what an earlier version would have saved on this phone: no notes about uploads, payments
    // or the first sync.
    void leaveAsEarlier(int phone)
    {
        Pelmora::WalletData wallet = Pelmora::EconomyManager::Instance()->currencies->Data.data();
        stop();
        wallet.beforeFirstSync.reset();
        for (Pelmora::BalanceRecord &balance : wallet.playerBalances)
            balance.WriteLock.clear();
        Engine::writeFile(m_phones[phone] + "/Pelmora/Economy.Json", Engine::toJson(wallet));
        removeFrom(m_phones[phone] + "/Preferences.json", {"UnmarkedProgressTakenOver"});
        removeFrom(saves(phone) + "/Main_SaveData.json", {"cloud_sync", "last_played"});
        File player = read(saves(phone) + "/Player_SaveData.json");
        File record = Engine::parseJson<File>(player["player_data"].text).value();
        record.remove("rewardMarks");
        player["player_data"].text = Engine::toJson(record);
        Engine::writeFile(saves(phone) + "/Player_SaveData.json", Engine::toJson(player));
    }
    // The cloud then has everything that is saved on the phone, without a mark.
    void uploadAsEarlier(int phone, const QString &account)
    {
        File all;
        for (const QFileInfo &file : QDir(saves(phone)).entryInfoList({"*_SaveData.json"})) {
            for (const auto &[key, record] : read(file.filePath()))
                all.insert(key, record);
        }
        Engine::writeFile(m_cloud.path() + "/Accounts/" + account + "/CloudSave.json", Engine::toJson(all));
    }
    void sync()
    {
        upload();
        startTask(Pelmora::EconomyManager::Instance(), Pelmora::EconomyManager::Instance()->FullDataSync());
        Player::wait(5);
    }

    // The player goes on with the second phone, and has the same progress on both.
    void shareAsEarlier()
    {
        const QString own = account();
        pickUp(1);
        takeOver();
        sync();
        leaveAsEarlier(1);
        pickUp(0);
        leaveAsEarlier(0);
        uploadAsEarlier(0, own);
    }

private:
    using File = Engine::OrderedMap<QString, Engine::RawJson>;

    static File read(const QString &path)
    {
        return Engine::parseJson<File>(Engine::readFile(path).value_or("{}")).value_or(File());
    }
    QString saves(int phone) const { return m_phones[phone] + "/Pelmora/SaveData"; }
    static void removeFrom(const QString &path, const QStringList &keys)
    {
        File file = read(path);
        file.removeIf([&](const auto &member) { return keys.contains(member.first); });
        Engine::writeFile(path, Engine::toJson(file));
    }
};
