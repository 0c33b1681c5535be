#pragma once

#include "Boot/SingleGame.h"
#include "Boot/StartProblem.h"
#include "Core/Core.h"
#include "Engine/Stage.h"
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
    QString link; // the link that opened the game
    bool verbose = false;
};

// Starts the game and owns everything that lives as long as it. The only class that knows every feature.
class Boot : public QObject
{
    Q_OBJECT

public:
    explicit Boot(const BootOptions &options);
    ~Boot() override;

    const StartProblem &problem() const { return m_problem; }
    // True if the game is already open: that one comes to the front instead.
    bool isLeftToOther() const { return m_single && m_single->place() == SingleGame::Place::LeftToOther; }

private:
    StartProblem takeFolder(const BootOptions &options);
    void open();
    void close();
    void restart(bool isWiped); // restarts the whole game in the same window
    Task<> leave();
    void comeToFront(const QString &link);

    struct Game; // the services, in the order in which they are created
    struct Step;

    Task<> start();
    Task<> openCloud();

    Task<> loadColours();
    Task<> loadSaves();
    void speak(const QString &savedLanguage);
    Task<> reachServices();
    Task<> startCloud();
    Task<> readFirstScreens();
    Task<> startServerClock();
    Task<> openWallet();
    Task<> switchFeedback();
    Task<> startNotifications();
    Task<> joinCloudSave();
    Task<> selectLanguage();
    Task<> openFirstScreen();
    bool followLink();
    Task<> playChallenge(QString mode);
    double timeForNetwork() const; // seconds that start-up may still wait for the network, for all requests together

    StartProblem m_problem;
    std::unique_ptr<SingleGame> m_single; // the lock on the data directory
    std::unique_ptr<Stage> m_stage;
    std::unique_ptr<Game> m_game;
    TaskHandle m_cloudOpening;
    double m_networkEnd = 0;
};

} // namespace Pelmora
