#include "Testers/VGDebugConsole.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Shell/CrashLog.h"

#include <QRegularExpression>

namespace Vantigo {

namespace {

constexpr qsizetype Kept = 500;

void changeAnalyticsConsent()
{
    VGGDPRStatus status = VGUserConsent::GdprStatus();
    status.AnalyticsAccepted = !status.AnalyticsAccepted;
    logInfo(QStringLiteral("Analytics consent changed to : ") +
            (status.AnalyticsAccepted ? QStringLiteral("True") : QStringLiteral("False")));
    VGGDPRManager::Instance().UpdateConsent(status);
}

void showRemoteValues()
{
    for (const auto &[key, value] : VGRemoteConfigManager::Instance().ValuesDictionary)
        logInfo(QStringLiteral("%1 = %2").arg(key, value.toString()));
    for (const VGABTest &test : VGRemoteConfig::CurrentABTests())
        logInfo(QStringLiteral("A/B test ") + test.Id);
}

} // namespace

// --- The lines ---

VGDebugConsole::~VGDebugConsole()
{
    Pelmora::showLogTo({});
}

// The log may be written on any thread.
void VGDebugConsole::Init()
{
    Pelmora::showLogTo([this](Engine::LogLevel level, const QString &message) {
        QMetaObject::invokeMethod(
            this, [=, this] { handle(level, message); }, Qt::AutoConnection);
    });
}

void VGDebugConsole::handle(Engine::LogLevel level, const QString &message)
{
    if (message == m_lastMessage)
        return;
    m_lastMessage = message;
    const QString text = message.toHtmlEscaped();
    if (level == Engine::LogLevel::Info)
        AddMessage(text);
    else
        AddMessage(QStringLiteral("<font color=\"%1\">%2</font>")
                       .arg(level == Engine::LogLevel::Error ? QStringLiteral("red") : QStringLiteral("yellow"), text));
}

void VGDebugConsole::AddMessage(const QString &richText)
{
    m_lines.append(richText);
    if (m_lines.size() > Kept)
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
    static const QRegularExpression markup(QStringLiteral("<[^>]*>"));
    QString text = m_lines.join(u'\n').remove(markup);
    return text.replace(QStringLiteral("&lt;"), QStringLiteral("<"))
        .replace(QStringLiteral("&gt;"), QStringLiteral(">"))
        .replace(QStringLiteral("&quot;"), QStringLiteral("\""))
        .replace(QStringLiteral("&amp;"), QStringLiteral("&"));
}

// --- The pages ---

QList<DebugElement> debugElements()
{
    const auto progress = [](LevelStatus status) {
        return [status] { VGAnalytics::NewProgressionEvent(status, QStringLiteral("TestLevel")); };
    };
    return {
        {QStringLiteral("Core"),
         {{QStringLiteral("Remove ads"), [] { VantigoSDK::RemoveAds(); }},
          {QStringLiteral("Restore ads"), [] { VantigoSDK::RestoreAds(); }}}},
        {QStringLiteral("Remote configuration"), {{QStringLiteral("Show all values"), showRemoteValues}}},
        {QStringLiteral("Consent"),
         {{QStringLiteral("Ask about privacy"), [] { VGUserConsent::ShowGDPR(); }},
          {QStringLiteral("Ask about tracking"), [] { VGUserConsent::ShowATT(); }},
          {QStringLiteral("Switch analytics consent"), changeAnalyticsConsent}}},
        {QStringLiteral("Analytics"),
         {{QStringLiteral("Level started"), progress(LevelStatus::Start)},
          {QStringLiteral("Level failed"), progress(LevelStatus::Fail)},
          {QStringLiteral("Level completed"), progress(LevelStatus::Complete)},
          {QStringLiteral("Design event"), [] { VGAnalytics::NewDesignEvent(QStringLiteral("this is an event")); }},
          {QStringLiteral("Design event with fields"),
           [] {
               VGAnalytics::NewDesignEvent(
                   QStringLiteral("DictionnaryEvent"),
                   CustomFields{{QStringLiteral("A key"), QStringLiteral("A Value")},
                                {QStringLiteral("An other key"), QStringLiteral("An other Value")}});
           }}}},
    };
}

void VGDebugConsoleBuilder::created()
{
    m_pool = debugElements();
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
    if (m_pool.isEmpty())
        return;
    m_currentIndex = (m_currentIndex + pages + m_pool.size()) % m_pool.size();
    emit changed();
}

void VGDebugConsoleBuilder::run(int action)
{
    if (const auto chosen = m_pool.value(m_currentIndex).actions.value(action).second)
        chosen();
}

} // namespace Vantigo
