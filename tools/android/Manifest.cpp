// Adds what the service modules need to the Android manifest of a project:
//
//     tools/build.sh check AndroidManifest
//     build/check/bin/AndroidManifest <folder that contains Plugins/Android/AndroidManifest.xml>

#include "BuildTools/AndroidManifestParser.h"
#include "Engine/Log.h"

#include <QCoreApplication>

#include <cstdio>

int main(int argc, char **argv)
{
    const QCoreApplication application(argc, argv);
    if (argc != 2) {
        std::fputs("Usage: AndroidManifest <the folder that holds Plugins/Android/AndroidManifest.xml>\n", stderr);
        return 2;
    }
    Engine::setLogVerbose(true);
    Vantigo::AndroidManifestParser manifest(QCoreApplication::arguments().at(1));
    manifest.AddAllPermissions();
    manifest.AddQuery(QStringLiteral("com.vantigo.qa"));    // the testers' companion app
    manifest.AddFileProvider(QStringLiteral("file_paths")); // lets testers share the log
    manifest.AddDeeplinkScheme(QStringLiteral("vgsdk"));
    return manifest.Save() ? 0 : 1;
}
