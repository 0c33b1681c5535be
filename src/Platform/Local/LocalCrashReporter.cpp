/*
 * Collects log lines and the player's id in memory, and turns them into a report on disk when an
 * error is recorded. Lines logged after an error appear in no report until the next error, and
 * everything collected is lost when the program ends without one.
 */
#include "Engine/Files.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Writes the last error and the log lines before it to "CrashReport.txt".
class LocalCrashReporter : public CrashReporter
{
public:
    explicit LocalCrashReporter(const QString &folder) : m_file(folder + QStringLiteral("/CrashReport.txt")) {}

    void log(const QString &line) override
    {
        constexpr qsizetype kept = 200;
        m_lines.append(line);
        // One removal per call is enough, since each call adds one line: the 201st pushes out the
        // first.
        if (m_lines.size() > kept)
            m_lines.removeFirst();
    }

    void recordError(const QString &message) override
    {
        if (m_writing) // writing the report failed, and that error was reported here, too
            return;
        // Set before notePersonalData(), so that an error in there can't start a second report
        // either. It has to be cleared at the end, or all later errors would be ignored.
        m_writing = true;
        notePersonalData(QStringLiteral("Crashes"), QStringLiteral("Error"), message);
        // The empty strings put a blank line before the log and a line break after it.
        const QStringList report{QStringLiteral("Player: ") + m_userId, QStringLiteral("Error: ") + message, QString(),
                                 m_lines.join(u'\n'), QString()};
        writeFile(m_file, report.join(u'\n').toUtf8());
        m_writing = false;
    }

    void setUserId(const QString &playerId) override
    {
        m_userId = playerId;
        notePersonalData(QStringLiteral("Crashes"), QStringLiteral("UserId"), playerId);
    }

private:
    QString m_file;
    QString m_userId;
    QStringList m_lines;
    bool m_writing = false;
};

} // namespace

std::unique_ptr<CrashReporter> makeCrashReporter(const QString &folder)
{
    return std::make_unique<LocalCrashReporter>(folder);
}

} // namespace Pelmora::Platform::Local
