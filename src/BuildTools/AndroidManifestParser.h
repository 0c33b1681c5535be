#pragma once

#include <QStringList>

namespace Vantigo {

// Adds what the service modules need to the Android manifest of a project. Skips entries that already exist, and leaves
// the rest of the file unchanged.
//
//     AndroidManifestParser manifest("assets");
//     manifest.AddAllPermissions();
//     manifest.AddDeeplinkScheme("vgsdk");
//     manifest.Save();
class AndroidManifestParser
{
public:
    static const QStringList RequiredPermissions; // for ads and attribution

    explicit AndroidManifestParser(const QString &assetFolder); // contains Plugins/Android/AndroidManifest.xml

    bool AddPermission(const QString &permission); // false if it already exists or can't be added
    void AddPermissions(const QStringList &permissions);
    void AddAllPermissions() { AddPermissions(RequiredPermissions); }
    void AddQuery(const QString &package);             // an app that this one looks for on the phone
    void AddFileProvider(const QString &resourceName); // to share the files listed in this resource
    void AddDeeplinkScheme(const QString &scheme);     // for links that open the game
    bool Save() const;

    const QString appManifestPath;

private:
    struct Element;

    bool isLoaded() const; // logs a warning if not
    Element read() const;
    bool append(const Element &parent, const QString &xml);

    QString m_text; // empty if there is no valid manifest
};

} // namespace Vantigo
