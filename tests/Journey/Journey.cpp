/*
 * Boots the real game for a test and drives it through its Qt Quick scene. start() replaces a
 * running game with a new one on the folder that folder() names, so saves carry over, and it reads
 * the window size, notch and tutorial fields as they stand then. tap() polls find(), which walks
 * the scene with findIn() and drops covered items with isCovered(). A failed assertion ends only
 * the helper it is in, so the calling test goes on.
 */
#include "Journey/Journey.h"

#include "Core/Words/Languages.h"
#include "Engine/Files.h"
#include "Engine/Incubation.h"
#include "Engine/LineBreaks.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Local/LocalWeb.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Support/KilledPlayer.h"
#include "Support/Reading.h"

#include <QLocale>
#include <QQmlEngine>
#include <QQuickWindow>

#include <limits>

using namespace Pelmora;

namespace {

// Whether `other` is drawn before `item`. Touches may still reach it first.
bool isBelow(const QQuickItem *other, const QQuickItem *item)
{
    // Climbs from both items to the siblings below their nearest common ancestor, because z and
    // sibling order compare only between siblings. Both must be in one scene and neither may
    // contain the other, which isCovered() rules out first.
    while (!other->parentItem()->isAncestorOf(item))
        other = other->parentItem();
    while (item->parentItem() != other->parentItem())
        item = item->parentItem();
    return other->z() < item->z() ||
           (other->z() == item->z() && Player::siblingIndex(other) < Player::siblingIndex(item));
}

// Whether a screen or popup that accepts touches covers the middle of the item.
bool isCovered(const QQuickItem *item)
{
    const QQuickItem *above = topmostAt(item->mapToScene({item->width() / 2, item->height() / 2}));
    // Reaching the item or one of its containers first means that nothing foreign is in the way. A
    // View inside the item doesn't count as a cover.
    for (; above; above = above->parentItem()) {
        if (above == item || above->isAncestorOf(item))
            return false;
        if (qobject_cast<const View *>(above) && !item->isAncestorOf(above))
            return !isBelow(above, item);
    }
    return false;
}

QQuickItem *findIn(QQuickItem *root, const QString &what)
{
    if (!root->isVisible() || root->opacity() == 0)
        return nullptr;
    // A parent is tested before its children, so a button with the same text as its label is found
    // instead of the label. A covered match doesn't end the search.
    if ((root->objectName() == what || Engine::plainText(root->property("text").toString()) == what) &&
        !isCovered(root))
        return root;
    // Kept in a variable because rbegin() and rend() must belong to the same list, and
    // childItems() returns a new one each time.
    const QList<QQuickItem *> children = root->childItems();
    for (auto child = children.rbegin(); child != children.rend(); ++child) { // topmost first
        if (QQuickItem *found = findIn(*child, what))
            return found;
    }
    return nullptr;
}

} // namespace

// Resets what outlives a single test, such as the network and the loading pace. The game doesn't
// run until start().
Journey::Journey()
{
    QCoreApplication::setApplicationVersion(QStringLiteral("1.0.0"));
    QLocale::setDefault(QLocale(QStringLiteral("en_US")));
    Texts::instance().setLanguage(QStringLiteral("EN"));
    Platform::Local::network() = {};
    Platform::Local::web().pages["/json"].body = R"({"countryCode": "NO"})"; // a country without consent forms
    makingMilliseconds = 1;                                                  // as on a slow phone
    countsMakingSteps = true;
    setDataDirectory(folder());
    Platform::setServices(Platform::Local::makeServices({}));
}

// The game must be gone before m_folder deletes its files.
Journey::~Journey()
{
    stop();
    Platform::Local::network() = {};
}

