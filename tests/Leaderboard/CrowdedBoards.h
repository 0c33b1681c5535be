#pragma once

#include "Engine/Device.h"
#include "Platform/Accounts.h"
#include "Platform/Leaderboards.h"
#include "Platform/Services.h"

// Very crowded boards: names of every length and script, ties, and the player at any rank.
class CrowdedBoards : public Pelmora::Platform::Leaderboards
{
    template<typename T>
    using Answer = Pelmora::Platform::Answer<T>;
    template<typename T>
    using Task = Engine::Task<T>;
    using Entry = Pelmora::Platform::LeaderboardEntry;

public:
    int players = 100;
    int ownRank = 3;          // counts from 0; -1: no entry
    bool hasFinished = false; // each board has a finished version

    Task<Answer<Entry>> addScore(QString board, double) override { return playerEntry(std::move(board)); }
    Task<Answer<Entry>> playerEntry(QString) override
    {
        if (ownRank < 0)
            co_return Pelmora::Platform::Failure{Pelmora::Platform::Failure::Kind::Service, QStringLiteral("None"),
                                                 NoEntry};
        co_return entry(ownRank);
    }
    Task<Answer<QList<Entry>>> topEntries(QString, int limit) override
    {
        QList<Entry> entries;
        for (int i = 0; i < std::min(players, limit); ++i)
            entries.append(entry(i));
        co_return entries;
    }
    Task<Answer<Pelmora::Platform::LeaderboardVersions>> versions(QString) override
    {
        Pelmora::Platform::LeaderboardVersions versions{{}, Engine::utcNow().addDays(3)};
        if (hasFinished)
            versions.results.append({QStringLiteral("last"), Engine::utcNow().addDays(-4), Engine::utcNow()});
        co_return versions;
    }
    Task<Answer<Pelmora::Platform::LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString version) override
    {
        co_return Pelmora::Platform::LeaderboardVersionEntry{entry(int(board.size() % 4)),
                                                             {version, Engine::utcNow().addDays(-4), Engine::utcNow()}};
    }
    Task<Answer<QByteArray>> playerStatsData(QString player) override
    {
        co_return QStringLiteral(R"({"Title": "%1", "AvatarID": %2})")
            .arg(player.endsWith(u'1') ? QStringLiteral("The Unstoppable Finder of Very Long Words")
                                       : QStringLiteral("Word Fox"))
            .arg(player.size() % 12)
            .toUtf8();
    }

private:
    Entry entry(int rank) const
    {
        static const QStringList names{"Maximiliana-Konstantinopolis von Wortenbüttel",
                                       "Ed",
                                       "عبد الرحمن بن عبد العزيز المتفوق في الكلمات",
                                       "단어를 아주 많이 아는 사람입니다 정말로",
                                       "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWW",
                                       "<b>Bold</b> & Co",
                                       "Игорь",
                                       "ことばの達人"};
        const int ties = rank / 3; // groups of three have the same score
        const QString id =
            rank == ownRank ? Pelmora::Platform::services().accounts->playerId() : QStringLiteral("player%1").arg(rank);
        return {id, names[rank % names.size()], rank, 1'234'567.0 - ties * 1'000, Engine::utcNow()};
    }
};
