/*
 * Plays the collecting of theme pieces from start to end: winning them, completing and choosing a
 * picture, the themes page with its chests, the card game and the shop. Rewards run as tasks
 * beside the test, which waits, taps and then compares balances and piece counts with those it
 * noted before. Many tests write the save data directly to reach a late state, and call start()
 * where something has to survive, or take effect at, a new start. The waits follow the lengths of
 * the animations, so a change to those can break a test.
 */
#include "Economy/EconomyManager.h"
#include "Economy/EconomySources.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/BackgroundPicture.h"
#include "Shell/WorldWatch.h"
#include "Themes/LevelRewards.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemeShardingController.h"
#include "Themes/ThemeShardingManager.h"

using namespace Pelmora;

TEST(Themes, RaritiesAreDrawnAsTheirWeightsSay)
{
    ThemesData data;
    data.ThemeRarityProbabilities = {{ThemeRarityType::Common, 3}, {ThemeRarityType::Epic, 1}};
    // The weights 3 and 1 add up to 4, so Common covers the draws up to 3/4 = 0.75 and Epic the
    // rest: 0.74 and 0.76 lie on either side. Without any weights the answer is Common.
    EXPECT_EQ(data.GetRandomRarityType(0), ThemeRarityType::Common);
    EXPECT_EQ(data.GetRandomRarityType(0.74), ThemeRarityType::Common);
    EXPECT_EQ(data.GetRandomRarityType(0.76), ThemeRarityType::Epic);
    EXPECT_EQ(ThemesData().GetRandomRarityType(0.5), ThemeRarityType::Common);
}

namespace {

class ThemesJourney : public Journey
{
protected:
    static ThemeShardingManager &themes() { return *ThemeShardingManager::Instance(); }
    static NormalModeDataHandler &saves() { return saved<NormalModeDataHandler>(); }
    static int gems() { return EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey); }
    static int pieces(const char *theme) { return themes().GetCollectedPiecesCount(*themes().GetThemeByID(theme)); }
    void openPage()
    {
        tap(text("tab_themes"));
        Player::wait(1);
    }
    // The rewards are taken by value because the coroutine outlives the call that starts it.
    // showCards() passes temporaries, and a reference to them would dangle after the first
    // suspension.
    static Task<> playCards(RewardData deck, RewardData bonus) { co_await LevelRewards::CardGame(deck, bonus); }
    void showCards(const RewardData &deck)
    {
        startTask(&themes(), playCards(deck, {{{.RewardType = RewardType::Gems, .Amount = 100}}}));
        Player::wait(1);
    }
    // Null when no card game is open, which the tests also use to see that it has closed.
    static MiniCardGameController *cards()
    {
        return Stage::instance().layer(Stage::Layer::Popups)->findChild<MiniCardGameController *>();
    }
    // Taps the first closed card of the wanted kind and ignores those already up. A skull is known
    // by its empty icon. If no such card is left, nothing is tapped and only the second passes.
    void turn(bool skull)
    {
        const QVariantList faces = cards()->property("cards").toList();
        const auto up = cards()->property("up").value<QList<bool>>();
        for (int card = 0; card < faces.size(); ++card) {
            if (!up[card] && faces[card].toMap()["icon"].toString().isEmpty() == skull) {
                tap(QStringLiteral("card%1").arg(card));
                break;
            }
        }
        Player::wait(1);
    }
};

} // namespace

TEST_F(ThemesJourney, PiecesBecomeAPictureThatLiesBehindTheGame)
{
    startInMenu("English");
    const ThemePack theme = *themes().GetThemeByID("Lakeside Trail");
    themes().SaveCollectedPiece(theme, theme.TotalPiecesCount() - 2);
    // Here left is the number of pieces missing before the round. With a total of T, the first
    // round has to end at T - 2 + 1 = T - 1 and the second at T.
    for (int left = 2; left > 0; --left) {
        startTask(&themes(), LevelRewards::ThemePiece(theme.themeID, themes().CollectPiece(theme.themeID)));
        Player::wait(2.2);
        picture(QStringLiteral("themes-piece-%1").arg(left));
        EXPECT_EQ(pieces("Lakeside Trail"), theme.TotalPiecesCount() - left + 1) << "saved before it has arrived";
        Player::wait(0.65);
        picture(QStringLiteral("themes-piece-landed-%1").arg(left));
        Player::wait(1.35);
        // The last piece completes the picture, so this round ends with the offer to select it
        // instead of the button for going on.
        if (left == 1) {
            picture("themes-complete");
            tap("selectTheme");
            picture("themes-selected");
            Player::wait(4);
        } else {
            tap("themePieceNext");
            Player::wait(1);
        }
        EXPECT_FALSE(sees("themePieceNext"));
    }
    EXPECT_EQ(BackgroundPicture::instance().property("chosen"), theme.themeID);
    Player::wait(1);
    picture("themes-menu");
    start();
    EXPECT_EQ(BackgroundPicture::instance().property("chosen"), theme.themeID);

    openPage();
    picture("themes-page");
    // Choosing the picture that is already chosen takes it away again, which leaves the empty id.
    tap("choose " + theme.themeID);
    EXPECT_EQ(BackgroundPicture::instance().property("chosen"), "");
    tap("filter1");
    Player::wait(0.5);
    picture("themes-worlds");
}

