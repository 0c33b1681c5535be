#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"
#include "Platform/ContentDelivery.h"
#include "Shell/GameManager.h"
#include "Shell/WordFiles.h"
#include "ShellFixture.h"

using namespace Pelmora;
using Platform::Local::network;

class Languages : public ShellFixture
{
protected:
    ~Languages() override { Texts::instance().setLanguage("EN"); }

    Task<bool> choose(QString language)
    {
        co_await game.SetLanguageCoroutine(language);
        co_return true;
    }
    void select(const QString &language, double seconds = 1) { resultOf(choose(language), seconds); }

    // Puts a file on the content service.
    void publish(const QString &file, const QByteArray &content)
    {
        writeFile(servicesFolder() + QStringLiteral("/Content/") + file, content);
    }
    static QByteArray shipped(const QString &file) { return readAsset(QStringLiteral("Languages/") + file); }
    QByteArray dailyWithFirstWord(const QString &word) const
    {
        return shipped("English/Daily.json").replace(firstWord.toUtf8(), word.toUtf8());
    }

    GameManager game;
    const QString firstWord = loadLanguageWords("English").daily.value(5).value(0);
};

TEST_F(Languages, ChoosingOneChangesAllThatHangsOnIt)
{
    QStringList steps;
    const auto note = [&](const char *step) {
        return [&steps, step, this](const QString &name) {
            steps.append(
                QStringLiteral("%1 %2 %3").arg(step, name).arg(game.DailyWords.isEmpty() ? "before" : "after"));
            return QStringLiteral("no words");
        };
    };
    shellSources().saveLanguage = note("save");
    game.LanguageSteps = {note("boards")};
    game.WordRepairs = {{"Daily",
                         [note](const QString &name) -> QString {
                             note("daily")(name);
                             throw std::runtime_error("broken save");
                         }},
                        {"Endless", note("endless")}};

    EXPECT_EQ(game.SelectedLanguageName(), "");
    EXPECT_TRUE(game.difficulties().isEmpty());
    QStringList errors;
    setLogListener([&](LogLevel level, const QString &message) {
        if (level == LogLevel::Error && message.contains("Handle Changed Words"))
            errors.append(message.section(QStringLiteral("Handle Changed Words in "), 1));
    });
    select("German");
    setLogListener({});
    EXPECT_EQ(errors, QStringList({"Daily for German encountered an error. Error: broken save",
                                   "Endless for German encountered an error. Error: no words"}));
    EXPECT_EQ(steps, QStringList(
                         {"save German before", "boards German before", "daily German after", "endless German after"}));
    EXPECT_EQ(game.SelectedLanguageId(), "DE");
    EXPECT_EQ(Texts::instance().languageId(), "DE");
    EXPECT_FALSE(game.IsNewAddedLanguage());
    for (const int length : game.difficulties())
        EXPECT_TRUE(game.Dictionary[length].contains(game.DailyWords[length].value(0))) << length;
    EXPECT_FALSE(game.EndlessWords.isEmpty());
    EXPECT_FALSE(game.FtueTutorialWords.isEmpty());
    EXPECT_EQ(game.DefaultEndlessWords(), loadLanguageWords("English").endless);

    for (const LanguageInfo &language : game.languageInfo)
        EXPECT_FALSE(game.GetFlagForLanguage(language.languageName).isEmpty()) << language.languageId.toStdString();

    select("Martian");
    EXPECT_EQ(game.SelectedLanguageName(), "German");
}

TEST_F(Languages, NewWordListsServeFromTheNextTimeOn)
{
    const QString newWord = loadLanguageWords("English").daily.value(5).value(7);
    publish("English_Daily.json", dailyWithFirstWord(newWord));
    select("English");
    EXPECT_EQ(game.DailyWords[5].value(0), firstWord);
    select("English");
    EXPECT_EQ(game.DailyWords[5].value(0), newWord);

    // If the cache is damaged, the lists in the game's assets are used.
    const QString cached = dataDirectory() + "/CCS/English_Daily.json";
    ASSERT_TRUE(readFile(cached));
    writeFile(cached, "{\"difficulties\": [");
    network().offline = true;
    select("English");
    EXPECT_EQ(game.DailyWords[5].value(0), firstWord);
}

TEST_F(Languages, BrokenWordListsAreRefused)
{
    const QByteArray whole = dailyWithFirstWord("CRANE");
    for (const QByteArray &broken :
         {QByteArray(), QByteArray("null"), whole.left(whole.size() / 2), dailyWithFirstWord("ZQXJK"),
          dailyWithFirstWord("TREE"), QByteArray(R"({"difficulties": [{"difficulty": 5, "words": ["CRANE"]}]})")}) {
        publish("English_Daily.json", broken);
        select("English");
        select("English");
        EXPECT_EQ(game.DailyWords[5].value(0), firstWord) << broken.left(60).toStdString();
    }

    // This list of guesses is ignored, because it lacks most of the answers.
    publish("English_Daily.json", shipped("English/Daily.json"));
    publish("English_Guesses.json", R"({"difficulties": [{"difficulty": 5, "words": "CRANE SLATE"}]})");
    select("English");
    select("English");
    EXPECT_GT(game.Dictionary[5].size(), 1000);
}

TEST_F(Languages, ASlowOrCutLineDoesNotDelayTheChoice)
{
    for (const bool offline : {false, true}) {
        network().offline = offline;
        network().latency = 30;
        select("French", 0.1);
        EXPECT_EQ(game.SelectedLanguageName(), "French");
        EXPECT_FALSE(game.DailyWords.isEmpty());
    }
}
