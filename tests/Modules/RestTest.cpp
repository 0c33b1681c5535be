/*
 * Sends signed JSON requests to a web server inside the test and checks both ends: what arrives
 * there, and the answer or error that comes back. SetUp() gives client and server the same signing
 * key, because the server rejects a signature that doesn't match. answerOf() turns an asynchronous
 * call into a plain value by running it as a task until keep() has stored the answer. The first
 * test needs no server and checks only how a JsonObject is written.
 */
#include "Modules/Core/VGMainSettings.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Rest/JsonObject.h"
#include "Modules/Rest/VGAPIJsonHelper.h"
#include "Modules/Rest/VGPath.h"
#include "Modules/WebServer.h"

#include <stdexcept>

using namespace Vantigo;
using Pelmora::Platform::Local::WebServer;

namespace {

struct Offer
{
    QString name;
    int price = 0;
    FIELDS(name, price)
};

struct Shelf : JsonObject<Shelf>
{
    QString folder = VGPath::ASSETS_RESOURCES_VANTIGO;
    QList<Offer> offers;
    QList<int> sold;
    FIELDS(folder, offers, sold)
};

// Brackets, commas and quotes inside a string mustn't change the indentation, and an empty list
// stays on one line.
TEST(JsonObject, ToStringReturnsIndentedJson)
{
    Shelf shelf;
    shelf.offers = {{R"(a "b", [c]: \)", 2}};
    const char *expected = R"({
  "folder": "Assets/Resources/Vantigo/",
  "offers": [
    {
      "name": "a \"b\", [c]: \\",
      "price": 2
    }
  ],
  "sold": []
})";
    EXPECT_EQ(shelf.ToString().toStdString(), expected);
}

class RestTest : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        VGMainSettings::settings()->SigningKey = QStringLiteral("0123456789abcdef");
        VGMainSettings::settings()->ApiKey.clear();
        web.signingKey = "0123456789abcdef";
    }

    template<typename T>
    static Task<> keep(Task<ApiResponse<T>> call, std::optional<ApiResponse<T>> *answer)
    {
        answer->emplace(co_await std::move(call));
    }
    template<typename T>
    ApiResponse<T> answerOf(Task<ApiResponse<T>> call)
    {
        // Filled by keep() from its own coroutine. If nothing comes in time, the expectation fails
        // and the caller gets an empty answer.
        std::optional<ApiResponse<T>> answer;
        startTask(this, keep(std::move(call), &answer));
        EXPECT_TRUE(waitFor([&] { return answer.has_value(); }));
        return answer.value_or(ApiResponse<T>{});
    }

    WebServer web;
};

TEST_F(RestTest, SignsAsTheServerExpects)
{
    EXPECT_EQ(VGAPIHelpers::CreateToken("hello"), "cTuiDS5f37xEckJEvyMF7QcU8W7K113wbpVHta5D2Do");
    EXPECT_EQ(VGAPIHelpers::GetBitString(), "4032af8d61035123906e58e067140cc5"); // the MD5 hash of the signing key
    VGMainSettings::settings()->ApiKey = " the key ";
    EXPECT_TRUE(VGAPIHelpers::CreateAuthorizationHeader("x").startsWith("hmac the key "));
    // The parts are joined without a separator, so {"a", "b"} and {"ab"} share an id.
    EXPECT_EQ(VGAPIHelpers::CreateUniqueId({"a", "b"}), VGAPIHelpers::CreateUniqueId({"ab"}));
    EXPECT_EQ(VGAPIHelpers::CreateUniqueId({"a"}).size(), 10);
}

