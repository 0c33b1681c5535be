#include "Boot/Boot.h"
#include "Engine/Stage.h"
#ifdef TESTERS_PANEL
#include "Testers/Start.h"
#endif

#include <QCommandLineParser>
#include <QFile>
#include <QGuiApplication>
#include <QIcon>
#include <QQuickWindow>
#include <QResource>
#include <QScreen>
#include <QStandardPaths>

#include <cstdio>
#include <cstdlib>

#include <unistd.h>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#endif

namespace {

constexpr int BadUse = 2;
constexpr QSize Smallest(200, 300), Largest(4000, 8000);

int refuse(const QString &reason)
{
    std::fprintf(stderr, "tessaly: %s\n", qPrintable(reason));
    return BadUse;
}

bool hasDisplay()
{
    return qEnvironmentVariableIsSet("QT_QPA_PLATFORM") || !qEnvironmentVariableIsEmpty("DISPLAY") ||
           !qEnvironmentVariableIsEmpty("WAYLAND_DISPLAY");
}

// Installed while the application opens its display. Without it, Qt would print a page of text and abort.
void refuseWithoutDisplay(QtMsgType type, const QMessageLogContext &, const QString &)
{
    if (type == QtFatalMsg)
        std::_Exit(refuse("the display does not answer (see DISPLAY and WAYLAND_DISPLAY)."));
}

QSize windowSize(const QString &text)
{
    const QStringList sides = text.split(u'x');
    const QSize size = sides.size() == 2 ? QSize(sides[0].toInt(), sides[1].toInt()) : QSize();
    return size.expandedTo(Smallest) == size && size.boundedTo(Largest) == size ? size : QSize();
}

QSize sizeForScreen()
{
    constexpr double ShareForFrame = 0.08; // room for the window's title and borders
    const QSizeF free = QGuiApplication::primaryScreen()->availableSize() * (1 - ShareForFrame);
    return QSizeF(540, 1080).scaled(free.boundedTo({540, 1080}), Qt::KeepAspectRatio).toSize().expandedTo(Smallest);
}

// Restarts the game with software rendering if OpenGL doesn't work: Qt can choose its renderer only once per process.
int drawInSoftware(char *argv[])
{
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND")) {
        qputenv("QT_QUICK_BACKEND", "software");
        execv("/proc/self/exe", argv);
    }
    return refuse("it can't draw on this display.");
}

// Allocates the memory for start-up at once, in large pages. With small pages, a fifth of the time to the menu was
// spent on it.
void growHeap()
{
#ifdef __GLIBC__
    constexpr int Size = 64 << 20; // only the part that is used takes up memory
    constexpr quintptr LargePage = 2 << 20;
    constexpr int MostBlocks = 16; // enough to make the heap grow
    const auto end = [] { return quintptr(sbrk(0)); };
    const quintptr first = (end() + LargePage - 1) / LargePage * LargePage;
    mallopt(M_TOP_PAD, Size);
    mallopt(M_MMAP_THRESHOLD, Size / 2); // the value that glibc would reach by itself
    for (std::vector<QByteArray> blocks; end() <= first && blocks.size() < MostBlocks;)
        blocks.emplace_back(64 << 10, Qt::Uninitialized);
    if (end() > first)
        madvise(reinterpret_cast<void *>(first), end() - first, MADV_HUGEPAGE);
#endif
}

int play(int argc, char *argv[])
{
    QCoreApplication::setApplicationName(QStringLiteral("tessaly"));
    QCoreApplication::setApplicationVersion(QStringLiteral("1.0.0"));

    QCommandLineParser parser; // help.txt describes each of these
    const QCommandLineOption dataFolder("data-dir", {}, "DIR",
                                        QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
    const QCommandLineOption size("size", {}, "WIDTHxHEIGHT");
    const QCommandLineOption verbose("verbose");
    const QCommandLineOption fromDesktop("from-desktop");
    const QCommandLineOption help("help");
    parser.addOptions({dataFolder, size, verbose, fromDesktop, help});

    QStringList arguments;
    for (int i = 0; i < argc; ++i)
        arguments << QString::fromLocal8Bit(argv[i]);
    if (!parser.parse(arguments))
        return refuse(parser.errorText() + " Try --help.");
    if (parser.isSet(help)) {
        QFile text(":/help.txt");
        text.open(QIODevice::ReadOnly);
        std::fputs(text.readAll().constData(), stdout);
        return 0;
    }
    const QSize asked = windowSize(parser.value(size));
    if (parser.isSet(size) && !asked.isValid())
        return refuse("--size takes two numbers such as 540x1080, from 200x300 to 4000x8000.");
    if (!hasDisplay())
        return refuse("there is no display to open the game on (neither DISPLAY nor WAYLAND_DISPLAY is set).");

    const QtMessageHandler usual = qInstallMessageHandler(refuseWithoutDisplay);
    QGuiApplication application(argc, argv);
    qInstallMessageHandler(usual);
    // The name and icon that the desktop shows for the window and in its list of programs.
    QGuiApplication::setApplicationDisplayName(QStringLiteral("Tessaly"));
    QGuiApplication::setDesktopFileName(QStringLiteral("tessaly"));
    QGuiApplication::setWindowIcon(QIcon(QStringLiteral(":/tessaly.svg")));
    if (!QResource::registerResource(QCoreApplication::applicationDirPath() + "/assets.rcc"))
        return refuse("the file assets.rcc is missing next to the program.");

#ifdef TESTERS_PANEL
    Vantigo::addTestersPanel();
#endif
    const QSize windowSize = asked.isValid() ? asked : sizeForScreen();
    auto game = std::make_unique<Pelmora::Boot>(Pelmora::BootOptions{.dataDirectory = parser.value(dataFolder),
                                                                     .windowSize = windowSize,
                                                                     .link = parser.positionalArguments().value(0),
                                                                     .verbose = parser.isSet(verbose)});
    constexpr int WithoutOpenGl = 100;
    const auto showUntilClosed = [&](QQuickWindow *window) {
        QObject::connect(window, &QQuickWindow::sceneGraphError, &application,
                         [] { QCoreApplication::exit(WithoutOpenGl); });
        return application.exec();
    };
    if (const Pelmora::StartProblem problem = game->problem(); !problem.reason.isEmpty()) {
        game.reset(); // releases the data folder
        if (parser.isSet(fromDesktop)) {
            const auto stage = showProblem(problem, windowSize);
            if (showUntilClosed(stage->window()) == WithoutOpenGl)
                return drawInSoftware(argv);
        }
        return refuse(problem.reason);
    }
    if (game->isLeftToOther())
        return 0;

    const int result = showUntilClosed(Engine::Stage::instance().window());
    game.reset();
    return result == WithoutOpenGl ? drawInSoftware(argv) : result;
}

} // namespace

int main(int argc, char *argv[])
{
    growHeap();
    const int result = play(argc, argv);
    std::fflush(nullptr);
    std::_Exit(result); // without cleaning up: the sound library would wait for a server that doesn't answer
}
