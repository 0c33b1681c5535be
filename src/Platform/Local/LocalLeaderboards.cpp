#include "Engine/Device.h"
#include "Engine/SettingsFile.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"
#include "Platform/Services.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace Pelmora::Platform::Local {

namespace {

// A board of assets/Settings/Leaderboards.json.
struct Board
{
    QString id; // the beginning of it, for boards that exist in each language
    DateTime firstStart;
    double days = 7;        // until it starts anew
    int rivals = 0;         // who play on this machine
    double rivalsScore = 0; // of the best one in the end
    bool isEvent = false;   // the number at the end of the name is its one and only version
    bool replaces = false;  // a new score takes the place of the one before
    FIELDS(id, firstStart, days, rivals, rivalsScore, isEvent, replaces)
};

struct Score
{
    QString playerId;
    QString playerName;
    double score = 0;
    DateTime updatedTime;
    FIELDS(playerId, playerName, score, updatedTime)
};
using Scores = QList<Score>;

constexpr const char *RivalNames[] = {"Mila",  "Noah",  "Sofia", "Leo",   "Yuna",  "Omar", "Clara", "Hugo",
                                      "Priya", "Mateo", "Elsa",  "Kenji", "Lucia", "Ivan", "Amara", "Felix",
                                      "Nora",  "Tariq", "Greta", "Jonas", "Aisha", "Luca", "Sana",  "Emil"};

// What is kept is one file for each version of a board. The rivals' scores come from the board's name and grow until
// its end.
class LocalLeaderboards : public Leaderboards
{
public:
    explicit LocalLeaderboards(SharedSession session) : m_session(std::move(session)) {}

    Task<Answer<LeaderboardEntry>> addScore(QString board, double score) override
    {
        const Answer<Board> found = co_await request(QStringLiteral("Leaderboards.addScore"), board);
        if (!found)
            co_return found.failure;
        const int version = versionAt(found.value, board);
        Scores scores = loadState<Scores>(file(board, version));
        Score *own = find(scores);
        if (!own) {
            scores.append({m_session->playerId, {}, 0, {}});
            own = &scores.last();
        }
        own->playerName = co_await name();
        own->score = score + (found.value.replaces ? 0 : own->score);
        own->updatedTime = utcNow();
        if (const Answer<> saved = saveState(file(board, version), scores); !saved)
            co_return saved.failure;
        co_return ownEntry(found.value, board, version);
    }

    Task<Answer<LeaderboardEntry>> playerEntry(QString board) override
    {
        const Answer<Board> found = co_await request(QStringLiteral("Leaderboards.playerEntry"), board);
        if (!found)
            co_return found.failure;
        co_return ownEntry(found.value, board, versionAt(found.value, board));
    }

    Task<Answer<QList<LeaderboardEntry>>> topEntries(QString board, int limit) override
    {
        const Answer<Board> found = co_await request(QStringLiteral("Leaderboards.topEntries"), board);
        if (!found)
            co_return found.failure;
        co_return standings(found.value, board, versionAt(found.value, board)).mid(0, limit);
    }

    Task<Answer<LeaderboardVersions>> versions(QString board) override
    {
        const Answer<Board> found = co_await request(QStringLiteral("Leaderboards.versions"), board);
        if (!found)
            co_return found.failure;
        constexpr int Kept = 10;
        LeaderboardVersions result;
        const int current = versionAt(found.value, board);
        result.nextReset = version(found.value, current).end;
        for (int i = current - 1; !found.value.isEvent && i >= std::max(0, current - Kept); --i)
            result.results.append(version(found.value, i));
        co_return result;
    }

    Task<Answer<LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString versionId) override
    {
        const Answer<Board> found = co_await request(QStringLiteral("Leaderboards.versionPlayerEntry"), board);
        if (!found)
            co_return found.failure;
        const int number = versionId.toInt();
        const Answer<LeaderboardEntry> entry = ownEntry(found.value, board, number);
        if (!entry)
            co_return entry.failure;
        co_return LeaderboardVersionEntry{entry.value, version(found.value, number)};
    }

