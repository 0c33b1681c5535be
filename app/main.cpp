#include "Boot/Boot.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QResource>
#include <QStandardPaths>

#include <cstdio>

namespace {

constexpr int BadUse = 2;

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

QSize windowSize(const QString &text)
{
    const QStringList sides = text.split(u'x');
    const QSize size = sides.size() == 2 ? QSize(sides[0].toInt(), sides[1].toInt()) : QSize();
    return size.width() >= 200 && size.height() >= 300 ? size : QSize();
}

} // namespace

int main(int argc, char *argv[])
{
    QCoreApplication::setApplicationName(QStringLiteral("tessaly"));
    QCoreApplication::setApplicationVersion(QStringLiteral("1.0.0"));

    QCommandLineParser parser;
    const QCommandLineOption dataFolder("data-dir", "Keep all that the game saves in DIR.", "DIR",
                                        QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
    const QCommandLineOption size("size", "Open a window of WIDTHxHEIGHT.", "WIDTHxHEIGHT", "540x1080");
    const QCommandLineOption verbose("verbose", "Write the game's log to the terminal.");
    const QCommandLineOption help("help", "Show this text.");
    parser.addOptions({dataFolder, size, verbose, help});
    parser.addPositionalArgument("link", "A challenge to open.", "[link]");

    QStringList arguments;
    for (int i = 0; i < argc; ++i)
        arguments << QString::fromLocal8Bit(argv[i]);
    if (!parser.parse(arguments))
        return refuse(parser.errorText() + " Try --help.");
    if (parser.isSet(help)) {
        std::fputs(qPrintable(parser.helpText().replace("<executable_name>", "./play")), stdout);
        return 0;
    }
    if (!windowSize(parser.value(size)).isValid())
        return refuse("--size takes two numbers such as 540x1080, at least 200x300.");
    if (!hasDisplay())
        return refuse("there is no display to open the game on (neither DISPLAY nor WAYLAND_DISPLAY is set).");

    QGuiApplication application(argc, argv);
    if (!QResource::registerResource(QCoreApplication::applicationDirPath() + "/assets.rcc"))
        return refuse("the file assets.rcc is missing beside the program.");

    Pelmora::Boot boot({.dataDirectory = parser.value(dataFolder),
                        .windowSize = windowSize(parser.value(size)),
                        .link = parser.positionalArguments().value(0),
                        .verbose = parser.isSet(verbose)});
    if (!boot.isReady())
        return refuse("the data folder " + parser.value(dataFolder) + " cannot be written.");
    return application.exec();
}
