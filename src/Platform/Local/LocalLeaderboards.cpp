/*
 * Runs leaderboards without a server by mixing the player's saved scores with calculated rivals. A
 * call for a board first goes through request(), which makes the simulated trip and finds the
 * board's settings; then the version is chosen, and standings() builds the table. Ranks are never
 * saved, because they depend on the rivals at that moment. The session supplies the player's id
 * and the folder, so the saved scores belong to that session's folder.
 */
#include "Engine/Device.h"
#include "Platform/Local/LocalBoards.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"
#include "Platform/Services.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace Pelmora::Platform::Local {

namespace {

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
constexpr const char *RivalTitles[] = {"Newcomer", "WordFriend", "Quick",     "Marathon",  "Runner", "Master",
                                       "Legend",   "Treasurer",  "Trickster", "Collector", "Linker"}; // in Titles.json

// Each version of a board is saved in its own file. The rivals' scores are calculated from the board's name and grow
// until the version ends.
class LocalLeaderboards : public Leaderboards
{
public:
    explicit LocalLeaderboards(SharedSession session) : m_session(std::move(session)) {}

    Task<Answer<LeaderboardEntry>> addScore(QString board, double score) override
    {
        const QString call = QStringLiteral("Leaderboards.addScore");
        // Taken here and not in request(), because an Unheard answer may get lost only after the
        // score is saved. Taking them twice would use up the entry meant for the next call.
        const Manners manners = network().takeManners(call);
        const Answer<LocalBoard> found = co_await request(call, board, manners);
        if (!found)
            co_return found.failure;
        const int version = versionAt(found.value, board);
        // Only an event can be late, since its name fixes the version; other boards simply move on
        // to the next one. A score that arrives exactly at the end is already refused.
        if (network().refusesLateScores && found.value.isEvent() && utcNow() >= found.value.endOf(version))
            co_return Failure{Failure::Kind::Validation, QStringLiteral("\"%1\" takes no more scores").arg(board)};
        Scores scores = loadState<Scores>(file(board, version));
        Score *own = find(scores);
        if (!own) {
            // The pointer leads into the list, so nothing more may be appended while `own` is in
            // use.
            scores.append({m_session->playerId, {}, 0, {}});
            own = &scores.last();
        }
        // Loaded again with each score, so a renamed player appears under the new name after the
        // next one.
        own->playerName = co_await name();
        // Scores add up: 30 points on top of a saved 120 give 150.
        own->score += score;
        own->updatedTime = utcNow();
        if (const Answer<> saved = saveState(file(board, version), scores); !saved)
            co_return saved.failure;
        co_return Network::heard(ownEntry(found.value, board, version), manners);
    }

    Task<Answer<LeaderboardEntry>> playerEntry(QString board) override
    {
        const Answer<LocalBoard> found = co_await request(QStringLiteral("Leaderboards.playerEntry"), board);
        if (!found)
            co_return found.failure;
        co_return ownEntry(found.value, board, versionAt(found.value, board));
    }

    Task<Answer<QList<LeaderboardEntry>>> topEntries(QString board, int limit) override
    {
        const Answer<LocalBoard> found = co_await request(QStringLiteral("Leaderboards.topEntries"), board);
        if (!found)
            co_return found.failure;
        co_return standings(found.value, board, versionAt(found.value, board)).mid(0, limit);
    }

    Task<Answer<LeaderboardVersions>> versions(QString board) override
    {
        const Answer<LocalBoard> found = co_await request(QStringLiteral("Leaderboards.versions"), board);
        if (!found)
            co_return found.failure;
        constexpr int Kept = 10;
        LeaderboardVersions result;
        const int current = versionAt(found.value, board);
        result.nextReset = version(found.value, current).end;
        // Lists the finished versions, newest first. At version 12 these are 11 down to 2, at
        // version 3 they are 2, 1 and 0. An event gets none, as it has a single version.
        for (int i = current - 1; !found.value.isEvent() && i >= std::max(0, current - Kept); --i)
            result.results.append(version(found.value, i));
        co_return result;
    }

