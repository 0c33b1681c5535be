#include "Shell/ChallengeManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Words/Languages.h"
#include "Engine/Json.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <QRegularExpression>
#include <QUrl>
#include <QUrlQuery>

namespace Pelmora {

namespace {

constexpr qsizetype LongestLink = 8192;
constexpr qsizetype LongestName = 40;
constexpr qsizetype LongestHint = 200;

const QString Parameter = QStringLiteral("challenge");

// Removes line breaks and invisible characters that could garble the screen, and limits the length.
QString printable(const QString &text, qsizetype longest)
{
    QString result;
    for (const char32_t letter : text.toUcs4()) {
        const bool joins = letter == 0x200C || letter == 0x200D; // needed in Arabic words and emoji
        if (QChar::isPrint(letter) || joins)
            result += QString::fromUcs4(&letter, 1);
        else if (QChar::isSpace(letter))
            result += u' ';
    }
    result = result.simplified();
    if (result.size() > longest)
        result.truncate(result[longest - 1].isHighSurrogate() ? longest - 1 : longest);
    return result;
}

std::optional<ChallengeData> playable(const ChallengeData &challenge)
{
    const QString word = challenge.Word.toUpper();
    const int length = int(word.size());
    const LanguageInfo language = findLanguage(challenge.Language);
    if (language.keyboardTemplate.isEmpty() || GameManager::AttemptsPerDifficulty(length) == 0 ||
        !GameManager::GetCachedDictionary(challenge.Language).value(length).contains(word))
        return {};
    return ChallengeData{printable(challenge.ChallengerName, LongestName), printable(challenge.Hint, LongestHint), word,
                         challenge.Language};
}

} // namespace

Task<QString> ChallengeManager::CreateChallengeLink(QString word, QString challengerName, QString language,
                                                    QString hint)
{
    const auto challenge = playable({challengerName, hint, word, language});
    if (!challenge) {
        DebugUtils::LogError(QStringLiteral("No challenge can be made of \"%1\" in \"%2\"").arg(word, language));
        co_return QString();
    }
    const QString link = RemoteConfigManager::ShareLink();
    const QString address = link.section(u'?', 0, 0), others = link.section(u'?', 1);
    const QString json = QString::fromLatin1(QUrl::toPercentEncoding(QString::fromUtf8(toJson(*challenge))));
    // The challenge comes first: a shell cuts a link without quotes at its first "&".
    co_return address + u'?' + Parameter + u'=' + json + (others.isEmpty() ? QString() : u'&' + others);
}

// Returns the link's query from the challenge on. Players also open the whole message around it, or a link that was
// broken into lines. Some programs turn these line breaks into spaces.
static QString queryIn(const QString &message)
{
    static const QRegularExpression begin(
        QStringLiteral("[?&] ?%1 ?(?=[=&]|$)").arg(Parameter.split(QString(), Qt::SkipEmptyParts).join(u" ?")));
    static const QRegularExpression lineBreak(QStringLiteral("\\R(\\s{2,})?")); // with the indentation of the next line
    const QString text = printable(QString(message).remove(lineBreak), message.size());
    QRegularExpressionMatch found;
    return text.lastIndexOf(begin, &found) < 0 ? QString() : Parameter + text.mid(found.capturedEnd());
}

static std::optional<ChallengeData> parse(const QString &query)
{
    static const QRegularExpression spaceInKey(QStringLiteral(" (?=[^\"]*\" ?:)"));
    // The JSON is percent-encoded, but a plus sign isn't a space.
    QString json = QUrlQuery(QUrl(u'?' + query, QUrl::TolerantMode)).queryItemValue(Parameter, QUrl::FullyDecoded);
    return parseJson<ChallengeData>(json.remove(spaceInKey).toUtf8());
}

std::optional<ChallengeData> ChallengeManager::read(const QString &link)
{
    if (link.size() > LongestLink)
        return {};
    // An encoded link contains no other spaces or letters than these.
    static const QRegularExpression encodedText(QStringLiteral("%(20|[89A-F])"));
    const QString query = queryIn(link);
    const QString withoutSpaces = QString(query).remove(u' ');
    auto challenge = parse(withoutSpaces);
    // If a chat program has decoded the link, names and hints contain spaces of their own.
    if (const auto decoded = parse(query); challenge && decoded && !withoutSpaces.contains(encodedText)) {
        challenge->ChallengerName = decoded->ChallengerName;
        challenge->Hint = decoded->Hint;
    }
    return challenge ? playable(*challenge) : std::nullopt;
}

ChallengeManager::Link ChallengeManager::TakeIncomingLink()
{
    const QString link = Platform::services().phone->takeIncomingLink();
    if (!QUrlQuery(queryIn(link.left(LongestLink))).hasQueryItem(Parameter))
        return Link::None;
    if (const auto challenge = read(link)) {
        PendingChallengeData = challenge;
        return Link::Opened;
    }
    DebugUtils::Log(
        QStringLiteral("The link holds no challenge: %1").arg(printable(link.left(LongestHint), LongestHint)));
    return Link::Broken;
}

} // namespace Pelmora
