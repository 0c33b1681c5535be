/*
 * Collects the game's log for testers and builds the pages of actions next to it. A message goes
 * from showLogTo() to handle(), which keeps it as plain text in m_log and, unless it repeats the
 * one before, passes it as rich text to AddMessage(). Each change of the shown lines emits
 * changed(), which the builder forwards as logChanged() so that the template reads them again. The
 * pages come from debugElements() and are copied in created().
 */
#include "Testers/VGDebugConsole.h"

#include "Modules/Core/VantigoSDK.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Shell/CrashLog.h"
#include "Testers/VGApplovinMaxExample.h"
#include "Testers/VGDebugAnalyticsExample.h"
#include "Testers/VGDebugRemoteConfigExample.h"
#include "Testers/VGDebugTrackingAutorizationExample.h"

#include <QRegularExpression>

namespace Vantigo {

namespace {

// Text() joins all shown lines anew on each read, which the lower limit keeps short; m_log goes
// further back for PlainText().
constexpr qsizetype ShownLines = 500;
constexpr qsizetype KeptLines = 5'000;

void showRemoteValues()
{
    for (const auto &[key, value] : VGRemoteConfigManager::Instance().ValuesDictionary)
        logInfo(QStringLiteral("%1 = %2").arg(key, value.toString()));
    for (const VGABTest &test : VGRemoteConfig::CurrentABTests())
        logInfo(QStringLiteral("A/B test ") + test.Id);
}

QString onDarkGround(const QString &color)
{
    static const QHash<QString, QString> lighter{{"red", "#FF8A8A"}, {"green", "#7CE0A0"}, {"#FF0000", "#FF8A8A"}};
    return lighter.value(color, color);
}

} // namespace

// --- The lines ---

VGDebugConsole::~VGDebugConsole()
{
    // The function given in Init() captures this, so it must be removed before the object is gone.
    Pelmora::showLogTo({});
}

// The log may be written from any thread.
void VGDebugConsole::Init()
{
    // On this object's thread handle() runs at once; from another thread it is queued, so it never
    // runs on two threads. The message is copied because the reference wouldn't outlive the call.
    Pelmora::showLogTo([this](Engine::LogLevel level, const QString &message) {
        QMetaObject::invokeMethod(
            this, [=, this] { handle(level, message); }, Qt::AutoConnection);
    });
}

void VGDebugConsole::handle(Engine::LogLevel level, const QString &message)
{
    // From "<color=red>Lost</color>" come the plain text "Lost" and the color "red"; the closing
    // tag matches too, with an empty capture.
    static const QRegularExpression markup(QStringLiteral("</?color=?([^>]*)>"));
    const QString plain = QString(message).remove(markup).trimmed();
    m_log.append({level, plain});
    if (m_log.size() > KeptLines)
        m_log.removeFirst();
    // Comes after m_log has the line, so repeats are missing from the shown lines only. Just
    // neighbours count: A, A, B, A shows A, B, A.
    if (message == m_lastMessage)
        return;
    m_lastMessage = message;
    QString color = markup.match(message).captured(1);
    if (level != Engine::LogLevel::Info)
        color = level == Engine::LogLevel::Error ? QStringLiteral("red") : QStringLiteral("yellow");
    color = onDarkGround(color);
    // Escaping must come first, or the added line breaks would be escaped as well and shown as
    // text.
    const QString text = plain.toHtmlEscaped().replace(u'\n', QStringLiteral("<br>"));
    AddMessage(color.isEmpty() ? text : QStringLiteral("<font color=\"%1\">%2</font>").arg(color, text));
}

void VGDebugConsole::AddMessage(const QString &richText)
{
    m_lines.append(richText);
    if (m_lines.size() > ShownLines)
        m_lines.removeFirst();
    emit changed();
}

void VGDebugConsole::Clear()
{
    m_lines.clear();
    emit changed();
}

QString VGDebugConsole::PlainText() const
{
    QStringList lines;
    for (const auto &[level, line] : m_log)
        lines.append(line);
    return lines.join(u'\n');
}

// --- The pages ---

QList<DebugElement> debugElements()
{
    return {
        {QStringLiteral("Core"),
         {{QStringLiteral("Remove ads"), [] { VantigoSDK::RemoveAds(); }},
          {QStringLiteral("Restore ads"), [] { VantigoSDK::RestoreAds(); }}}},
        {QStringLiteral("Remote configuration"),
         {{QStringLiteral("Show all values"), showRemoteValues},
          {QStringLiteral("Diagnose"), VGDebugRemoteConfigExample::ShowDiagnostic}}},
        {QStringLiteral("Consent"),
         {{QStringLiteral("Ask about privacy"), VGDebugTrackingAutorizationExample::ShowGDPR},
          {QStringLiteral("Ask about tracking"), VGDebugTrackingAutorizationExample::ShowATT}}},
        {QStringLiteral("Analytics"),
         {{QStringLiteral("Level started"), VGDebugAnalyticsExample::ProgressionStart},
          {QStringLiteral("Level failed"), VGDebugAnalyticsExample::ProgressionFail},
          {QStringLiteral("Level completed"), VGDebugAnalyticsExample::ProgressionComplete},
          {QStringLiteral("Design event"), VGDebugAnalyticsExample::ProgressionDesign},
          {QStringLiteral("Design event with fields"), VGDebugAnalyticsExample::ProgressionDesignDictionary}},
         QStringLiteral("AnalyticsSwitch.qml")},
        {QStringLiteral("Ads"),
         {{QStringLiteral("Show an interstitial"), VGApplovinMaxExample::ShowInterstitial},
          {QStringLiteral("Show a rewarded ad"), VGApplovinMaxExample::ShowRewarded},
          {QStringLiteral("Show a banner"), VGApplovinMaxExample::ShowBanner},
          {QStringLiteral("Hide the banner"), VGApplovinMaxExample::HideBanner},
          {QStringLiteral("Mediation debugger"), VGApplovinMaxExample::ShowMediationDebugger},
          {QStringLiteral("Diagnose"), VGApplovinMaxExample::ShowDiagnostic}}},
    };
}

void VGDebugConsoleBuilder::created()
{
    m_pool = debugElements();
    // Called only so that the example exists: its constructor sets the defaults and listens for
    // values.
    VGDebugRemoteConfigExample::Instance();
    connect(&VGDebugConsole::Instance(), &VGDebugConsole::changed, this, &VGDebugConsoleBuilder::logChanged);
    emit changed();
}

QString VGDebugConsoleBuilder::moduleName() const
{
    return m_pool.value(m_currentIndex).moduleName;
}

QStringList VGDebugConsoleBuilder::actions() const
{
    QStringList names;
    for (const auto &[name, action] : m_pool.value(m_currentIndex).actions)
        names.append(name);
    return names;
}

void VGDebugConsoleBuilder::turn(int pages)
{
    // Without pages the remainder below would divide by zero.
    if (m_pool.isEmpty())
        return;
    // Adding the size keeps a step back from going negative: with five pages, (0 - 1 + 5) % 5 = 4
    // is the last one. This covers steps back of up to one full round.
    m_currentIndex = (m_currentIndex + pages + m_pool.size()) % m_pool.size();
    emit changed();
}

void VGDebugConsoleBuilder::run(int action)
{
    // A position outside the list gives an empty function, which isn't called.
    if (const auto chosen = m_pool.value(m_currentIndex).actions.value(action).second)
        chosen();
}

} // namespace Vantigo
