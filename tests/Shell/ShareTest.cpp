#include "Core/Words/Languages.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Platform/Local/LocalScreen.h"
#include "Shell/ChallengeManager.h"
#include "Shell/ShareManager.h"
#include "ShellFixture.h"

#include <QUrl>

using namespace Pelmora;
using Platform::Local::Screen;

TEST_F(ShellFixture, ASharedResultShowsColoursButNoLetters)
{
    ShareManager sharing;
    QString shared;
    QStringList rewarded;
    connect(&Screen::instance(), &Screen::textCopied, this, [&](const QString &text) { shared = text; });
    shellSources().rewardShare = [&](GameMode, const QString &key) { rewarded.append(key); };

    sharing.ShareDailyMessage(DateTime(2026, 3, 10), "CRANE", {"erase", "CRANE"}, 6, true);
    EXPECT_TRUE(shared.startsWith("Daily word #1,529: 2/6\n\n⬛🟩🟩⬛🟩\n🟩🟩🟩🟩🟩\n\nhttps://"))
        << shared.toStdString();
    EXPECT_FALSE(shared.contains("crane", Qt::CaseInsensitive));
    EXPECT_EQ(rewarded, QStringList("20260310_5"));
    Screen::instance().openLink(shared.section("\n\n", -1));
    EXPECT_EQ(ChallengeManager().TakeIncomingLink(), ChallengeManager::Link::None) << "it only opens the game";

    sharing.ShareWordRunMessage("CRANE", {"ERASE"}, 12, 6, false);
    EXPECT_TRUE(shared.startsWith("Word run, level 12: X/6")) << shared.toStdString();
    EXPECT_EQ(rewarded.size(), 1);

    // An Arabic board starts on the right.
    EXPECT_EQ(guessGrid("CRANE", {"CLOUD"}, true), QString(QChar(0x200E)) + "⬛⬛⬛⬛🟩");
}

TEST_F(ShellFixture, AChallengeTravelsInALink)
{
    ChallengeManager challenges;
    const QString hint = "50 % + a \"bird\" & more? 🐦 #1";
    for (const auto &[language, length] : {std::pair("English", 5), std::pair("Russian", 4), std::pair("German", 7)}) {
        const QString word = loadLanguageWords(language).daily.value(length).value(3);
        const QString link = resultOf(challenges.CreateChallengeLink(word.toLower(), "Zoë + Ann", language, hint), 1);
        ASSERT_TRUE(QUrl(link, QUrl::StrictMode).isValid()) << link.toStdString();
        const QString cut = link.section('&', 0, 0); // as a shell does without quotes
        const QString earlier = "https://play.pelmora.example/word?source=share&" + cut.section('?', 1);

        for (const QString &sent : {link, cut, earlier}) {
            SCOPED_TRACE(sent.toStdString());
            challenges.PendingChallengeData.reset();
            Screen::instance().openLink(sent);
            EXPECT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
            ASSERT_TRUE(challenges.PendingChallengeData);
            EXPECT_EQ(challenges.PendingChallengeData->Word, word);
            EXPECT_EQ(challenges.PendingChallengeData->Language, language);
            EXPECT_EQ(challenges.PendingChallengeData->ChallengerName, "Zoë + Ann");
            EXPECT_EQ(challenges.PendingChallengeData->Hint, hint);
            EXPECT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::None);
        }
    }
    EXPECT_EQ(resultOf(challenges.CreateChallengeLink("XXXXX", "Ann", "English", ""), 1), "");
}

TEST_F(ShellFixture, AChallengeIsFoundInTheWholeMessage)
{
    ShareManager sharing;
    ChallengeManager challenges;
    QString message;
    connect(&Screen::instance(), &Screen::textCopied, this, [&](const QString &text) { message = text; });
    const auto inLines = [](const QString &text, const QString &lineEnd) { // as an e-mail breaks a long link
        constexpr int Width = 76;
        QStringList lines;
        for (qsizetype at = 0; at < text.size(); at += Width)
            lines.append(text.mid(at, Width));
        return lines.join(lineEnd);
    };
    for (const auto &[id, language] : {std::pair("EN", "English"), std::pair("FR", "French"), std::pair("AR", "Arabic"),
                                       std::pair("JA", "Japanese"), std::pair("KO", "Korean")}) {
        Texts::instance().setLanguage(id);
        for (const QString name : {"Zoë & Ann", "عمر", "http://ann?challenge=1", "\"😀\" #1"}) {
            const auto words = loadLanguageWords(language).daily;
            const QString word = words.value(words.contains(5) ? 5 : 3).value(3);
            const QString link = resultOf(challenges.CreateChallengeLink(word, name, language, "a b"), 1);
            sharing.ShareChallengeLink(name, link);
            ASSERT_TRUE(message.endsWith(link) && message.size() > link.size());
            const QString isolated = QChar(0x2068) + message + QChar(0x2069); // as chats protect the text's direction
            for (const QString &sent : {message, isolated, inLines(link, "\n"), inLines(message, "\r\n  ")}) {
                SCOPED_TRACE(sent.toStdString());
                challenges.PendingChallengeData.reset();
                Screen::instance().openLink(sent);
                EXPECT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
                const ChallengeData found = challenges.PendingChallengeData.value_or(ChallengeData());
                EXPECT_EQ(found.Word, word);
                EXPECT_EQ(found.ChallengerName, name);
                EXPECT_EQ(found.Hint, "a b");
            }
        }
    }
    Texts::instance().setLanguage("EN");

    // Some chat programs decode links, partly or completely.
    const QString link = resultOf(challenges.CreateChallengeLink("CRANE", "Anna B", "English", "a big bird"), 1);
    for (const QString &decoded : {QUrl(link).toString(), QUrl::fromPercentEncoding(link.toUtf8())}) {
        for (const QString &sent : {decoded, "Anna B has\n a word for you:\r\n\r\n" + decoded + "\r\n"}) {
            SCOPED_TRACE(sent.toStdString());
            Screen::instance().openLink(sent);
            ASSERT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
            EXPECT_EQ(challenges.PendingChallengeData->ChallengerName, "Anna B");
            EXPECT_EQ(challenges.PendingChallengeData->Hint, "a big bird");
        }
    }
    Screen::instance().openLink(link + " Got it? challenge me back!");
    EXPECT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
}