    Task<Answer<QByteArray>> playerStatsData(QString playerId) override
    {
        const Answer<> trip = co_await m_session->request(QStringLiteral("CloudCode.GetPlayerStatsData"));
        if (!trip)
            co_return trip.failure;
        constexpr int avatars = 12; // that everybody has
        int avatar = 0;
        for (const QChar character : playerId)
            avatar = (avatar * 7 + character.unicode()) % avatars;
        co_return QStringLiteral(R"({"Title": "", "AvatarID": %1})").arg(avatar).toUtf8();
    }

private:
    Task<Answer<Board>> request(QString call, QString board)
    {
        const Answer<> trip = co_await m_session->request(call);
        if (!trip)
            co_return trip.failure;
        const auto boards = readSettingsFile<QList<Board>>(QStringLiteral("Leaderboards.json"));
        const auto found =
            std::find_if(boards.begin(), boards.end(), [&](const Board &each) { return board.startsWith(each.id); });
        const bool isNoEvent = found != boards.end() && found->isEvent && versionAt(*found, board) == 0;
        if (found == boards.end() || isNoEvent)
            co_return Failure{Failure::Kind::Service, QStringLiteral("There is no board \"%1\"").arg(board),
                              NoSuchBoard};
        co_return *found;
    }

    QString file(const QString &board, int version) const
    {
        return QStringLiteral("%1/Leaderboards/%2-%3.json").arg(m_session->folder, board).arg(version);
    }
    Task<QString> name() const
    {
        const Answer<QString> answer = co_await services().accounts->loadPlayerName();
        co_return answer ? answer.value : QStringLiteral("Player");
    }
    Score *find(Scores &scores) const
    {
        const auto own = std::find_if(scores.begin(), scores.end(),
                                      [this](const Score &each) { return each.playerId == m_session->playerId; });
        return own == scores.end() ? nullptr : &*own;
    }

    static int versionAt(const Board &board, const QString &id) // now
    {
        if (board.isEvent)
            return id.section(u'_', -1).toInt();
        return std::max(0, int((utcNow() - board.firstStart.toUtc()).totalDays() / board.days));
    }
    static LeaderboardVersion version(const Board &board, int number)
    {
        const DateTime start = board.firstStart.toUtc().addDays(number * board.days);
        return {QString::number(number), start, start.addDays(board.days)};
    }

    QList<LeaderboardEntry> standings(const Board &board, const QString &id, int number) const
    {
        const LeaderboardVersion current = version(board, number);
        QList<LeaderboardEntry> entries;
        for (const Score &each : loadState<Scores>(file(id, number)))
            entries.append({each.playerId, each.playerName, 0, each.score, each.updatedTime});

        const double passed = std::clamp((utcNow() - current.start).totalDays() / board.days, 0.05, 1.0);
        quint32 seed = quint32(number);
        for (const QChar character : id)
            seed = seed * 31 + character.unicode();
        std::mt19937 random(seed);
        const int first = int(random() % std::size(RivalNames));
        for (int i = 0; i < board.rivals; ++i) {
            const QString name = QLatin1String(RivalNames[(first + i) % std::size(RivalNames)]);
            const double share = (i + 1 + random() % 100 / 100.0) / (board.rivals + 1);
            const double pace = 0.6 + random() % 100 / 100.0; // below 1: most of it in the first days
            const double score = std::floor(board.rivalsScore * share * std::pow(passed, pace));
            entries.append({QStringLiteral("rival-") + name, name, 0, score, current.start});
        }
        std::stable_sort(entries.begin(), entries.end(),
                         [](const LeaderboardEntry &a, const LeaderboardEntry &b) { return a.score > b.score; });
        for (int i = 0; i < entries.size(); ++i)
            entries[i].rank = i;
        return entries;
    }
    Answer<LeaderboardEntry> ownEntry(const Board &board, const QString &id, int number) const
    {
        for (const LeaderboardEntry &each : standings(board, id, number)) {
            if (each.playerId == m_session->playerId)
                return each;
        }
        return Failure{Failure::Kind::Service, QStringLiteral("The player has no entry"), NoEntry};
    }

    SharedSession m_session;
};

} // namespace

std::unique_ptr<Leaderboards> makeLeaderboards(SharedSession session)
{
    return std::make_unique<LocalLeaderboards>(std::move(session));
}

} // namespace Pelmora::Platform::Local
