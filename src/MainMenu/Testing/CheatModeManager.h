#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"

#include <QList>
#include <QObject>
#include <QString>

#include <functional>

namespace Pelmora {

// What testers can do at a tap. There is one only in builds for testers; features add their entries at start-up:
//
//     if (CheatModeManager *cheats = CheatModeManager::Instance())
//         cheats->Add("Full energy", [] { ... });
class CheatModeManager : public QObject, public Service<CheatModeManager>
{
    Q_OBJECT

public:
    CheatModeManager();
    ~CheatModeManager() override;

    struct Entry
    {
        QString name;
        std::function<void()> run;
        bool *state = nullptr; // a switch has one
    };
    void Add(const QString &name, std::function<void()> run);
    void AddSwitch(const QString &name, bool &state, std::function<void()> switchedOn = {});
    const QList<Entry> &entries() const { return m_entries; }
    void Run(int entry);

    // Where there is a panel, these decide whether the event games are open and whether the wheel turns.
    bool ActivateRouletteBool = false;
    bool ActivateTrellune = false;
    bool ActivateSeltrane = false;

signals:
    void changed();

private:
    QList<Entry> m_entries;
};

} // namespace Pelmora