TEST_F(ThemesJourney, PicturesThatAreMissingLeadToTheirPieces)
{
    startInMenu("English");
    openPage();
    Player::wait(1);
    picture("themes-none-yet");
    tap("find Lakeside Trail");
    Player::wait(5);
    EXPECT_FALSE(sees("tab_themes")) << "on to the levels";

    saved<EndlessDataHandler>().SetCurrentLevel("English", 60); // opens both event games
    start();
    Player::pressKey(Qt::Key_Back); // closes the announcement of one
    Player::wait(1);
    openPage();
    tap("filter3");
    Player::wait(1);
    tap("find Autumn Woods");
    Player::wait(3);
    picture("themes-find-in-shop");
    EXPECT_TRUE(sees("buyBUNDLE_VQ") && sees("buyBUNDLE_QZ")) << "which are above the pieces";
    ASSERT_TRUE(sees("themePieces1") && sees("shopList"));
    // Both items are measured in scene coordinates, since their own have different origins. The
    // comparison then shows that the list has scrolled far enough for the whole item to be in
    // view.
    const auto place = [this](const char *item) { return find(item)->mapRectToScene(find(item)->boundingRect()); };
    EXPECT_TRUE(place("shopList").contains(place("themePieces1")));
}

TEST_F(ThemesJourney, PiecesAreSeenWhileNoneAreSold)
{
    startInMenu("English");
    themes().SaveCollectedPiece(*themes().GetThemeByID("Autumn Woods"), 3);
    openPage();
    tap("filter3");
    for (const char *isOn : {"0", "1"}) {
        // The page stays open through both rounds, so it has to take up the new setting when it is
        // told of the change.
        publish("ThemeShardingEnabled", isOn);
        tellChange(Change::Settings);
        Player::wait(1);
        picture(QStringLiteral("themes-sold-%1").arg(isOn));
        EXPECT_TRUE(sees("3/4"));
        EXPECT_EQ(sees("find Autumn Woods"), *isOn == '1') << "in the shop";
    }
}

TEST_F(ThemesJourney, EachRarityHasABarOfItsOwn)
{
    windowSize = {540, 1200};
    startInMenu("English");
    for (const ThemePack &theme : themes().themesData.AllThemes)
        themes().SaveCollectedPiece(theme, 3);
    openPage();
    QSet<QString> colors;
    // Each filter is paired with the count that its bar must show after three pieces, such as 3/4
    // for a picture of four. The colours go into a set, where equal ones would merge, so five
    // entries at the end prove five different bars.
    for (const auto &[filter, count] : {std::pair(1, "3/6"), {3, "3/4"}, {4, "3/6"}, {5, "3/9"}, {6, "3/12"}}) {
        findChildView<ThemeShardingController>(Stage::instance().layer(Stage::Layer::Scenes))->OnSort(filter);
        Player::wait(2);
        ASSERT_TRUE(sees(count));
        colors.insert(find(count)->property("color").toString());
        picture(QStringLiteral("themes-rarity-%1").arg(filter));
    }
    EXPECT_EQ(colors.size(), 5);
}

TEST_F(ThemesJourney, ChestsAreOpenedOnceAndTheBarBeginsAnew)
{
    startInMenu("English");
    saves().SetThemeShardingProgressBarValue(55);
    openPage();
    const int before = gems();
    tap("themeChest0");
    Player::wait(4);
    // Goes on for as long as there is something to collect, so the test does not depend on how
    // many screens the chest's contents take.
    while (sees("Collect")) {
        tap("Collect");
        Player::wait(3);
    }
    EXPECT_EQ(gems(), before + 20);
    EXPECT_EQ(saves().GetClaimedThemeProgressRewards()->size(), 1);
    Player::wait(1);
    tap("themeChest3"); // still locked: it only shows its contents
    EXPECT_TRUE(sees("x60"));
    picture("themes-chests");
    EXPECT_FALSE(sees("Collect"));
    // A full bar alone is not the end of a round: the chests must be claimed too. Chest 0 was
    // opened above and the loop adds 1 to 3, so the next visit to the page has to begin at 0 with
    // no claims.
    saves().SetThemeShardingProgressBarValue(100);
    for (int chest = 1; chest < 4; ++chest)
        saves().AddClaimedThemeProgressReward(chest);
    start();
    openPage();
    EXPECT_EQ(saves().GetThemeShardingProgressBarValue(), 0);
    EXPECT_EQ(saves().GetClaimedThemeProgressRewards()->size(), 0);
}