// The server checks the signature of the bytes it has received.
TEST_F(RestTest, TheSignatureCoversTheBytesSent)
{
    web.pages["/v1/offer"] = {.body = R"({"name":"gems","price":3})"};
    // These characters need care in a URL. If the client signed another spelling than it sends,
    // the server would refuse the request.
    const TextMap query{{"a b", "ä+/=&~'!*()%7E"}, {"empty", ""}};
    const QString url = web.address() + "/v1/offer";

    // The address already has a query, so the new parameters must follow with & and not with a
    // second question mark.
    EXPECT_EQ(answerOf(VGAPIJsonHelper::GetAsync<Offer>(url + "?first=1", query)).response->price, 3);
    EXPECT_TRUE(web.requests.last().target.startsWith("/v1/offer?first=1&a+b=%C3%A4%2B%2F%3D%26"));
    EXPECT_EQ(answerOf(VGAPIJsonHelper::PostAsync<Offer>(url, Offer{"ä", 1}, query)).response->name, "gems");
    EXPECT_EQ(web.requests.last().body, QString(R"({"name":"ä","price":1})").toUtf8());
    // Asking for a QString returns the body as it came, without parsing it.
    EXPECT_EQ(answerOf(VGAPIJsonHelper::PutAsync<QString>(url, QString("plain"))).response,
              R"({"name":"gems","price":3})");

    web.signingKey = "another key";
    EXPECT_EQ(answerOf(VGAPIJsonHelper::GetAsync<Offer>(url)).error->code, 401);
}

TEST_F(RestTest, NoKeyAndNoSignatureIsLogged)
{
    VGMainSettings::settings()->ApiKey = QStringLiteral("secretId");
    const QString body = QStringLiteral("content");
    answerOf(VGAPIJsonHelper::PostAsync<QString>(web.address(), body));
    EXPECT_EQ(linesWith("-H \"Authorization: ***\""), 1);
    // The sum is zero only if none of the three occurs: the API key, the token for this body or
    // the signing key.
    EXPECT_EQ(linesWith("secretId") + linesWith(VGAPIHelpers::CreateToken(body)) + linesWith("0123456789abcdef"), 0);
}

TEST_F(RestTest, EveryFailureIsAnswered)
{
    struct Case
    {
        WebServer::Page page;
        qint64 code;
        QString message;
    };
    // An error keeps the server's status only if its body can be read. Otherwise the code is 0 and
    // the message quotes the body, even when the status was 500.
    const std::vector<Case> cases{
        {{.body = R"({"message":"bad"})", .status = 400}, 400, "bad"},
        {{.body = "<html>", .status = 500}, 0, "Error format is not valid : <html>"},
        {{.body = "[1"}, 0, "Response format is not valid : [1"},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.message.toStdString());
        web.pages["/v1/offer"] = each.page;
        const auto answer = answerOf(VGAPIJsonHelper::GetAsync<Offer>(web.address() + "/v1/offer"));
        ASSERT_TRUE(answer.error);
        EXPECT_FALSE(answer.response);
        EXPECT_EQ(answer.error->code, each.code);
        EXPECT_EQ(answer.error->message, each.message);
    }
    // The loop needs the server, so it is closed only now. A refused connection and a missing
    // network must also end in an error and not leave the caller waiting.
    web.close();
    EXPECT_TRUE(answerOf(VGAPIJsonHelper::GetAsync<Offer>(web.address() + "/v1/offer")).error);
    Pelmora::Platform::Local::network().offline = true;
    EXPECT_TRUE(answerOf(VGAPIJsonHelper::GetAsync<Offer>(web.address() + "/v1/offer")).error);
}

TEST_F(RestTest, CallersCannotReplaceTheSignature)
{
    EXPECT_THROW(VGAPIHelpers::GET(web.address(), {}, {{"authorization", "mine"}}, {}), std::invalid_argument);
}

TEST_F(RestTest, APatchWaitsASecond)
{
    int answers = 0;
    VGAPIHelpers::PATCH(web.address() + "/v1/abtests", {{"a", 1}}, {}, {},
                        [&](const HttpAnswer &answer) { answers += answer ? 1 : 0; });
    wait(0.9);
    // Lets the server take in a request that was sent too early, so that the empty list proves
    // something.
    QCoreApplication::processEvents();
    EXPECT_TRUE(web.requests.isEmpty());
    EXPECT_TRUE(waitFor([&] { return answers == 1; }));
    EXPECT_EQ(web.requests.last().method, "PATCH");
    EXPECT_EQ(web.requests.last().body, R"({"a":1})");
}

} // namespace