// Messengers break long links into lines, turn these line breaks into spaces, and decode links.
TEST_F(ShellFixture, AChallengeSurvivesABreakAnywhereInItsLink)
{
    ChallengeManager challenges;
    for (const ChallengeData &sent :
         {ChallengeData{"Anna B", "a big bird", "CRANE", "English"},
          ChallengeData{"김 민준", "빨간 과일", "사과", "Korean"},
          ChallengeData{"عمر علي", "في البيت", loadLanguageWords("Arabic").daily.value(5).value(3), "Arabic"}}) {
        const QString link =
            resultOf(challenges.CreateChallengeLink(sent.Word, sent.ChallengerName, sent.Language, sent.Hint), 1);
        for (const QString &form : {link, QUrl::fromPercentEncoding(link.toUtf8())}) {
            for (const QChar lineBreak : {u'\n', u' '}) {
                // In a decoded name or hint, nobody can tell it from the sender's own spaces.
                const qsizetype extraSpaces = form != link && lineBreak == u' ';
                for (qsizetype at = 0; at <= form.size(); at += 11) { // each link loads the word lists
                    const QString received = QString(form).insert(at, lineBreak);
                    SCOPED_TRACE(received.toStdString());
                    challenges.PendingChallengeData.reset();
                    Screen::instance().openLink(received);
                    ASSERT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
                    const ChallengeData found = challenges.PendingChallengeData.value_or(ChallengeData());
                    EXPECT_EQ(found.Word, sent.Word);
                    EXPECT_EQ(found.Language, sent.Language);
                    const QString text = found.ChallengerName + found.Hint, own = sent.ChallengerName + sent.Hint;
                    EXPECT_EQ(QString(text).remove(u' '), QString(own).remove(u' '));
                    EXPECT_GE(text.size(), own.size());
                    EXPECT_LE(text.size(), own.size() + extraSpaces);
                }
            }
        }
    }
}

TEST_F(ShellFixture, HostileLinksOpenNoChallenge)
{
    ChallengeManager challenges;
    const auto link = [](const QString &json) {
        return "https://play.pelmora.example/?challenge=" + QString::fromLatin1(QUrl::toPercentEncoding(json));
    };
    const QString nested = QString(100'000, u'[');
    for (const QString &hostile :
         {QString("https://play.pelmora.example/?challenge"), link(""), link("{"), link("[]"), link("null"),
          link(R"({"Word": "CRANE"})"), link(R"({"Word": "CRANE", "Language": "Martian"})"),
          link(R"({"Word": "CRANE", "Language": "../English"})"), link(R"({"Word": "", "Language": "English"})"),
          link(R"({"Word": "QZXJK", "Language": "English"})"), link(R"({"Word": "CR NE", "Language": "English"})"),
          link(R"({"Word": ["CRANE"], "Language": "English"})"), link(nested), "?challenge=" + QString(1'000'000, u'a'),
          link(R"({"Word": "CRANE", "Language": "English", "Hint": ")" + QString(1'000'000, u'a') + "\"}")}) {
        Screen::instance().openLink(hostile);
        EXPECT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Broken) << hostile.left(120).toStdString();
        EXPECT_FALSE(challenges.PendingChallengeData);
    }

    // Text from strangers is reduced to one line, without direction marks or excessive length.
    const ChallengeData rude{QString(300, u'W'), QString("a\n\u202Eb\u0007 c"), "crane", "English"};
    Screen::instance().openLink(link(QString::fromUtf8(toJson(rude))));
    ASSERT_EQ(challenges.TakeIncomingLink(), ChallengeManager::Link::Opened);
    EXPECT_EQ(challenges.PendingChallengeData->ChallengerName.size(), 40);
    EXPECT_EQ(challenges.PendingChallengeData->Hint, "a b c");
}
