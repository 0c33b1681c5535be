#pragma once

#include <QStringList>

namespace Vantigo {

// Adds to the Android manifest of a project what the service modules need there. Each thing is added once, however
// often it is asked for, and the rest of the file stays as its author wrote it.
//
//     AndroidManifestParser manifest("assets");
//     manifest.AddAllPermissions();
//     manifest.AddDeeplinkScheme("vgsdk");
//     manifest.Save();
class AndroidManifestParser
{
public:
    static const QStringList RequiredPermissions; // of ads and attribution

    explicit AndroidManifestParser(const QString &assetFolder); // which holds Plugins/Android/AndroidManifest.xml

    bool AddPermission(const QString &permission); // whether it is new
    void AddPermissions(const QStringList &permissions);
    void AddAllPermissions() { AddPermissions(RequiredPermissions); }
    void AddQuery(const QString &package);             // an app that this one looks for on the phone
    void AddFileProvider(const QString &resourceName); // shares the files that this resource lists
    void AddDeeplinkScheme(const QString &scheme);     // links that open the game
    bool Save() const;

    const QString appManifestPath;

private:
    struct Element;

    bool isLoaded() const; // else it says so in the log
    Element read() const;
    bool append(const Element &parent, const QString &xml);

    QString m_text; // empty when there is no manifest
};

} // namespace Vantigo
