#include "Boot/Boot.h"

#include "Boot/Game.h"
#include "Boot/Sources.h"
#include "Economy/EconomySources.h"
#include "Economy/PaidRewards.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Kit/Fonts.h"
#include "Modules/Base/VGSingleton.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "Shell/CrashLog.h"
#include "Shell/FeedbackManager.h"
#include "Shell/InFront.h"
#include "Shell/ShellSources.h"

#include <QCryptographicHash>
#include <QDir>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QSysInfo>

namespace Pelmora {

namespace {

// Calls back when the player closes the window.
class ClosingWatch : public QObject
{
public:
    ClosingWatch(QWindow *window, std::function<void()> closed) : QObject(window), m_closed(std::move(closed))
    {
        window->installEventFilter(this);
    }
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::Close)
            m_closed();
        return false;
    }

private:
    std::function<void()> m_closed;
};

} // namespace

// Seconds for the upload after the window was closed. If the game is opened again in that time, the new one waits.
static constexpr double LongestFarewell = 8;

// Each data folder counts as a phone of its own. It stays the same phone even if everything in it is deleted.
static QString deviceId(const QString &folder)
{
    const QByteArray phone = QSysInfo::machineUniqueId() + folder.toUtf8();
    return QString::fromLatin1(QCryptographicHash::hash(phone, QCryptographicHash::Sha256).toHex());
}

Boot::Boot(const BootOptions &options)
{
    setLogVerbose(options.verbose);
    m_problem = takeFolder(options);
    if (!m_problem.reason.isEmpty() || isLeftToOther())
        return;
    m_cloudOpening = startTask(this, openCloud()); // answers while the saves are read and the first screen is created
    device().uniqueId = deviceId(dataDirectory());
    finishSaves();
    Preferences::instance().load();
    startCrashLog();

    Kit::Fonts::familyOf({}); // loads all fonts: once there is a window, each new one would lay out all texts again
    m_stage = std::make_unique<Stage>(options.windowSize);
    QGuiApplication::setQuitOnLastWindowClosed(false);
    new ClosingWatch(m_stage->window(), [this] { startTask(m_stage.get(), leave()); });
    connect(m_single.get(), &SingleGame::called, this, &Boot::comeToFront);
    if (!options.link.isEmpty())
        Platform::Local::Screen::instance().openLink(options.link);
    open();
    m_stage->window()->show();
}

StartProblem Boot::takeFolder(const BootOptions &options)
{
    const QString &folder = options.dataDirectory;
    if (!setDataDirectory(folder))
        return {QStringLiteral("the data folder %1 cannot be written.").arg(folder), "cannot_start_folder", folder};
    m_single = std::make_unique<SingleGame>(dataDirectory(), options.link);
    if (m_single->place() == SingleGame::Place::OtherIsSilent)
        return {QStringLiteral("the game is open already, with the data folder %1.").arg(folder), "cannot_start_open"};
    return isLeftToOther() ? StartProblem() : findClosedSave();
}

void Boot::comeToFront(const QString &link)
{
    QQuickWindow &window = *m_stage->window();
    window.setWindowStates(window.windowStates() & ~Qt::WindowMinimized);
    window.raise();
    window.requestActivate();
    if (!link.isEmpty())
        Platform::Local::Screen::instance().openLink(link);
}

void Boot::open()
{
    m_game = std::make_unique<Game>();
    const auto restartLater = [this](bool isWiped) { // later, because the restart destroys the caller
        RestBehind(&m_game->accounts);
        QMetaObject::invokeMethod(
            this, [this, isWiped] { restart(isWiped); }, Qt::QueuedConnection);
    };
    m_game->accounts.Restart = restartLater;
    Scenes::instance().registerScene(QStringLiteral("Boot"), QStringLiteral("Boot/BootScene"));
    Scenes::instance().registerScene(QStringLiteral("MainMenuScene"), // the next scene
                                     QStringLiteral("MainMenu/MainMenuScene"));
    connectPopups();
    const auto layer = [this](Stage::Layer layer) { return m_stage->layer(layer); };
    m_game->game.loadingScreen =
        createView<LoadingScreen>(QStringLiteral("Core/LoadingScreen"), layer(Stage::Layer::Loading));
    createItem(QStringLiteral("Shell/Surroundings"), layer(Stage::Layer::Beside));
    createItem(QStringLiteral("Shell/LocalScreen"), layer(Stage::Layer::Toasts));
    startTask(this, start());
}

static Task<> upload(SaveDataManager *saves)
{
    co_await saves->PushLocalDataToCloudSave();
}

// The window closes at once. The player may continue on a phone, so the progress is still uploaded, even if the last
// upload was only a minute ago.
Task<> Boot::leave()
{
    m_single->stopAnswering();
    SaveDataManager &saves = m_game->saves;
    const auto &cloud = saves.CloudSaveController;
    if (cloud && cloud->HasGoneOn())
        cloud->Leaving = startTask(&saves, upload(&saves));
    emit FrameLoop::instance().paused();
    if (cloud)
        co_await finishedWithin(cloud->Leaving, LongestFarewell);
    QCoreApplication::exit();
}

Boot::~Boot()
{
    close();
}

void Boot::close()
{
    stopTasks(this);
    FrameLoop::instance().hurry(false);
    shellSources().tabBarSuppressesBanners = [] { return true; }; // otherwise the closing menu shows one
    if (m_stage)
        m_stage->clear();
    Vantigo::endInstances();
    FeedbackManager::PlaySound = {};
    disconnectSources();
    m_game.reset();
}

void Boot::restart(bool isWiped)
{
    close();
    // The restarted game reads what is on disk. Changes that a full disk refused must not be written over its saves
    // later.
    if (!retrySaves()) {
        finishSaves();
        Preferences::instance().load();
    }
    if (isWiped) { // also removes what the game saved while closing
        QDir(dataDirectory() + QStringLiteral("/Pelmora")).removeRecursively();
        const Vantigo::KeptRefusal refusal;
        removePreferencesButPurchases();
    }
    m_cloudOpening = startTask(this, openCloud());
    open();
}

} // namespace Pelmora