void Journey::start(const QString &link)
{
    stop();
    Platform::Local::Screen::instance().adsReady = true;
    m_game = std::make_unique<Boot>(BootOptions{folder(), windowSize, link, false});
    ASSERT_EQ(m_game->problem().reason, QString());
    Player::coverEdges(notch, homeBar);
    // Warnings fail the test without ending it. Connected on each start, because stop() cuts the
    // connection.
    QObject::connect(Stage::instance().qmlEngine(), &QQmlEngine::warnings, [](const QList<QQmlError> &errors) {
        for (const QQmlError &error : errors) {
            if (!error.description().contains(u"destroyed during incubation")) // the player left early
                ADD_FAILURE() << qPrintable(error.toString());
        }
    });
    Player::wait(5);
    if (knowsTheGame && SaveDataManager::Instance()->FtueTutorialDataHandler) {
        for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
            saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent(language.languageName, true);
        PlayerStatsDataHandler &profile = saved<PlayerStatsDataHandler>();
        if (profile.GetAllClaimedBadges()->isEmpty()) // a tutorial lets the player collect the first one
            profile.SaveClaimedBadge(QStringLiteral("first-light"));
        profile.SetLinkDataToCloudTutorialCompleted(true);
    }
}

void Journey::startInMenu(const QString &languageName)
{
    start();
    tap(QStringLiteral("language") + findLanguage(languageName).languageId);
    Player::wait(1);
}

// Lasts until the next Journey is constructed, which sets both values back.
void Journey::makeScreensAtOnce()
{
    countsMakingSteps = false;
    makingMilliseconds = std::numeric_limits<int>::max();
}

void Journey::stop()
{
    if (m_game) // ignore warnings from half-destroyed screens
        Stage::instance().qmlEngine()->disconnect();
    m_game.reset();
}

QQuickItem *Journey::find(const QString &what) const
{
    QQuickItem *screen = Stage::instance().window()->contentItem();
    // isCovered() looks at the middle of an item, so positions and sizes must be up to date.
    Player::layOut(screen);
    return findIn(screen, Engine::plainText(what));
}

void Journey::tap(const QString &what)
{
    QQuickItem *item = find(what);
    // Up to 50 waits of 0.1 s, so 5 s in all.
    for (int tenths = 0; tenths < 50 && !item; ++tenths) { // wait for its screen
        Player::wait(0.1);
        item = find(what);
    }
    if (!item)
        picture("missing-" + what);
    ASSERT_TRUE(item) << "The player sees no " << what.toStdString();
    Player::tap(item);
    Player::wait(0.6); // until popups have slid in
}

void Journey::picture(const QString &name)
{
    Player::photograph(QStringLiteral("journey-") + name);
}

void Journey::pictureOfWords(const QString &name)
{
    Player::photographWords(QStringLiteral("journey-") + name);
}

void Journey::inEveryLook(const std::function<void(const QString &look)> &visit)
{
    for (const int height : {1920, 2400}) {
        windowSize = {1080, height};
        for (const char *language : {"German", "Arabic", "Korean"}) {
            const QString look = QStringLiteral("-%1-%2").arg(QLatin1String(language)).arg(height);
            SCOPED_TRACE(look.toStdString());
            start();
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
            // Restarted so that the visit sees a game booted after the language was set, not one
            // that switched while running.
            start();
            visit(look);
        }
    }
}

void Journey::waitFor(const std::function<bool()> &condition)
{
    // The condition is tested before each wait and once more in the assertion, so it must stay
    // true and have no side effects.
    for (int tenths = 0; tenths < 600 && !condition(); ++tenths)
        Player::wait(0.1);
    ASSERT_TRUE(condition());
}

QString Journey::folder() const
{
    // Another phone's folder wins over both others. A second player works on the saves of the
    // first.
    if (!otherFolder.isEmpty())
        return otherFolder;
    return isSecondPlayer() ? folderOfFirstPlayer() : m_folder.path();
}

QByteArray Journey::savedFile(const QString &file) const
{
    // "Player" leads to Player_SaveData.json. A file that can't be read gives an empty array.
    return readFile(folder() + QStringLiteral("/Pelmora/SaveData/%1_SaveData.json").arg(file)).value_or(QByteArray());
}

void publish(const QString &key, const QString &value)
{
    RemoteConfigManager &settings = *RemoteConfigManager::Instance();
    // The previous lookup is copied into the new one, so calls stack: after publish("a", "1") and
    // publish("a", "2"), "a" gives "2", and other keys still reach the older lookups.
    settings.publisherValue = [=, others = settings.publisherValue](const QString &asked) {
        return asked == key ? std::optional(value) : others(asked);
    };
}
