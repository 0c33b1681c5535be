#pragma once

#include "Boot/Boot.h"
#include "Engine/Scenes.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTemporaryDir>

#include <functional>
#include <memory>

// Plays the real game on an empty phone: a test starts it, taps as a player would, checks what is shown and saved, and
// saves a picture of each screen. Each feature has its journeys in its own files:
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
    void start(const QString &link = {}); // returns once the first screen is shown
    void startInMenu(const QString &languageName);
    static void makeScreensAtOnce(); // as on a fast device; by default they load as on a slow phone
    void stop();

    // --- The player. Items are found by their objectName or by the text they show. ---
    QQuickItem *find(const QString &what) const; // null unless it is visible and uncovered
    bool sees(const QString &what) const { return find(what) != nullptr; }
    void tap(const QString &what);
    void picture(const QString &name);
    void pictureOfWords(const QString &name); // fails if a text is cut off
    // Visits the menu on a short and a tall phone, in the scripts that differ most. `look`, such as "-Arabic-2400", is
    // meant for the end of picture names.
    void inEveryLook(const std::function<void(const QString &look)> &visit);
    void waitFor(const std::function<bool()> &condition); // fails the test after a minute of game time

    QString folder() const;                          // everything the game saves
    QString otherFolder;                             // another phone's folder, for the next start
    QByteArray savedFile(const QString &file) const; // `file` is a name such as "Player"

    QSize windowSize{1080, 1920};
    double notch = 0;
    double homeBar = 0;
    bool knowsTheGame = true; // skips the tutorials

private:
    QTemporaryDir m_folder;
    std::unique_ptr<Pelmora::Boot> m_game;
};

// Changes a remote setting of the running game and notifies features with tellChange(Change::Settings).
void publish(const QString &key, const QString &value);
