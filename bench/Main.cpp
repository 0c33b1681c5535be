/*
 * Runs the benchmarks without a screen, with software rendering and a temporary folder for saves;
 * both environment variables must be set before the application object is created, which reads
 * them.
 */
#include "Engine/Files.h"

#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QResource>
#include <QTemporaryDir>

int main(int argc, char *argv[])
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    benchmark::Initialize(&argc, argv);
    QGuiApplication application(argc, argv);
    QResource::registerResource(QCoreApplication::applicationDirPath() + QStringLiteral("/assets.rcc"));
    QTemporaryDir data;
    Engine::setDataDirectory(data.path());
    benchmark::RunSpecifiedBenchmarks();
}
