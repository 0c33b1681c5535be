/*
 * Offers the game the functions of a phone on a desktop. Facts about the device come from Qt and
 * from system files, while web pages, store pages and reviews become signals of the shared Screen,
 * which also reports links and closed pages back. Being online depends on network() and not on the
 * real connection, so a test that goes offline is noticed here as well.
 */
#include "Engine/Log.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/Makers.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QFile>
#include <QGuiApplication>
#include <QScreen>
#include <QSysInfo>
#include <QThread>
#include <QUrl>
#include <QWindow>

namespace Pelmora::Platform::Local {

namespace {

// Returns the first number after `name` in a system file such as /proc/meminfo, or 0 if the name is missing.
int systemValue(const QString &table, const QByteArray &name)
{
    QFile file(table);
    // Systems without these files, such as Windows, get 0 as well.
    if (!file.open(QIODevice::ReadOnly))
        return 0;
    const QByteArray text = file.readAll();
    const qsizetype at = text.indexOf(name);
    if (at < 0)
        return 0;
    // Takes the rest of the line after the colon and keeps its first word: "MemTotal:   16384000
    // kB" gives 16384000. A fraction is cut off, so "cpu MHz : 2400.5" gives 2400.
    const qsizetype from = text.indexOf(':', at) + 1;
    return int(text.mid(from, text.indexOf('\n', from) - from).trimmed().split(' ').first().toDouble());
}

class LocalPhone : public Phone
{
public:
    LocalPhone()
    {
        // Passes the Screen's signals on as the phone's own. With `this` as the receiver, Qt ends
        // the connections when the phone is destroyed.
        connect(&Screen::instance(), &Screen::linkOpened, this, &Phone::linkReceived);
        connect(&Screen::instance(), &Screen::webPageClosed, this, &Phone::webViewHidden);
    }

    bool isOnline() const override { return !network().offline; }
    QString appVersion() const override { return QCoreApplication::applicationVersion(); }
    QString appId() const override { return QStringLiteral("com.pelmora.tessaly"); }
    DeviceFacts device() const override
    {
        DeviceFacts facts;
        facts.model = QSysInfo::currentCpuArchitecture();
        facts.type = QStringLiteral("Desktop");
        facts.name = QSysInfo::machineHostName();
        facts.system = QSysInfo::prettyProductName();
        // The file counts in kB, so 16384000 becomes 16000 MB.
        facts.memory = systemValue(QStringLiteral("/proc/meminfo"), "MemTotal") / 1024;
        facts.processors = QThread::idealThreadCount();
        facts.processorFrequency = systemValue(QStringLiteral("/proc/cpuinfo"), "cpu MHz");
        // Without a screen, these facts keep their defaults. Qt measures in device-independent
        // pixels: a width of 1280 at a ratio of 1.5 means 1920 real ones.
        if (const QScreen *screen = QGuiApplication::primaryScreen()) {
            facts.screenWidth = int(screen->size().width() * screen->devicePixelRatio());
            facts.screenHeight = int(screen->size().height() * screen->devicePixelRatio());
            facts.dotsPerInch = float(screen->physicalDotsPerInch() * screen->devicePixelRatio());
        }
        return facts;
    }

    void share(const QString &text) override
    {
        // Takes the place of a share dialog, and replaces what the player had copied before.
        QGuiApplication::clipboard()->setText(text);
        emit Screen::instance().textCopied(text);
    }
    void requestReview() override { emit Screen::instance().reviewRequested(); }
    void playHaptic(const QString &) override {} // a desktop has no vibration
    void openUrl(const QString &url) override
    {
        if (!QDesktopServices::openUrl(QUrl(url)))
            logWarning(QStringLiteral("Nothing opens %1").arg(url));
    }
    void openWebView(const QString &url) override { emit Screen::instance().webPageOpened(url); }
    void openStorePage(const QString &appId) override { emit Screen::instance().storeOpened(appId); }
    void quit() override // as if the player had closed the window: the game uploads the progress before it ends
    {
        // A window can refuse to close, so callers can't rely on the program ending.
        for (QWindow *window : QGuiApplication::topLevelWindows())
            window->close();
    }
    QString takeIncomingLink() override { return Screen::instance().takeLink(); }
    QString incomingLink() const override { return Screen::instance().link(); }
};

} // namespace

std::unique_ptr<Phone> makePhone()
{
    return std::make_unique<LocalPhone>();
}

} // namespace Pelmora::Platform::Local
