/*
 * Edits an Android manifest as plain text, so that formatting and comments outside the inserted
 * parts stay as they are. The constructor loads the text into m_text. Each Add method parses that
 * text into a fresh tree of elements, looks there for an equal entry, and passes the parent
 * element to append(), which inserts at the text position noted in the tree. A tree is therefore
 * outdated as soon as append() has succeeded, and read() has to be called again before the next
 * insertion. The file on disk changes only in Save().
 */
#include "BuildTools/AndroidManifestParser.h"

#include "Engine/Files.h"
#include "Engine/Log.h"

#include <QHash>
#include <QXmlStreamReader>

#include <algorithm>

namespace Vantigo {

using namespace Engine;

// An element of the manifest, and its end position in the text.
struct AndroidManifestParser::Element
{
    QString tag;
    QHash<QString, QString> attributes; // Android attributes only, without their prefix
    std::vector<Element> children;
    // Counts characters from the start of m_text to just behind the element's closing tag. It fits
    // only the text that was parsed, not a later one.
    qsizetype end = 0;

    // Looks at direct children only and returns the first match. Without an attribute name the tag
    // alone decides. The pointer leads into `children`, so it is valid only while this element
    // exists unchanged.
    const Element *find(const QString &childTag, const QString &attribute = {}, const QString &value = {}) const
    {
        const auto found = std::ranges::find_if(children, [&](const Element &child) {
            return child.tag == childTag && (attribute.isEmpty() || child.attributes.value(attribute) == value);
        });
        return found == children.end() ? nullptr : &*found;
    }
};

namespace {

const QString Name = QStringLiteral("name");
const QString Provider = QStringLiteral("androidx.core.content.FileProvider");

// A template because Element is a private type of the parser, which a free function can't name;
// read() supplies it as the argument.
template<typename Element>
Element readElement(QXmlStreamReader &reader)
{
    Element element{.tag = reader.qualifiedName().toString()};
    for (const QXmlStreamAttribute &attribute : reader.attributes()) {
        // Compares the namespace and not the prefix, so `android:name` is stored as `name` even if
        // a manifest binds the namespace to another prefix. Attributes without this namespace are
        // left out.
        if (attribute.namespaceUri() == u"http://schemas.android.com/apk/res/android")
            element.attributes.insert(attribute.name().toString(), attribute.value().toString());
    }
    // readNextStartElement() returns false at this element's own end tag. Each recursive call thus
    // consumes exactly one child, and the reader's offset afterwards is the end of this element.
    while (reader.readNextStartElement())
        element.children.push_back(readElement<Element>(reader));
    element.end = reader.characterOffset();
    return element;
}

bool isReadable(const QString &xml)
{
    QXmlStreamReader reader(xml);
    while (!reader.atEnd())
        reader.readNext();
    return !reader.hasError();
}

// The first line has no line break before it, so it gets its indent separately.
QString indented(const QString &xml, const QString &indent)
{
    return indent + QString(xml).replace(u'\n', u'\n' + indent);
}

} // namespace

const QStringList AndroidManifestParser::RequiredPermissions{
    "android.permission.INTERNET",
    "com.google.android.finsky.permission.BIND_GET_INSTALL_REFERRER_SERVICE",
    "com.google.android.gms.permission.AD_ID",
    "android.permission.ACCESS_NETWORK_STATE",
    "android.permission.ACCESS_WIFI_STATE",
    "com.adjust.preinstall.READ_PERMISSION"};

// The path is declared before m_text in the class and so is initialized first, which the reading
// of the file relies on. A file that can't be read gives an empty text, the same state as no
// manifest.
AndroidManifestParser::AndroidManifestParser(const QString &assetFolder)
    : appManifestPath(assetFolder + QStringLiteral("/Plugins/Android/AndroidManifest.xml")),
      m_text(QString::fromUtf8(readFile(appManifestPath).value_or(QByteArray())))
{
    // With the text cleared, isLoaded() is false, so the Add methods and Save() do nothing and the
    // broken file stays on disk as it was.
    if (!m_text.isEmpty() && !isReadable(m_text)) {
        logError(appManifestPath + QStringLiteral(" is no XML"));
        m_text.clear();
    }
}

bool AndroidManifestParser::isLoaded() const
{
    if (m_text.isEmpty())
        logWarning(QStringLiteral("No Android Manifest found at this location : ") + appManifestPath);
    return !m_text.isEmpty();
}

// Needs a text that isLoaded() has accepted. The result is a snapshot that doesn't follow later
// changes of m_text.
AndroidManifestParser::Element AndroidManifestParser::read() const
{
    QXmlStreamReader reader(m_text);
    reader.readNextStartElement();
    return readElement<Element>(reader);
}

// Adds the XML as the parent's last child, with matching indentation.
bool AndroidManifestParser::append(const Element &parent, const QString &xml)
{
    QString text = m_text;
    qsizetype end = parent.end;
    // Opens a self-closing element first. For `<queries/>` with end 10, the last 2 characters
    // become the 11 of `></queries>`, and end moves by 9 to 19, again just behind the element.
    if (QStringView(text).left(end).endsWith(u"/>")) { // the element has no children yet
        const QString closed = QStringLiteral("></%1>").arg(parent.tag);
        text.replace(end - 2, 2, closed);
        end += closed.size() - 2;
    }
    // Searching backwards from the element's end finds its own closing tag first, as those of its
    // children lie further ahead in the text.
    const qsizetype closingTag = text.lastIndexOf(QStringLiteral("</"), end - 1);
    // On the first line of the text the search gives -1, so the line starts at 0.
    const qsizetype line = text.lastIndexOf(u'\n', closingTag) + 1;
    QString indent;
    // Stops at the closing tag's `<` at the latest, so it can't run past the text.
    while (text[line + indent.size()].isSpace())
        indent += text[line + indent.size()];
    const QString child = indented(xml, indent + QStringLiteral("    ")) + u'\n';
    // If only spaces precede the closing tag, the child goes in as whole lines above it.
    // Otherwise, as in `<queries></queries>`, the line is split: the child gets lines of its own,
    // and the closing tag moves to a new line with the old indent.
    if (line + indent.size() == closingTag)
        text.insert(line, child);
    else
        text.insert(closingTag, u'\n' + child + indent);

    // The whole new text is parsed before it replaces m_text, so a failed insertion leaves the
    // manifest as it was. This also catches an `android:` prefix that the manifest doesn't
    // declare.
    if (!isReadable(text)) {
        logError(QStringLiteral("This does not fit into AndroidManifest.xml: ") + xml);
        return false;
    }
    m_text = text;
    return true;
}

bool AndroidManifestParser::AddPermission(const QString &permission)
{
    if (!isLoaded())
        return false;
    const Element manifest = read();
    // The search uses the plain name because the reader has already decoded entities; only the
    // inserted text needs escaping.
    if (manifest.find(QStringLiteral("uses-permission"), Name, permission) ||
        !append(manifest, QStringLiteral(R"(<uses-permission android:name="%1"/>)").arg(permission.toHtmlEscaped())))
        return false;
    logInfo(
        QStringLiteral("[AndroidManifest]: %1 permission successfully added to your app's AndroidManifest.xml file.")
            .arg(permission));
    return true;
}

// Every call parses the current text again, so a permission that is listed twice is added once.
// One that can't be added doesn't stop the rest.
void AndroidManifestParser::AddPermissions(const QStringList &permissions)
{
    for (const QString &permission : permissions)
        AddPermission(permission);
}

void AndroidManifestParser::AddQuery(const QString &package)
{
    if (!isLoaded())
        return;
    Element manifest = read();
    if (manifest.tag != u"manifest") {
        logError(QStringLiteral("Manifest node not found in AndroidManifest.xml."));
        return;
    }
    const QString queries = QStringLiteral("queries");
    if (!manifest.find(queries)) {
        append(manifest, QStringLiteral("<queries/>"));
        logInfo(QStringLiteral("Created <queries> block in AndroidManifest.xml."));
        // The old tree has no queries element, and its positions no longer fit the text.
        manifest = read();
    }
    if (manifest.find(queries)->find(QStringLiteral("package"), Name, package)) {
        logInfo(QStringLiteral("Package '%1' already exists in <queries>.").arg(package));
    } else if (append(*manifest.find(queries),
                      QStringLiteral(R"(<package android:name="%1"/>)").arg(package.toHtmlEscaped()))) {
        logInfo(QStringLiteral("Added package '%1' to <queries>.").arg(package));
        logInfo(QStringLiteral("AndroidManifest.xml successfully updated."));
    }
}

void AndroidManifestParser::AddFileProvider(const QString &resourceName)
{
    if (!isLoaded())
        return;
    const Element manifest = read();
    if (manifest.tag != u"manifest") {
        logError(QStringLiteral("Invalid AndroidManifest.xml structure."));
        return;
    }
    const Element *application = manifest.find(QStringLiteral("application"));
    if (!application) {
        logError(QStringLiteral("Application node not found in AndroidManifest.xml."));
        return;
    }
    // The class name alone decides: an existing FileProvider is kept even if it refers to another
    // resource.
    if (application->find(QStringLiteral("provider"), Name, Provider))
        return;
    // Gradle replaces ${applicationId} during the build, which keeps the authority different for
    // each app.
    const QString xml = QStringLiteral(R"(<provider
    android:name="%1"
    android:authorities="${applicationId}.provider"
    android:exported="false"
    android:grantUriPermissions="true">
    <meta-data
        android:name="android.support.FILE_PROVIDER_PATHS"
        android:resource="@xml/%2"/>
</provider>)");
    if (append(*application, xml.arg(Provider, resourceName.toHtmlEscaped())))
        logInfo(QStringLiteral("FileProvider added to AndroidManifest.xml."));
}

void AndroidManifestParser::AddDeeplinkScheme(const QString &scheme)
{
    if (!isLoaded())
        return;
    const QString filter = QStringLiteral("intent-filter");
    // Both entries must be in the same filter; an activity that has them in two separate filters
    // doesn't count.
    const auto opensTheApp = [&](const Element &part) {
        return part.tag == filter &&
               part.find(QStringLiteral("action"), Name, QStringLiteral("android.intent.action.MAIN")) &&
               part.find(QStringLiteral("category"), Name, QStringLiteral("android.intent.category.LAUNCHER"));
    };
    const auto takesTheScheme = [&](const Element &part) {
        return part.tag == filter && part.find(QStringLiteral("data"), QStringLiteral("scheme"), scheme);
    };
    const Element manifest = read();
    const Element *application = manifest.find(QStringLiteral("application"));
    // Without an application element the list is empty, so this case ends in the error below as
    // well. The copies keep their end positions, so append() can use them.
    const std::vector<Element> activities = application ? application->children : std::vector<Element>();
    const auto main = std::ranges::find_if(activities, [&](const Element &part) {
        return part.tag == u"activity" && std::ranges::any_of(part.children, opensTheApp);
    });
    if (main == activities.end()) {
        logError(QStringLiteral("Main activity not found in AndroidManifest.xml"));
        return;
    }
    // Only the main activity is searched. The same scheme in another activity doesn't prevent the
    // insertion.
    if (std::ranges::any_of(main->children, takesTheScheme))
        return;
    const QString xml = QStringLiteral(R"(<intent-filter>
    <action android:name="android.intent.action.VIEW"/>
    <category android:name="android.intent.category.DEFAULT"/>
    <category android:name="android.intent.category.BROWSABLE"/>
    <data android:scheme="%1"/>
</intent-filter>)");
    if (append(*main, xml.arg(scheme.toHtmlEscaped())))
        logInfo(QStringLiteral("Successfully added deeplink scheme '%1' to AndroidManifest.xml").arg(scheme));
}

// The check keeps an empty text from being written over a manifest that couldn't be parsed.
bool AndroidManifestParser::Save() const
{
    return isLoaded() && writeFile(appManifestPath, m_text.toUtf8());
}

} // namespace Vantigo
