/*
 * Answers the bridge's calls from two JSON files in the data directory, one for the companion
 * app's variables and one for secrets. Reading loads a whole map, and writing loads it, edits it
 * and saves it again, so this class holds no state of its own. Variables can be changed only while
 * the companion app's file exists, whereas setSecret doesn't check for a file first. All callers
 * of androidBridge() share one object.
 */
#include "Platform/AndroidBridge.h"

#include "Engine/Log.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalState.h"

#include <QClipboard>
#include <QFile>
#include <QGuiApplication>

namespace Pelmora::Platform {

namespace {

using Values = OrderedMap<QString, QString>;

// The companion app counts as installed if the file "Services/CompanionApp.json" exists in the data directory. The file
// contains the app's variables: {"is_qa_mode_active": "1"} opens the testers' console at the next start.
class LocalAndroidBridge : public AndroidBridge
{
public:
    bool isAppInstalled(const QString &appId) const override
    {
        return appId == u"com.vantigo.qa" && readFile(companionApp());
    }
    void shareTextFile(const QString &path) override
    {
        // A file that can't be read gives an empty text, which still replaces the clipboard and is
        // still announced by textCopied.
        const QString text = QString::fromUtf8(readFile(path).value_or(QByteArray()));
        QGuiApplication::clipboard()->setText(text);
        emit Local::Screen::instance().textCopied(text);
    }

    std::optional<QString> sharedVariable(const QString &key) const override
    {
        const Values values = Local::loadState<Values>(companionApp());
        const auto found = values.find(key);
        // A missing key gives nullopt, so the caller can tell it from a variable that is set to an
        // empty text.
        return found == values.end() ? std::nullopt : std::optional(found->second);
    }
    bool setSharedVariable(const QString &key, const QString &value) override
    {
        return change([&](Values &values) { values.insert(key, value); });
    }
    bool deleteSharedVariable(const QString &key) override
    {
        return change([&](Values &values) { values.remove(key); });
    }
    bool clearSharedVariables() override
    {
        return change([](Values &values) { values = {}; });
    }
    QString allSharedVariables() const override
    {
        QStringList lines;
        for (const auto &[key, value] : Local::loadState<Values>(companionApp()))
            lines.append(key + u'=' + value);
        return lines.join(u'\n');
    }

    QString secret(const QString &key) const override { return Local::loadState<Values>(secrets()).value(key); }
    void setSecret(const QString &key, const QString &value) override
    {
        Values values = Local::loadState<Values>(secrets());
        values.insert(key, value);
        Local::saveState(secrets(), values);
        // Done after the save because the file has to exist by then, and repeated each time so
        // that the permissions don't depend on how the file was written.
        QFile::setPermissions(secrets(), QFile::ReadOwner | QFile::WriteOwner);
    }

private:
    static QString companionApp() { return dataDirectory() + QStringLiteral("/Services/CompanionApp.json"); }
    static QString secrets() { return dataDirectory() + QStringLiteral("/Services/Secrets.json"); }
    // Without the file nothing is edited or saved, since creating it here would make
    // isAppInstalled true. False can also mean that the save failed.
    static bool change(const std::function<void(Values &)> &edit)
    {
        if (!readFile(companionApp()))
            return false;
        Values values = Local::loadState<Values>(companionApp());
        edit(values);
        return bool(Local::saveState(companionApp(), values));
    }
};

} // namespace

AndroidBridge &androidBridge()
{
    static LocalAndroidBridge bridge;
    return bridge;
}

} // namespace Pelmora::Platform
