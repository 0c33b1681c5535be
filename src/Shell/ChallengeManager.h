#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QString>

#include <optional>

namespace Pelmora {

// A word that one player sets another.
struct ChallengeData
{
    QString ChallengerName;
    QString Hint; // may be empty
    QString Word; // upper case
    QString Language;
    FIELDS(ChallengerName, Hint, Word, Language)
};

// Writes challenges into links, and reads them from links. Anybody can write such a link: only what can truly be played
// comes through.
class ChallengeManager : public QObject, public Service<ChallengeManager>
{
    Q_OBJECT

public:
    std::optional<ChallengeData> PendingChallengeData; // of the opened link, until the challenge was played
    QString LanguageOfReply;                           // who answers a challenge writes in its language

    // The link's text; empty when there can be none.
    Task<QString> CreateChallengeLink(QString word, QString challengerName, QString language, QString hint);

    enum class Link { None, Opened, Broken };
    // Takes the link that opened the game or came since. A broken one leaves the pending challenge as it is; tell the
    // player "challenge_link_broken".
    Link TakeIncomingLink();

private:
    static std::optional<ChallengeData> read(const QString &link);
};

} // namespace Pelmora