TEST_F(ThemesJourney, CardsThatWereFoundAreKept)
{
    startInMenu("English");
    // All seven rewards are alike, so the sum is the same whichever card is turned: 7 × 3 = 21
    // gems, and 100 more for the bonus.
    const RewardData deck{QList<Reward>(7, {.RewardType = RewardType::Gems, .Amount = 3})};
    int before = gems();
    showCards(deck);
    picture("cards-start");
    tap("playCards");
    Player::wait(9);
    turn(false);
    turn(true);
    picture("cards-skull");
    tap("playCards"); // continues for another ad
    Player::wait(9);
    // One reward was found before the skull, so six more make the seven that win the bonus.
    for (int card = 0; card < 6; ++card)
        turn(false);
    picture("cards-bonus");
    Player::wait(5);
    while (sees("Collect")) {
        tap("Collect");
        Player::wait(3);
    }
    EXPECT_EQ(gems(), before + 7 * 3 + 100);
    EXPECT_FALSE(cards());

    before = gems();
    showCards(deck);
    tap("playCards");
    Player::wait(9);
    turn(false);
    picture("cards-closed");
    start(); // the game was closed in between
    Player::wait(4);
    EXPECT_EQ(gems(), before + 3) << "given in the menu, once";
    start();
    Player::wait(4);
    EXPECT_EQ(gems(), before + 3);
}

TEST_F(ThemesJourney, ATapFinishesWhatMoves)
{
    startInMenu("English");
    const QPointF middle(windowSize.width() / 2, windowSize.height() / 2);
    startTask(&themes(), LevelRewards::ThemePiece("Lakeside Trail", themes().CollectPiece("Lakeside Trail")));
    Player::wait(0.3);
    EXPECT_FALSE(sees("themePieceNext"));
    // The animation is still running at 0.3 seconds. The tap has to bring it to its end, so that
    // the button can be used 0.4 seconds later.
    Player::tapAt(middle);
    Player::wait(0.4);
    tap("themePieceNext");
    EXPECT_FALSE(sees("themePieceNext"));

    showCards({QList<Reward>(7, {.RewardType = RewardType::Gems, .Amount = 3})});
    const auto phase = [] { return cards()->property("phase").toInt(); };
    tap("playCards");
    // Waits for the phase itself and not for a fixed time, because the tap must fall into the
    // shuffling. A tenth of a second later the cards must be ready to turn.
    waitFor([&] { return phase() == MiniCardGameController::Shuffle; });
    Player::tapAt(middle);
    Player::wait(0.1);
    EXPECT_EQ(phase(), MiniCardGameController::Turn);
}

TEST_F(ThemesJourney, GemsInPlaceOfPiecesAreCollectedBeforeTheScreenCloses)
{
    startInMenu("English");
    const PelResource gems{CurrencyIds::GemsKey, 10};
    const PelResource piece{"Lakeside Trail", 1};
    const struct
    {
        QList<PelResource> found;
        bool tapsOn;
        double seconds;
    } cases[] = {{{piece, gems}, false, 2}, {{piece, gems}, true, 0.5}, {{piece, piece}, false, 0.25}};
    // Found gems keep the screen open for about 2 seconds while they are collected. A tap at 0.4
    // ends that at about 0.5, and with pieces alone the screen closes after about 0.25.
    for (const auto &each : cases) {
        themes().StartThemePieceCollectAnimation(each.found);
        waitFor([this] { return sees("piecesNext") && find("piecesNext")->isEnabled(); });
        // The pointer becomes null when the button is destroyed with its screen, and that ends the
        // loop below. The limit of 5 seconds stops it if the screen stays.
        const QPointer<QQuickItem> button = find("piecesNext");
        Player::tap(button);
        double passed = 0;
        for (; button && passed < 5; passed += 0.05) {
            Player::wait(0.05);
            // The sum of many 0.05 steps is not exactly 0.4, so the step is found with a tolerance
            // and not by equality.
            if (std::abs(passed - 0.4) < 0.01) {
                picture("themes-gems-collected");
                if (each.tapsOn)
                    Player::tapAt({5, 5});
            }
        }
        EXPECT_NEAR(passed, each.seconds, 0.2);
    }
}

