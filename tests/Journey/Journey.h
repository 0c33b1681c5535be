#pragma once

#include "Boot/Boot.h"
#include "Engine/Scenes.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTemporaryDir>

#include <functional>
#include <memory>

// The real game on an empty phone: a test starts it, taps as a player would, looks at what is shown and saved, and
// leaves a picture of each screen. Each feature has its stretch in a file of its own:
//
//     TEST_F(Journey, DailyWord)
//     {
//         startInMenu("English");
//         tap("daily5");
//         ...
//         picture("daily-board");
//     }
class Journey : public testing::Test
{
protected:
    Journey();
    ~Journey() override;

    // --- The game ---
    void start(const QString &link = {}); // until its first screen is there
    void startInMenu(const QString &languageName);
    static void makeScreensAtOnce(); // for the game's own pace: else they come as slowly as on a small phone
    void stop();

    // --- The player. Things are found by their objectName, or by the text that they show. ---
    QQuickItem *find(const QString &what) const; // only what can be seen and nothing covers; or null
    bool sees(const QString &what) const { return find(what) != nullptr; }
    void tap(const QString &what);
    void picture(const QString &name);
    void pictureOfWords(const QString &name); // fails when one of them is cut off
    // The menu on a short and a tall phone, in the scripts that differ most. The look, such as "-Arabic-2400", ends the
    // names of its pictures.
    void inEveryLook(const std::function<void(const QString &look)> &visit);
    void waitFor(const std::function<bool()> &condition); // fails the test after a minute of game time

    QString folder() const;                      // all that the game keeps
    QString otherFolder;                         // of another phone, for the next start
    QByteArray saved(const QString &file) const; // such as "Player"

    QSize windowSize{1080, 1920};
    double notch = 0;
    double homeBar = 0;
    bool knowsTheGame = true; // no tutorial for this player

private:
    QTemporaryDir m_folder;
    std::unique_ptr<Pelmora::Boot> m_game;
};

// A remote setting of the running game takes another value. Features hear of it by tellChange(Change::Settings).
void publish(const QString &key, const QString &value);
