// Writes the saves of a player with years of progress to an empty folder, for measuring or exploring the game:
//
//     tools/build.sh check YearsOfPlay
//     build/check/bin/YearsOfPlay /tmp/veteran German && ./play --data-dir /tmp/veteran
#include "Engine/Files.h"
#include "YearsOfPlay.h"

#include <QCoreApplication>
#include <QDir>
#include <QResource>

#include <iostream>

int main(int argc, char *argv[])
{
    constexpr int Years = 3;
    QCoreApplication application(argc, argv);
    const QString folder = application.arguments().value(1);
    if (folder.isEmpty() || QDir(folder).exists(QStringLiteral("Pelmora"))) {
        std::cerr << "Usage: YearsOfPlay FOLDER [LANGUAGE], a folder without saves\n";
        return 2;
    }
    QResource::registerResource(QCoreApplication::applicationDirPath() + QStringLiteral("/assets.rcc"));
    if (!Engine::setDataDirectory(folder)) {
        std::cerr << "The folder cannot be written\n";
        return 1;
    }
    Pelmora::writeYearsOfPlay(Years, application.arguments().value(2, QStringLiteral("English")));
}
