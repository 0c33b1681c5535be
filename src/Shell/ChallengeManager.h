#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QString>

#include <optional>

namespace Pelmora {

// A word that one player sends to another to guess.
struct ChallengeData
{
    QString ChallengerName;
    QString Hint; // may be empty
    QString Word; // upper case
    QString Language;
    FIELDS(ChallengerName, Hint, Word, Language)

    bool operator==(const ChallengeData &) const = default;
};

// Creates challenge links and reads them. Anybody can write such a link, so only challenges that can really be played
// are accepted.
class ChallengeManager : public QObject, public Service<ChallengeManager>
{
    Q_OBJECT

public:
    std::optional<ChallengeData> PendingChallengeData; // from the opened link, until the challenge was played
    QString LanguageOfReply;                           // replies to a challenge are written in its language

    // Returns the text of the link; empty if it can't be created.
    Task<QString> CreateChallengeLink(QString word, QString challengerName, QString language, QString hint);

    enum class Link { None, Opened, Broken };
    // Handles the link that opened the game, or arrived since then. A link without a challenge, as in shared results,
    // only opens the game. For a broken link the pending challenge stays unchanged; show the player
    // "challenge_link_broken".
    Link TakeIncomingLink();

private:
    static std::optional<ChallengeData> read(const QString &link);
};

} // namespace Pelmora
