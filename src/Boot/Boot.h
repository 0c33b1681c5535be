#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QObject>
#include <QSize>
#include <QString>

#include <memory>

namespace Pelmora {

struct BootOptions
{
    QString dataDirectory;
    QSize windowSize;
    QString link; // that opened the game
    bool verbose = false;
};

// Starts the game and owns what lives as long as it does. The only place that knows every feature.
class Boot : public QObject
{
    Q_OBJECT

public:
    explicit Boot(const BootOptions &options);
    ~Boot() override;

    bool isReady() const { return m_game != nullptr; } // false: the data directory cannot be written

private:
    struct Game; // the services, in the order in which they are made
    struct Step;

    Task<> start();

    Task<> loadColours();
    Task<> loadSaves();
    Task<> reachServices();
    Task<> startCloud();
    Task<> startServerClock();
    Task<> openWallet();
    Task<> switchFeedback();
    Task<> startNotifications();
    Task<> joinCloudSave();
    Task<> selectLanguage();
    Task<> openFirstScreen();
    bool followLink();
    double timeForNetwork() const; // seconds for which start-up may still wait, all its requests together

    std::unique_ptr<Game> m_game;
    QString m_link;
    double m_networkEnd = 0;
};

} // namespace Pelmora
