/*
 * Gives QML the debug console's log as filtered rows. New log entries, changed filters and the
 * window becoming visible all end in the one signal changed, which makes QML read the rows again.
 */
#include "Testers/VGLogWindow.h"

#include "Engine/Files.h"
#include "Modules/Tools/VGNativeShare.h"
#include "Testers/VGDebugConsole.h"

namespace Vantigo {

void VGLogWindow::created()
{
    connect(&VGDebugConsole::Instance(), &VGDebugConsole::changed, this, [this] {
        if (isActiveInHierarchy())
            emit changed();
    });
}

QVariantList VGLogWindow::lines() const
{
    QVariantList found;
    // A hidden window does no filtering; enabled() emits changed to fill it.
    if (!isActiveInHierarchy())
        return found;
    for (const auto &[level, text] : VGDebugConsole::Instance().Log()) {
        if ((!m_onlyProblems || level != Engine::LogLevel::Info) && text.contains(m_search, Qt::CaseInsensitive))
            found.append(QVariantMap{{"text", text}, {"level", int(level)}});
    }
    return found;
}

QString VGLogWindow::SharedLogFilePath()
{
    return dataDirectory() + QStringLiteral("/vg_logs.txt");
}

// The filters do not affect the file.
bool VGLogWindow::share()
{
    if (!writeFile(SharedLogFilePath(), VGDebugConsole::Instance().PlainText().toUtf8()))
        return false;
    VGNativeShare::ShareTextFile(SharedLogFilePath());
    return true;
}

} // namespace Vantigo
