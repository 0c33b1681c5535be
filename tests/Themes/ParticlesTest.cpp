/*
 * Checks the particles behind the game by comparing grabbed pictures of the window: that they
 * move, rest when nobody plays or sees them, leave nothing behind and exist for each theme.
 * watch() drives the drawing and moves() compares the window before and after a second of it, so a
 * test only has to bring the game into the right state first.
 */
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Kit/Breeze.h"
#include "Kit/ParticleEffects.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Themes/ThemeShardingManager.h"

#include <QCoreApplication>
#include <QFile>
#include <QQuickWindow>

using namespace Pelmora;

namespace {

class ParticlesJourney : public ClassicJourney
{
protected:
    static QQuickWindow *window() { return Stage::instance().window(); }
    static ThemeShardingManager &themes() { return *ThemeShardingManager::Instance(); }

    // Draws each frame, as on a real screen: other tests draw only for their pictures.
    static void watch(double seconds)
    {
        // Pending events go first, then the window gets one update request per tenth of a second:
        // watch(1) draws ten frames.
        QCoreApplication::processEvents();
        for (int tenths = 0; tenths < seconds * 10; ++tenths) {
            QEvent draw(QEvent::UpdateRequest);
            QCoreApplication::sendEvent(window(), &draw);
            Player::wait(0.1);
        }
    }
    bool moves()
    {
        picture("particles"); // waits until all images are loaded
        // Images must be complete before this first grab, because one that arrived during the
        // second would count as movement.
        const QImage before = window()->grabWindow();
        watch(1);
        return window()->grabWindow() != before;
    }
    void choose(const QString &id)
    {
        const ThemePack &theme = *themes().GetThemeByID(id);
        // The theme gets all its pieces before it is selected, so that it is a finished picture.
        themes().SaveCollectedPiece(theme, theme.TotalPiecesCount());
        themes().SelectTheme(id);
    }
};

} // namespace

TEST_F(ParticlesJourney, MoveWhileSomebodyPlays)
{
    windowSize = {360, 640};
    startInMenu("English");
    const QPointF nothing(2, 320);
    for (const char *button : {"", "modeNormalMode"}) { // the default theme and a world's
        SCOPED_TRACE(button);
        if (*button) {
            enter(button);
            Player::wait(2);
        }
        // The key press stands for a player's touch and starts the half minute. Up to the check
        // that expects rest, at least 1 + 25 + 1 + 4 = 31 seconds pass.
        Player::pressKey(Qt::Key_Shift);
        EXPECT_TRUE(moves());
        Player::wait(25);
        EXPECT_TRUE(moves());
        watch(4);
        EXPECT_FALSE(moves()) << "half a minute without a touch";
        if (!*button) {
            Player::tapAt(nothing);
            // Particles must not draw from the device's random numbers, or watching them would
            // change what the game draws next. The state is therefore the same before and after.
            const auto chance = device().random;
            EXPECT_TRUE(moves());
            EXPECT_EQ(device().random, chance);
        }
    }
}

TEST_F(ParticlesJourney, MoveInTheWorldAfterTheLastPicture)
{
    windowSize = {360, 640};
    startInMenu("English");
    saved<NormalModeDataHandler>().SaveLevelAfterWin("English", 1, 11, 101);
    enter("modeNormalMode");
    Player::wait(2);
    EXPECT_TRUE(moves());
    picture("particles-last-world");
}

TEST_F(ParticlesJourney, RestWhileTheWindowIsNotSeen)
{
    windowSize = {360, 640};
    startInMenu("English");
    choose("Winter Village");
    Player::wait(2);
    ASSERT_TRUE(moves());
    window()->hide();
    // A moment for the hiding to take effect, so that the time read next is the one at which the
    // breeze has stopped.
    watch(0.2);
    const double time = Kit::Breeze::of(window()).time();
    watch(2);
    EXPECT_EQ(Kit::Breeze::of(window()).time(), time);
    EXPECT_TRUE(moves()) << "it is back";
}

// Software rendering redraws only the areas that particles have crossed.
TEST_F(ParticlesJourney, LeaveNoTraces)
{
    windowSize = {486, 1080};
    startInMenu("English");
    for (const char *theme : {"", "Autumn Woods"}) {
        if (*theme)
            choose(theme);
        picture("particles");
        watch(8);
        const QImage patched = window()->grabWindow();
        // One grab without any content clears the window, so the next one is painted anew as a
        // whole. It is the standard for the picture that was patched over eight seconds.
        window()->contentItem()->setVisible(false);
        window()->grabWindow();
        window()->contentItem()->setVisible(true);
        const QImage whole = window()->grabWindow();
        // A pixel counts when its grey value is off by more than 8 of 255. The limit of 200 is
        // tiny beside the 486 × 1080 = 524880 pixels of the window, yet leaves room for small
        // differences.
        int wrong = 0;
        for (int y = 0; y < whole.height(); ++y) {
            for (int x = 0; x < whole.width(); ++x)
                wrong += std::abs(qGray(whole.pixel(x, y)) - qGray(patched.pixel(x, y))) > 8;
        }
        EXPECT_LT(wrong, 200) << theme;
    }
}

TEST_F(ParticlesJourney, EveryThemeHasItsOwn)
{
    windowSize = {540, 960};
    startInMenu("English");
    picture("particles-own-look");
    QStringList seen;
    for (const ThemePack &theme : themes().themesData.AllThemes) {
        const Kit::ParticleEffect *effect = Kit::findParticleEffect(theme.particleEffect);
        ASSERT_TRUE(effect) << qPrintable(theme.themeID);
        for (const QString &name : effect->pictures)
            EXPECT_TRUE(QFile::exists(":/assets/Icons/Particles/" + name + ".svg")) << qPrintable(name);
        // Themes may share an effect. Its image files are checked for each theme, but it is
        // photographed once.
        if (seen.contains(effect->name))
            continue;
        seen.append(effect->name);
        choose(theme.themeID);
        picture("particles-" + effect->name);
    }
}
