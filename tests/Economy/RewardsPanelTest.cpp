#include "Economy/Panels/EconomyRewardsPanel.h"
#include "Economy/Panels/RewardElement.h"
#include "Economy/Panels/RewardInfoPopup.h"
#include "EconomyFixture.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Shell/RemoteConfigManager.h"
#include "Support/Player.h"
#include "Support/Reading.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Pelmora;
using Player::findText;
using Player::photograph;
using Player::tap;
using Player::wait;

namespace {

class RewardsPanel : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        settings.firebaseValue = [](const QString &key) -> std::optional<QString> {
            return key == u"enable_economy" ? std::optional(QStringLiteral("true")) : std::nullopt;
        };
        startEconomy();
        openStage("EN", {1080, 1920});
    }
    void TearDown() override
    {
        closeStage();
        Texts::instance().setLanguage("EN");
        EconomyFixture::TearDown();
    }

    void closeStage()
    {
        if (!stage)
            return;
        for (QQuickItem *item : popups()->childItems()) {
            if (auto *view = qobject_cast<View *>(item))
                view->destroyNow();
        }
        stage.reset();
    }
    void openStage(const QString &languageId, QSize size)
    {
        closeStage();
        stage = std::make_unique<Stage>(size);
        Texts::instance().setLanguage(languageId);
        QQmlComponent component(stage->qmlEngine());
        component.setData("import QtQuick\nimport Game.Kit\nPage { title: 'Tessaly'; Component.onCompleted: "
                          "Theme.languageId = Texts.languageId }",
                          {});
        QObject *page = component.createWithInitialProperties(
            {{"parent", QVariant::fromValue(stage->layer(Stage::Layer::Scenes))}});
        ASSERT_TRUE(page) << component.errorString().toStdString();
        page->setParent(stage.get());
    }
    QQuickItem *popups() const { return stage->layer(Stage::Layer::Popups); }
    EconomyRewardsPanel *panel() const { return findChildView<EconomyRewardsPanel>(popups()); }
    EconomyManager::Callback count()
    {
        return [this](CurrencyRequest request) { answers += request ? 1 : 100; };
    }

    RemoteConfigManager settings;
    std::unique_ptr<Stage> stage;
    int answers = 0;
};

} // namespace

TEST_F(RewardsPanel, RewardsJumpOutAndFlyIntoCountersThatCountUp)
{
    economy->Give({"GEM", 100}, Category::Cheat);
    economy->GiveBundle({}, {{"GEM", 5}, {"HINT_REVEAL_LETTER", 1}, {"GEM", 3}}, Category::Shop, count());
    EXPECT_EQ(economy->GetBalance("GEM"), 108);
    ASSERT_TRUE(panel());
    wait(0.5);
    EXPECT_TRUE(findText(panel(), "100")) << "the counter starts from before the grant";
    EXPECT_FALSE(findText(panel(), text("rewards_claim")));
    photograph("rewards-1-shake");
    wait(0.7);
    photograph("rewards-2-fly");
    wait(1);
    EXPECT_TRUE(findText(panel(), "8")) << "gems are shown once";
    photograph("rewards-3-claim");

    tap(findText(panel(), "8"));
    wait(1);
    EXPECT_TRUE(findText(popups(), text("ceremony_description_GEM")));
    photograph("rewards-info");
    Player::pressKey(Qt::Key_Back);
    wait(1);
    EXPECT_FALSE(findText(popups(), text("ceremony_description_GEM")));

    tap(findText(panel(), text("rewards_claim")));
    wait(0.9);
    photograph("rewards-4-counters");
    EXPECT_EQ(answers, 0);
    wait(0.9);
    EXPECT_TRUE(findText(panel(), "108"));
    wait(1);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(panel());
}

TEST_F(RewardsPanel, CollectsWithoutBoxes)
{
    economy->GiveRevisedBundle({{"HINT_REVEAL_LETTER", 2}, {"GEM", 30}}, Category::BattlePass, count());
    wait(0.7);
    photograph("rewards-collect");
    wait(5);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(panel());

    economy->GiveRevisedBundle({{"HINT_REVEAL_LETTER", 2}, {"GEM", 30}}, Category::BattlePass, count());
    wait(0.7);
    Player::tapAt({540, 960});
    wait(0.1);
    EXPECT_EQ(answers, 2) << "a tap finishes the flights";
    EXPECT_FALSE(panel());
}

TEST_F(RewardsPanel, LooksFinishedInEveryLanguage)
{
    const struct
    {
        const char *languageId;
        QSize size;
    } looks[] = {{"EN", {1080, 1920}}, {"DE", {1080, 2400}}, {"AR", {1080, 1920}}, {"KO", {1080, 2400}}};
    QList<PelResource> all;
    for (const QLatin1String id : CurrencyIds::All)
        all.append({id, 12345});
    economy->Give({"GEM", 1'234'567}, Category::Cheat);
    for (const auto &look : looks) {
        openStage(look.languageId, look.size);
        economy->GiveRevisedBundle({"GIFT_BOX_RED", "GIFT_BOX_GOLD", "GIFT_BOX_GREEN"}, all.mid(0, 6), Category::Shop);
        wait(6);
        Player::photographWords(QStringLiteral("rewards-six-%1").arg(look.languageId));
        panel()->destroyNow();
        economy->GiveBundle({}, all, Category::Shop, {}, true);
        wait(3);
        photograph(QStringLiteral("rewards-all-%1").arg(look.languageId));
        panel()->destroyNow();
        economy->ShowNoConnectionPopup();
        economy->ShowNoConnectionPopup();
        EXPECT_EQ(popups()->childItems().size(), 1);
        wait(1);
        photograph(QStringLiteral("no-internet-%1").arg(look.languageId));
        economy->ShowRewardInfo("HINT_VQ_REVEAL_WORD_COUNT");
        wait(1);
        photograph(QStringLiteral("reward-info-%1").arg(look.languageId));
    }
}

TEST(RewardInfoPopup, NamesPacksAndBoxesByTheirKind)
{
    EXPECT_EQ(RewardInfoPopup::GetTitleKey("GIFT_BOX_BLUE"), "ceremony_title_GIFT_BOX");
    EXPECT_EQ(RewardInfoPopup::GetTitleKey("GEM_XL"), "ceremony_title_GEM");
    EXPECT_EQ(RewardInfoPopup::GetDescriptionKey("ENERGY"), "ceremony_description_ENERGY");
    for (const QLatin1String id : CurrencyIds::All) {
        EXPECT_FALSE(text(RewardInfoPopup::GetTitleKey(id)).isEmpty()) << id.data();
        EXPECT_FALSE(text(RewardInfoPopup::GetDescriptionKey(id)).isEmpty()) << id.data();
    }
}
