#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Core/Popups/SimplePopup.h"
#include "Levels/NormalModeConfigManager.h"

namespace Pelmora {

// The way to the next level that brings something, with a ball for each level until then.
struct NextEvent
{
    int levels = 0; // still to win; 0: nothing more to come
    QString goal;   // text that tells how many, and to what
    QList<LevelBarController::Ball> balls;
    int current = 0; // among the balls, from 1; 0: none
};
NextEvent nextEvent(const NormalModeConfigManager &levels, int absoluteLevel, bool isWon);

// Shown before the first guess of a level: the world, its picture with the collected pieces, and what comes next.
// Template "Levels/ProgressionPopup".
class NormalModeProgressionPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *levelBar MEMBER m_levelBar)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY filled)
    Q_PROPERTY(QString description MEMBER m_description NOTIFY filled)
    Q_PROPERTY(QString world MEMBER m_world NOTIFY filled) // id of the picture
    Q_PROPERTY(int columns MEMBER m_columns NOTIFY filled) // of the pieces
    Q_PROPERTY(int rows MEMBER m_rows NOTIFY filled)
    Q_PROPERTY(int collected MEMBER m_collected NOTIFY filled)
    Q_PROPERTY(QString goal MEMBER m_goal NOTIFY filled)
    Q_PROPERTY(QString levelText MEMBER m_levelText NOTIFY filled)

public:
    using SimplePopup::SimplePopup;

    void Setup(const NormalModeConfigManager &levels, int absoluteLevel);

signals:
    void filled();

private:
    LevelBarController *m_levelBar = nullptr;
    QString m_title;
    QString m_description;
    QString m_world;
    int m_columns = 1;
    int m_rows = 1;
    int m_collected = 1;
    QString m_goal;
    QString m_levelText;
};

} // namespace Pelmora