TEST_F(ThemesJourney, PrizesThatTheWalletRefusesComeWithTheLine)
{
    startInMenu("English");
    int owned = gems();
    for (const int amount : {3, 4}) {
        showCards({QList<Reward>(1, {.RewardType = RewardType::Gems, .Amount = amount})});
        tap("playCards");
        Player::wait(9);
        // The connection and the account go away just before the card is turned, so the gems
        // cannot be credited at once. The balance must stay as it was and rise without a new start
        // after the line is back.
        Platform::Local::network().offline = true;
        Platform::services().accounts->signOut();
        cards()->turn(0);
        Player::wait(3);
        EXPECT_FALSE(cards());
        EXPECT_EQ(gems(), owned);
        Platform::Local::network().offline = false;
        Player::wait(5);
        // The expected sum is raised inside the check and carries over: the second round starts
        // from the 3 gems of the first and adds its 4.
        EXPECT_EQ(gems(), owned += amount);
    }
}

TEST_F(ThemesJourney, PiecesFromTheShop)
{
    startInMenu("English");
    // Counts the pieces of all themes together, because it is left to chance which picture a
    // bought piece belongs to.
    const auto all = [] {
        int sum = 0;
        for (const ThemePack &theme : themes().themesData.AllThemes)
            sum += themes().GetCollectedPiecesCount(theme);
        return sum;
    };
    // Enough for both purchases below, 50 and 500 gems.
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 550}, Category::Cheat);
    EconomySources &economy = economySources();
    economy.openShop("THEME_PACK");
    Player::wait(2);
    picture("themes-shop");
    int before = gems();
    tap("themePieces1");
    Player::wait(1.5);
    picture("themes-chest");
    Player::wait(6);
    const int first = all();
    EXPECT_EQ(first, 2);
    EXPECT_EQ(gems(), before - 50);
    EXPECT_TRUE(sees("New pieces!")) << "there are two";
    picture("themes-bought");
    tap("themePieceNext");
    Player::wait(1);

    before = gems();
    tap("themePieces11");
    Player::wait(5);
    picture("themes-bought-many");
    EXPECT_EQ(all(), first + 22);
    EXPECT_EQ(gems(), before - 500);
    tap("piecesNext");
    Player::wait(1);

    // Three pieces can be had for ads, and after the third the button must be disabled.
    for (int ad = 0; ad < 3; ++ad) {
        tap("themePieceForAd");
        waitFor([this] { return sees("themePieceNext") && find("themePieceNext")->isEnabled(); });
        tap("themePieceNext");
        Player::wait(1);
    }
    EXPECT_FALSE(find("themePieceForAd")->isEnabled()) << "until tomorrow";
}

// Whichever piece is drawn: it goes to a picture with room for it, or is exchanged for gems.
TEST_F(ThemesJourney, APieceFromTheShopIsWorthSomethingToWhoHasNearlyAll)
{
    startInMenu("English");
    const ThemePack *last = nullptr;
    for (const ThemePack &theme : themes().themesData.AllThemes) {
        if (theme.themeType == ThemeType::Premium)
            last = &theme;
    }
    ASSERT_TRUE(last);
    themes().UnlockAllThemes();
    // Everything is complete except for one piece of this theme, so there is exactly one place
    // that a drawn piece can still go to.
    saves().SaveCollectedThemePiece(last->themeID, -1);
    EconomyManager::Instance()->Give({CurrencyIds::ThemeShardTokenKey, 1}, Category::Cheat);
    economySources().openShop("THEME_PACK");
    Player::wait(2);
    // Being visible is not enough: the button for going on is tapped only after it is enabled. The
    // caller names it, since pieces that turn into gems end on a different screen.
    const auto buy = [this](const char *button, const char *next = "themePieceNext") {
        tap(button);
        waitFor([&] { return sees(next) && find(next)->isEnabled(); });
        tap(next);
        Player::wait(3); // gems are collected before the screen closes
    };
    const int before = gems();
    // This piece fills the only gap and brings no gems. The next one finds no room anywhere, so it
    // is exchanged for 10 gems and ends with piecesNext.
    buy("themePieceForAd");
    EXPECT_TRUE(themes().IsThemeUnlocked(*last));
    EXPECT_EQ(gems(), before);
    buy("themePieceForAd", "piecesNext");
    EXPECT_EQ(gems(), before + 10);
    buy("themePieces1", "piecesNext");
    EXPECT_EQ(gems(), before + 10 + 50) << "what a token saves";
}
