#pragma once

#include "Engine/Log.h"
#include "Modules/Base/VGSingleton.h"
#include "Modules/Tools/UI/Popup.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace Vantigo {

using namespace Engine;

// The lines of the game's log, for testers to read on the phone.
class VGDebugConsole : public QObject, public VGSingleton<VGDebugConsole>
{
    Q_OBJECT

public:
    ~VGDebugConsole() override;

    void Init();
    void AddMessage(const QString &richText);
    void Clear();
    QString Text() const { return m_lines.join(QStringLiteral("<br>")); }
    const QList<std::pair<Engine::LogLevel, QString>> &Log() const { return m_log; } // of this run, even after Clear()
    QString PlainText() const;

signals:
    void changed();

private:
    void handle(Engine::LogLevel level, const QString &message);

    QList<std::pair<Engine::LogLevel, QString>> m_log;
    QStringList m_lines;
    QString m_lastMessage; // repeats are left out
};

// Actions to test one module, shown as a page.
struct DebugElement
{
    QString moduleName;
    QList<std::pair<QString, std::function<void()>>> actions;
    QString panel; // a QML file of this folder, shown below the actions
};
QList<DebugElement> debugElements();

// Shows one of these pages at a time. Template "Testers/DebugOverlay".
class VGDebugConsoleBuilder : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString moduleName READ moduleName NOTIFY changed)
    Q_PROPERTY(QStringList actions READ actions NOTIFY changed)
    Q_PROPERTY(QString panel READ panel NOTIFY changed)
    Q_PROPERTY(QString log READ log NOTIFY logChanged)

public:
    QString moduleName() const;
    QStringList actions() const;
    QString panel() const { return m_pool.value(m_currentIndex).panel; }
    QString log() const { return VGDebugConsole::Instance().Text(); }

    Q_INVOKABLE void turn(int pages);
    Q_INVOKABLE void run(int action);
    Q_INVOKABLE void clearLog() { VGDebugConsole::Instance().Clear(); }

signals:
    void changed();
    void logChanged();

protected:
    void created() override;

private:
    QList<DebugElement> m_pool;
    qsizetype m_currentIndex = 0;
};

} // namespace Vantigo
