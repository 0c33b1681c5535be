#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/AdManager.h"
#include "Shell/LocalScreenView.h"
#include "Shell/ReadyAds.h"
#include "ShellFixture.h"
#include "Support/Player.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Pelmora;

TEST_F(ShellFixture, TheTestAdCoversTheGameAndCanBeLeft)
{
    Stage stage(QSize(540, 960));
    auto *screen = createView<LocalScreenView>("Shell/LocalScreen", stage.layer(Stage::Layer::Toasts));
    ASSERT_TRUE(screen);
    const ReadyAds network;
    AdManager ads;
    QList<bool> answers;
    const auto answer = [&](bool success) { answers.append(success); };

    ads.ShowRewarded(answer, "Hint");
    wait(1.5);
    QQuickItem *title = Player::findText(screen, "Test ad");
    ASSERT_TRUE(title && title->isVisible());
    Player::photograph("test-ad");
    wait(2);
    EXPECT_FALSE(title->isVisible());

    ads.ShowRewarded(answer, "Hint");
    wait(1);
    QQuickItem *close = screen->findChild<QQuickItem *>("closeAd");
    ASSERT_TRUE(close);
    Player::tap(close);
    wait(0.5);
    EXPECT_FALSE(title->isVisible());
    EXPECT_EQ(answers, QList<bool>({true, false}));

    Platform::services().phone->share("CRANE");
    wait(1);
    EXPECT_TRUE(Player::findText(screen, "Copied: paste it wherever you like"));
    Player::photograph("share-note");
    screen->destroyNow();
}