    Task<Answer<LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString versionId) override
    {
        const Answer<LocalBoard> found = co_await request(QStringLiteral("Leaderboards.versionPlayerEntry"), board);
        if (!found)
            co_return found.failure;
        // Reverses version(), which writes the number as text. Other text becomes 0.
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
        constexpr int avatars = 12; // available to every player
        int avatar = 0;
        size_t title = 0;
        // The same id gets the same title and avatar on every call. For "ab", with the codes 97
        // and 98, the avatar goes from 97 % 12 = 1 to (7 + 98) % 12 = 9, and the title from 97 %
        // 11 = 9 to (279 + 98) % 11 = 3, "Marathon". Taking the remainder in each step keeps long
        // ids from overflowing.
        for (const QChar character : playerId) {
            avatar = (avatar * 7 + character.unicode()) % avatars;
            title = (title * 31 + character.unicode()) % std::size(RivalTitles);
        }
        co_return QStringLiteral(R"({"Title": "%1", "AvatarID": %2})")
            .arg(QLatin1String(RivalTitles[title]))
            .arg(avatar)
            .toUtf8();
    }

private:
    // For calls that save nothing: it doesn't matter to them when the answer gets lost, so the
    // Manners can be handled completely in here.
    Task<Answer<LocalBoard>> request(QString call, QString board)
    {
        const Manners manners = network().takeManners(call);
        const Answer<LocalBoard> found = co_await request(call, board, manners);
        co_return Network::heard(found, manners);
    }
    Task<Answer<LocalBoard>> request(QString call, QString board, Manners manners)
    {
        const Answer<> trip = co_await m_session->request(call, manners);
        if (!trip)
            co_return trip.failure;
        const auto boards = localBoards();
        // The settings hold the beginning of a board's name, so "Race" also serves "Race_7". The
        // first match wins, so the order matters if one id begins with another.
        const auto found = std::find_if(boards.begin(), boards.end(),
                                        [&](const LocalBoard &each) { return board.startsWith(each.id); });
        // "Race" or "Race_x" has no number after the last underscore and gives 0, which no event
        // uses as its version.
        const bool isNoEvent = found != boards.end() && found->isEvent() && versionAt(*found, board) == 0;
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

    static int versionAt(const LocalBoard &board, const QString &id) // the current version
    {
        // "Race_7" is version 7 at any time, whereas the version of other boards follows from the
        // clock.
        return board.isEvent() ? id.section(u'_', -1).toInt() : board.versionAt(utcNow());
    }
    static LeaderboardVersion version(const LocalBoard &board, int number)
    {
        return {QString::number(number), board.startOf(number), board.endOf(number)};
    }

    // Builds the whole table of one version anew on each call. Since no rival is stored, the same
    // board, version and time have to lead to the same rivals.
    QList<LeaderboardEntry> standings(const LocalBoard &board, const QString &id, int number) const
    {
        const LeaderboardVersion current = version(board, number);
        QList<LeaderboardEntry> entries;
        for (const Score &each : loadState<Scores>(file(id, number)))
            entries.append({each.playerId, each.playerName, 0, each.score, each.updatedTime});

        const double length = (current.end - current.start).totalDays();
        // Half a week into a weekly version, this is 0.5. The lower limit gives rivals a head
        // start right after a reset, and the upper one freezes their scores once the version has
        // ended.
        const double passed = std::clamp((utcNow() - current.start).totalDays() / length, 0.05, 1.0);
        // Depends on the version and the name but not on the time, so every call draws the same
        // numbers. Adding, removing or reordering draws below would change the rivals of all
        // boards, past results included.
        quint32 seed = quint32(number);
        for (const QChar character : id)
            seed = seed * 31 + character.unicode();
        std::mt19937 random(seed);
        const int first = int(random() % std::size(RivalNames));
        for (int i = 0; i < board.rivals; ++i) {
            // Takes neighbors from the list and wraps around: a start at 22 gives Sana, Emil,
            // Mila, Noah. Names, and with them the ids, repeat from the 25th rival on.
            const QString name = QLatin1String(RivalNames[(first + i) % std::size(RivalNames)]);
            // Spreads the rivals evenly, with some chance within each step. With 4 rivals, the
            // second one and a draw of 50, this is 2.5 / 5 = 0.5.
            const double share = (i + 1 + random() % 100 / 100.0) / (board.rivals + 1);
            const double pace = 0.6 + random() % 100 / 100.0; // below 1: most points are scored in the first days
            // At the end `passed` is 1 and the pace no longer matters: a rivalsScore of 1000 and a
            // share of 0.5 give 500. Halfway, with a pace of 1, it is 250. A rival's score never
            // falls as time goes on.
            const double score = std::floor(board.rivalsScore * share * std::pow(passed, pace));
            entries.append({QStringLiteral("rival-") + name, name, 0, score, current.start});
        }
        // Saved entries were appended first, and a stable sort keeps that order, so the player
        // stands above a rival with the same score.
        std::stable_sort(entries.begin(), entries.end(),
                         [](const LeaderboardEntry &a, const LeaderboardEntry &b) { return a.score > b.score; });
        // Ranks start at 0, and equal scores still get different ranks.
        for (int i = 0; i < entries.size(); ++i)
            entries[i].rank = i;
        return entries;
    }
    Answer<LeaderboardEntry> ownEntry(const LocalBoard &board, const QString &id, int number) const
    {
        // Needs the complete table, because the rank is known only after sorting.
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
