/*
 * Presses buttons that cost gems, tokens or money and checks that the player pays and gets what is
 * expected. The table in paidButtons() names for each button a function that leads to it and three
 * outcomes, one for each value of `Has`. For each of these the test makes a new player, runs the
 * function and calls press(), which notes what the button says and compares the facts of the game
 * before and after the tap. The functions work on the game's shared managers and saved data, so
 * they prepare the data first and open the screen that shows it afterwards.
 */
#include "Journey/Belongings.h"
#include "Journey/ClassicJourney.h"
#include "Journey/Deals.h"
#include "Journey/EventMoves.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/AnimatedButton.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Stage.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "LiveEvents/EventsManager.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalServices.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SeasonPass/BattlePassManager.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/BackgroundPicture.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Store/ShopManager.h"
#include "Store/Widgets/ShopItemUI.h"
#include "Support/CrosswordSolver.h"
#include "Themes/ThemeShardingManager.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/TrelluneManager.h"

#include <QJSValue>
#include <QQuickWindow>

using namespace Pelmora;

namespace {

// The order matters: the values 0, 1 and 2 are used as numbers, for example to work out how many
// pieces a picture gets, and the outcomes in the table follow the same order.
enum class Has { Little, NearlyAll, All }; // how much the player has of what the button sells

// A button that costs gems, tokens or money. For each value of `Has`: what the button says, and how the belongings of
// the player and the state of the game change. "off": it can't be pressed; "": it isn't shown.
struct PaidButton
{
    // Becomes the name of the test and part of the names of its pictures, so it has to be unique
    // and made of letters and digits.
    const char *name;
    // A plain function pointer: the table can hold functions and lambdas that capture nothing.
    void (*open)(Has has);
    // The name by which press() looks for the button, not the text that it shows.
    const char *button;
    // One entry for each value of `Has`, in that order, in the form "what it says: what changes".
    QStringList outcomes;
};

using Facts = QMap<QString, int>;

class PaidButtons : public ClassicJourney, public testing::WithParamInterface<PaidButton>
{
protected:
    PaidButtons() { windowSize = {540, 960}; }

    void becomeNewPlayer();
    QString press(const QString &button);

private:
    // Owns the folder with the player's data. QTemporaryDir deletes its folder when it is
    // destroyed, so this has to live as long as the game uses the folder.
    std::unique_ptr<QTemporaryDir> m_phone;
};

// --- What the player has ---

ThemeShardingManager &themes()
{
    return *ThemeShardingManager::Instance();
}

// Pieces beyond a complete picture don't count: a picture of 6 pieces with 7 collected gives 6. A
// purchase therefore shows as "pieces" only as far as it fills gaps.
int piecesOf(const ThemePack &theme)
{
    return std::min(themes().GetCollectedPiecesCount(theme), theme.TotalPiecesCount());
}

Facts wordFacts(const BaseGameController &game)
{
    Facts facts;
    for (int i = 0; i < game.Difficulty(); ++i) {
        // Looks in the tile for the letter that belongs there. A wrong letter that the player
        // typed adds nothing, so typing a row doesn't pass for a hint.
        if (LetterTileController *tile = game.GetTile(i))
            facts["letters seen"] += Player::findText(tile, game.CorrectWord.mid(i, 1)) != nullptr;
    }
    for (const KeyboardButton *key : game.Keyboard->keys())
        facts["keys known"] += key->check() != LetterCheck::Default;
    facts["rows"] = game.MaxAttempts;
    return facts;
}

// Sums up the belongings and the state of the game as named numbers, which difference() can
// subtract. A name that is missing counts as 0, so things that exist only on some screens can be
// left out on the others.
Facts factsNow()
{
    Facts facts;
    const Belongings all = Belongings::inGame();
    for (const QLatin1String id : CurrencyIds::All)
        facts[id] = all.balance(id); // including what is still owed
    for (const ThemePack &theme : themes().themesData.AllThemes)
        facts["pieces"] += piecesOf(theme);
    // Counts the ads rather than the token: 1 while there are ads, 0 without. Buying them off
    // therefore reads "ads -1".
    facts["ads"] = !EconomyManager::Instance()->playerOwnsRemoveAdsToken;
    facts["thanks"] = Player::findText(Stage::instance().window()->contentItem(), "No more ads. Thank you!") != nullptr;
    facts["changes of goods"] = saved<ExchangeStoreDataHandler>().CurrentRefreshAmount();
    const QString chosen = BackgroundPicture::instance().property("chosen").toString();
    // The picture's name is part of the key, so a change of background shows as two changes:
    // "behind it Farm Life -1" and "behind it Easter Morning +1".
    facts["behind it " + (chosen.isEmpty() ? QStringLiteral("nothing") : chosen)] = 1;
    // The same trick with the text of the calendar's button: when it turns from "Unlock" to
    // "Play", the outcome is "day to play +1, day to unlock -1".
    if (const auto *day = Stage::instance().window()->contentItem()->findChild<QQuickItem *>("calendarPlay"))
        facts["day to " + day->property("text").toString().toLower()] = 1;
    facts["avatars"] = int(saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs()->size());
    facts["called Léa"] = saved<PlayerStatsDataHandler>().GetPlayerName() == "Léa";
    // Rounds up to whole minutes, because some seconds pass between the purchase and this look: of
    // 1800 s perhaps 1795 are left, and (1795 + 59) / 60 is still 30, where 1795 / 60 would be 29.
    facts["minutes without defeats"] = (NormalModeEnergyManager::Instance()->UnlimitedLivesTimeLeft() + 59) / 60;
    facts["season levels"] = saved<BattlePassDataHandler>().GetCurrentLevel();
    facts["season pass"] = saved<BattlePassDataHandler>().IsPremium();
    facts["trail gifts"] = saved<FreeCarouselDataHandler>().GetCurrentItemID();
    facts["spins"] = saved<RouletteDataHandler>().GetSpinsPaidUsedToday();
    // Only 0 or 1, however many boards are open.
    facts["open boards"] = !saved<SeltraneDataHandler>().GetUnlockedLevelBoard("English").isEmpty();
    const auto shown = [](const SeltraneDataHandler::Tiles &tiles) { return tiles ? int(tiles->size()) : 0; };
    // Reduced to 0 or 1, so that the outcome doesn't depend on how many tiles the hint covers. The
    // next fact keeps the number of tiles.
    facts["words shown"] = shown(saved<SeltraneDataHandler>().GetRandomWordHintTiles("English")) > 0;
    facts["tiles counted"] = shown(saved<SeltraneDataHandler>().GetWordCountHintTiles("English"));
    // The facts of a board exist only while one is open. That is why buying lives, which leads
    // from the menu into a level, brings "rows +6".
    if (const auto *game = Scenes::instance().find<BaseGameController>())
        facts.insert(wordFacts(*game));
    if (const auto *game = Scenes::instance().find<Trellune::GameplayController>()) {
        // The length of the solver's answer for the present letters. A good swap lowers it, and
        // undoing one raises it again.
        facts["swaps needed"] = int(solve(game->puzzle()).size());
        facts["swaps left"] = game->puzzle().remainingSwaps();
    }
    return facts;
}

// Lists the facts that differ, such as "GEM -100, letters seen +1" for 1000 gems that became 900
// and one letter more. The expected texts depend on the order, which is that of the map's keys:
// sorted by character code, with capitals before small letters.
QString difference(const Facts &before, const Facts &after)
{
    QStringList changes;
    Facts all = before;
    // Brings in the names that exist only afterwards. The values in this map don't matter, only
    // its keys do.
    all.insert(after);
    for (const QString &name : all.keys()) {
        // A fact that is missing on one side reads as 0 there. Negative numbers bring their own
        // sign, so only the plus has to be added.
        if (const int change = after.value(name) - before.value(name))
            changes << QStringLiteral("%1 %2%3").arg(name, change > 0 ? "+" : "").arg(change);
    }
    return changes.isEmpty() ? QStringLiteral("nothing") : changes.join(", ");
}

// --- What a button says ---

QVariant plain(const QVariant &value)
{
    // Lists and objects from QML can arrive wrapped in a QJSValue. They have to be unwrapped
    // before toMap() and toList() can read them; other values pass through as they are.
    return value.canConvert<QJSValue>() ? value.value<QJSValue>().toVariant() : value;
}

// Takes the item's own property "rewards" or, if it has none, the entry of that name in its model
// data. With neither, the result is invalid, which tells saidBy() to look further up.
QVariant rewardsOf(const QQuickItem *offer)
{
    const QVariant own = plain(offer->property("rewards"));
    return own.isValid() ? own : plain(offer->property("modelData")).toMap().value("rewards");
}

QString saidBy(const QQuickItem *button)
{
    // A hint button is read from its fields: "100 GEM" when it costs gems, "3 owned" when the
    // player has some to use.
    if (const auto *hint = qobject_cast<const HintButton *>(button))
        return QStringLiteral("%1 %2")
            .arg(hint->amount)
            .arg(hint->payment == HintPaymentType::Gems ? hint->currency : "owned");
    // The price has to stay second in the list, because it is looked up by its index below. Empty
    // entries are therefore kept until that is done.
    QStringList words{button->property("text").toString(), button->property("priceText").toString()};
    const QVariantMap goods = plain(button->property("modelData")).toMap();
    for (const char *part : {"title", "caption", "price"})
        words << goods[part].toString();
    words << button->property("cost").toString();
    const QQuickItem *offer = button;
    // The button seldom knows what it sells, so the search climbs from the button itself to the
    // nearest ancestor with rewards. It ends with null if there is none, and then no rewards are
    // named.
    while (offer && !rewardsOf(offer).isValid())
        offer = offer->parentItem();
    const QVariantList rewards = offer ? rewardsOf(offer).toList() : QVariantList();
    for (const QVariant &reward : rewards) {
        const QVariantMap map = reward.toMap();
        // Of the icon's path only the part after the last slash is used, so the outcomes don't
        // depend on folders.
        words << map["name"].toString() << map["text"].toString() << map["icon"].toString().section('/', -1)
              << map["amount"].toString();
    }
    if (const int amount = offer ? offer->property("amountWithBonus").toInt() : 0; amount > 0)
        words << QStringLiteral("with bonus %1").arg(amount);
    // The price's icon is named only next to a price; an icon without one would read like a cost.
    if (!words[1].isEmpty())
        words << button->property("priceIcon").toString().section('/', -1);
    words.removeAll(QString());
    // Matches just the comma between a digit and three more, so "1,500" becomes "1500" while a
    // comma between words stays.
    static const QRegularExpression groups("(?<=\\d),(?=\\d{3})"); // "1,500"
    return words.join(' ').simplified().remove(groups);
}

void PaidButtons::becomeNewPlayer()
{
    // The order counts: the old game is stopped before its folder goes, and the new folder and
    // services are in place before the menu starts and reads them.
    stop();
    m_phone = std::make_unique<QTemporaryDir>();
    otherFolder = m_phone->path();
    setDataDirectory(folder());
    Platform::setServices(Platform::Local::makeServices({}));
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    // Enough for the dearest button paid in gems, which costs 500. Whatever a function spends or
    // gives before the tap doesn't show in the outcome, since only the difference across the tap
    // is reported.
    EconomyManager::Instance()->ResetBalance("GEM", Category::Cheat, 1'000);
}

// Presses the button as the player would: one that they can't reach sells nothing.
QString PaidButtons::press(const QString &button)
{
    // Nothing found gives an empty outcome, the "" of the table. A button that is there but
    // disabled gives "off" and isn't tapped.
    QQuickItem *item = find(button);
    if (!item)
        return {};
    if (!item->isEnabled())
        return QStringLiteral("off");
    // Has to be read before the tap, which may change the button or remove it together with its
    // popup. The item isn't used again after the tap for the same reason.
    const QString said = saidBy(item);
    const Facts before = factsNow();
    Player::tap(item);
    // Leaves time for the purchase, its animations and the change of screen, so that the second
    // look at the facts finds them finished.
    Player::wait(5);
    return said + ": " + difference(before, factsNow());
}

// --- The ways to the buttons ---

void withoutAds()
{
    Platform::Local::Screen::instance().adsReady = false;
}

// Types a full row with a letter that isn't in the word. `Has` says how much of the word the player knows from hints:
// nothing, all but one letter, or all.
void typeRow(Has has)
{
    withoutAds();
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
    auto *game = Scenes::instance().find<BaseGameController>();
    // Finds the first letter that occurs only once in the word, so that leaving it out hides
    // exactly one letter. In "EERIE" that is the R at index 2. The loop relies on such a letter
    // being there.
    int secret = 0;
    while (game->CorrectWord.count(game->CorrectWord[secret]) > 1)
        ++secret;
    // Reveals nothing for Little, four letters of five for NearlyAll, and all five for All.
    for (int i = 0; i < game->Difficulty() && has != Has::Little; ++i) {
        if (i != secret || has == Has::All)
            game->RevealLetterByIndex(i);
    }
    // Five rare letters, of which those in the word are dropped. The first that remains fills the
    // row: usually X, but Q for a word like "PIXEL".
    QString other = "XQZJV";
    other.removeIf([&](QChar letter) { return game->CorrectWord.contains(letter); });
    // There is no line break at the end, so the row is full but not submitted when the hint is
    // pressed.
    Player::type(QString(game->Difficulty(), other[0]));
    auto *hints = Scenes::instance().find<HintsController>();
    // Brings the buttons up to date with the revealed letters and the hints owned, both of which
    // were changed behind their backs.
    hints->UpdateHintButtons();
    // Names each button after the last part of its icon's path, so that find() can tell them apart
    // by names like HINT_REVEAL_LETTER.
    for (HintButton *hint : hints->findChildren<HintButton *>())
        hint->setObjectName(hint->iconName.section('/', -1));
    Player::wait(1);
}

void finishPictures(Has has)
{
    // Ends up with the last premium picture of the list, since each premium one replaces the one
    // before.
    ThemePack last;
    for (const ThemePack &theme : themes().themesData.AllThemes)
        last = theme.themeType == ThemeType::Premium ? theme : last;
    if (has != Has::Little)
        themes().UnlockAllThemes();
    // Takes one piece away again after everything was unlocked, so exactly one is missing. Hence
    // the prices in the table: two pieces for 50 gems make 25 for the one that is left, and 22 for
    // 500 make 23, rounded.
    if (has == Has::NearlyAll)
        saved<NormalModeDataHandler>().SaveCollectedThemePiece(last.themeID, -1);
}

void openPieces(Has has)
{
    device().random.seed(7); // always the same pictures
    finishPictures(has);
    openStore();
    ShopManager::Instance()->OpenShop("THEME_PACK");
    Player::wait(2);
}

void openPiecesWithTokens(Has has)
{
    // Ten tokens pay for either button: one for 2 pieces, ten for 22. If pieces are missing to
    // hand out, their worth comes back in gems: with one piece left, 500 - 23 = 477.
    EconomyManager::Instance()->Give({"THEME_SHARD_TOKEN", 10}, Category::Cheat);
    openPieces(has);
}

// Completes half of each picture, or all of them, and selects one as the game's background.
void openFeasts(Has has)
{
    // Multiplies before it divides, in whole numbers: of 9 pieces, Little gets 0, NearlyAll 9 * 1
    // / 2 = 4 and All 9. So 5 are left to buy in the middle case, as the outcomes for Balloon
    // Valley say.
    for (const ThemePack &theme : themes().themesData.AllThemes)
        saved<NormalModeDataHandler>().SaveCollectedThemePiece(theme.themeID, theme.TotalPiecesCount() * int(has) / 2);
    if (has != Has::Little)
        themes().SelectTheme("Farm Life");
    // Builds names such as "easter_bundle_config" and switches each of these bundles on.
    for (const char *feast : {"valentine_day", "st_patrick", "easter", "dragon_boat"})
        publish(feast + QStringLiteral("_bundle_config"), R"({"IsEnabled": true, "EndTime": "2026-03-20"})");
    // Comes after the settings have been published, so that the game is told of all of them at
    // once, and before the store opens.
    tellChange(Change::Settings);
    openStore();
}

void openShop(Has has, const char *bundle)
{
    // Published before openFeasts(), whose call of tellChange() then announces these two settings
    // as well.
    publish("ChristmasThemePackEnabled", "true");
    publish("WinterPackEndTime", "4102444800");
    openFeasts(has);
    ShopManager::Instance()->OpenShop(bundle);
    Player::wait(3);
}

void openBundles(Has has, int level)
{
    openFeasts(has);
    // The level and the pieces are saved before the menu is loaded, so that it chooses its offers
    // by them.
    saved<PlayerStatsDataHandler>().SavePlayerLevel(level);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(6);
    for (int popup = 0; popup < 3; ++popup) { // those that opened by themselves
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
}

// The offers hang on the player's level: the first two milestones are opened with 6 and 11, the
// others use the default.
void openOffer(Has has, const char *button, int level = 21)
{
    openBundles(has, level);
    tapItem(button);
    Player::wait(1);
}

void missDay(Has has)
{
    withoutAds();
    const DateTime day = today().addDays(-4);
    // The word of that day was not begun, left after three guesses, or lost with the sixth. The
    // price for unlocking the day is the same in all three cases.
    const int guesses = has == Has::Little ? 0 : has == Has::NearlyAll ? 3 : 6;
    for (int guess = 1; guess <= guesses; ++guess)
        saved<DailyDataHandler>().SaveAttemptData(day, "English", 5, "CRANE", "SLOTH", guess == 6, false);
    DailyWordCalendarReworked::Open(5, day);
    Player::wait(2);
    tapItem(qPrintable("day" + count(day.day())));
    Player::wait(1);
}

// Functions that ignore `Has` still take it, to fit the pointer in PaidButton. Their buttons have
// the same outcome three times in the table. Here six wrong guesses are saved, the sixth marked as
// the last, so the day counts as lost.
void loseToday(Has)
{
    withoutAds();
    for (int guess = 1; guess <= 6; ++guess)
        saved<DailyDataHandler>().SaveAttemptData(today(), "English", 5, "CRANE", "SLOTH", guess == 6, false);
    DailyWordCalendarReworked::Open(5, today());
    Player::wait(2);
}

// Starts the event and marks its tutorial and help as seen, so they don't cover the buttons. It
// can be called repeatedly, as openCrossword() does, and returns the manager for the next step.
Trellune::TrelluneManager &openTower()
{
    Trellune::TrelluneManager::Instance()->ForceInitialize();
    saved<TrelluneDataHandler>().SetTutorialAsCompleted();
    saved<TrelluneDataHandler>().SetHelpPopupOpened();
    return *Trellune::TrelluneManager::Instance();
}

void openCrossword(Has has)
{
    withoutAds();
    openTower();
    saved<TrelluneDataHandler>().RegisterVictory("English", 15, 0); // a level in which letters repeat
    openTower().LoadGameplayScene();
    Player::wait(6);
    const auto *game = Scenes::instance().find<Trellune::GameplayController>();
    // Makes all swaps of the solution but the last. The automatic swap then finishes the
    // crossword, which also brings season levels, and Undo has something to take back. In the
    // other two cases no swap was made, so Undo costs nothing.
    if (has == Has::NearlyAll)
        swapCrosswordLetters(solve(game->puzzle()).size() - 1);
    Player::wait(2);
}

void loseCrossword(Has)
{
    openCrossword(Has::Little);
    auto *game = Scenes::instance().find<Trellune::GameplayController>();
    const QList<Position> cells = game->puzzle().cells();
    // Two cells with the same letter wouldn't do, since swapping them changes nothing to see. The
    // list is kept in a variable because the iterator points into it.
    const auto other = std::ranges::find_if(
        cells, [&](Position cell) { return game->puzzle().letter(cell) != game->puzzle().letter(cells[0]); });
    // Swaps the same two letters to and fro until no swaps are left, so the game ends in a defeat
    // with the offer to continue.
    while (game->puzzle().remainingSwaps() > 0) {
        game->SwapNodes({cells[0], *other, SwapInfluence::Increase}, true);
        Player::wait(1);
    }
    Player::wait(3);
}

void openTowerLives(Has has)
{
    openTower().LoadLandingPageScene();
    Player::wait(8);
    // Sets 0, 2 or 4 lives. The pack adds five to each of them, so the outcome is the same.
    EconomyManager::Instance()->ResetBalance("EVENT_TOKEN_QZ", Category::Cheat, int(has) * 2);
    tapItem("trelluneLives");
    Player::wait(1);
}

Seltrane::SeltraneManager &openBoard()
{
    Seltrane::SeltraneManager::Instance()->ForceInitialize();
    saved<SeltraneDataHandler>().RegisterGameplayTutorialAsCompleted();
    saved<SeltraneDataHandler>().RegisterLandingTutorialAsCompleted();
    return *Seltrane::SeltraneManager::Instance();
}

void openLetterBoard(Has)
{
    withoutAds();
    // The tokens come before the level is unlocked, and the level is unlocked before its scene is
    // loaded.
    EconomyManager::Instance()->Give({"EVENT_TOKEN_VQ", 10}, Category::Cheat);
    const Seltrane::Level &level = openBoard().CurrentConfig()->levels[0];
    openBoard().UnlockLevel(level, "EN");
    openBoard().LoadGameplayScene(level);
    Player::wait(6);
}

void loseDailyWord(Has)
{
    withoutAds();
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
    const auto *game = Scenes::instance().find<BaseGameController>();
    for (const QString &word : GameManager::Instance()->Dictionary[5].toList()) {
        // Counts the rows on the board rather than the words typed, so a word that the game didn't
        // accept is simply followed by the next one. The right word is left out, because it would
        // win the game.
        if (game->Attempts.size() == 6)
            break;
        if (word == game->CorrectWord)
            continue;
        Player::type(word + '\n');
        Player::wait(3);
    }
    Player::wait(2);
}

void openWheel(Has)
{
    using Roulette::RouletteManager;
    saved<EndlessDataHandler>().SetCurrentLevel("English", 60);
    RouletteManager::Instance()->OpenRoulettePanel(false); // starts the wheel's day
    Player::wait(3);
    RouletteManager::Instance()->CloseRoulettePanel(false);
    // Has to follow the first visit to the wheel, which starts its day. With the free spins and
    // those for ads used up, the button asks for gems. The player pays 20 and wins ten, so the
    // outcome says "GEM -10".
    for (int i = 0; i < 3; ++i) {
        saved<RouletteDataHandler>().AddSpinFreeUsedToday();
        saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
    }
    RouletteManager::Instance()->OpenRoulettePanel(false);
    Player::wait(3);
    device().random.seed(7); // always the same prize: ten gems
}

void openSeason(Has has)
{
    const int last = BattlePassManager::Instance()->battlePassSetting.LastLevel();
    // At level 0, one below the last, or at the last, where there is no level to buy and the
    // button is missing.
    const int level = has == Has::Little ? 0 : has == Has::NearlyAll ? last - 1 : last;
    saved<BattlePassDataHandler>().SetCurrentLevel(level);
    // Marks the free gifts of the levels already reached as claimed, so that none of them is
    // waiting when the season opens.
    for (int reached = 0; reached < level; ++reached)
        saved<BattlePassDataHandler>().SetMileStoneFreeClaimed(reached, true);
    BattlePassManager::Instance()->Open();
    Player::wait(2);
    Player::pressKey(Qt::Key_Back); // closes the explanation
    Player::wait(1);
}

void openAvatars(Has has)
{
    // The avatar is saved as both unlocked and claimed before the profile loads, which leaves
    // nothing to buy.
    if (has == Has::All) {
        saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(31);
        saved<PlayerStatsDataHandler>().SaveClaimedAvatarID(31);
    }
    GameManager::Instance()->LoadPlayerProfileScene();
    Player::wait(5);
    tapItem("avatarType2");
    Player::wait(1);
}

// The free change, one that costs gems, and one to the player's present name.
void openNaming(Has has)
{
    if (has != Has::Little)
        saved<PlayerStatsDataHandler>().SavePlayerName("Ada");
    GameManager::Instance()->LoadPlayerProfileScene();
    Player::wait(5);
    tapItem("editName");
    Player::wait(1);
    auto *name = Stage::instance().window()->contentItem()->findChild<QQuickItem *>("playerNameInput");
    // Sets the text directly instead of typing it. "Léa" is the name that factsNow() looks for,
    // and "Ada" equals the saved name, so there is nothing to save.
    name->setProperty("text", has == Has::All ? "Ada" : "Léa");
}

void openSeasonOffer(Has has)
{
    openStore();
    // A player who already has the pass isn't offered it, so the button must be missing. This is
    // saved before the season is opened.
    if (has == Has::All)
        saved<BattlePassDataHandler>().SetIsPremium(true);
    openSeason(has);
    BattlePassManager::Instance()->OpenBattlePassPopup();
    Player::wait(1);
}

void openTrail(Has)
{
    openStore();
    FreeCarousel::FreeCarouselManager &trail = *FreeCarousel::FreeCarouselManager::Instance();
    // Moves past the gifts that aren't bought with money. This relies on the trail having one that
    // is. The steps are taken before the tap, so only the purchase itself counts as "trail gifts
    // +1".
    while (trail.offers()[trail.currentItem()].offerType != u"IAP")
        saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
    trail.OpenUI();
    Player::wait(2);
}

void openNoAdsOffer(Has has)
{
    openStore();
    // Given before the offer is requested, so that an owner of the token isn't shown the button.
    if (has == Has::All)
        EconomyManager::Instance()->GiveRemoveAdsToken();
    publish("remove_ads_prompt_enabled", "true");
    EconomyManager::Instance()->RequestRemoveAdsPopup();
    Player::wait(1);
}

void openBoardLevels(Has has)
{
    EconomyManager::Instance()->Give({"EVENT_TOKEN_VQ", 10}, Category::Cheat);
    const qsizetype levels = openBoard().CurrentConfig()->levels.size();
    // Starts at 1 to leave the first level open: NearlyAll has progress in the others, and only
    // All gets it for index 0 too. The button is then gone.
    for (int level = 1; level < levels && has != Has::Little; ++level)
        saved<SeltraneDataHandler>().SaveProgress("English", 0, 0, level);
    if (has == Has::All)
        saved<SeltraneDataHandler>().SaveProgress("English", 0, 0, 0);
    openBoard().LoadLandingPageScene();
    Player::wait(8);
}

void openGoods(Has has)
{
    // A hundred chips pay for any of the goods below, the dearest of which costs 60.
    EconomyManager::Instance()->Give({"EXCHANGE_CHIP", 100}, Category::Cheat);
    openFeasts(has);
    if (has == Has::All)
        saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(31);
    // The position in the list gives the button its name, from exchange0 for the gems to exchange4
    // for the avatar, so the order can't change without the table.
    publish("exchange_store_config", R"({"itemPools": [{"itemPoolID": 1, "items": [
        {"itemType": "GEM", "itemAmount": 15, "purchaseLimit": 2, "costExchangeChips": 10},
        {"itemType": "ENERGY", "itemAmount": 1, "purchaseLimit": 3, "costExchangeChips": 4},
        {"itemType": "UNLIMITED_LIVES", "itemID": "UNLIMITED_LIVES_30", "purchaseLimit": 1, "costExchangeChips": 20},
        {"itemType": "THEME", "itemID": "Balloon Valley", "purchaseLimit": 1, "costExchangeChips": 60},
        {"itemType": "PLAYER_AVATAR", "itemID": "31", "purchaseLimit": 1, "costExchangeChips": 30}]}]})");
    // Needed again, because openFeasts() announced its settings before this one was published.
    tellChange(Change::Settings);
    ShopManager::Instance()->OpenShop();
    Player::wait(3);
    tapItem("exchange");
    Player::wait(1);
}

void askForOtherGoods(Has)
{
    openStore();
    ShopManager::Instance()->OpenShop();
    Player::wait(3);
    tapItem("exchange");
    Player::wait(1);
    // Only opens the question about the price. The button under test, buyRefresh, is the one that
    // answers it.
    tapItem("exchangeRefresh");
    Player::wait(1);
}

void openGemPacks(Has has)
{
    // One earlier purchase ends the bonus: the pack then gives 150 gems instead of 225, which is
    // half as many again.
    if (has == Has::All)
        saved<PlayerStatsDataHandler>().SavePurchasedGemPackCount(1);
    openStore();
    ShopManager::Instance()->RefreshShop();
    ShopManager::Instance()->OpenShop("PacksHolder");
    Player::wait(3);
}

void openExtras(Has has)
{
    openStore();
    if (has == Has::All)
        EconomyManager::Instance()->GiveRemoveAdsToken();
    ShopManager::Instance()->OpenShop("REMOVE_ADS");
    Player::wait(3);
}

void askForLevelWithoutLives(Has)
{
    // Without lives the tap on the mode brings up the offer instead of a level. After the purchase
    // the level starts by itself.
    EconomyManager::Instance()->ResetBalance("ENERGY", Category::Cheat, 0);
    tapItem("modeNormalMode");
    Player::wait(1);
}

// Googletest reads this table when it registers the tests, before a game is running. Entries may
// therefore hold texts and functions, but mustn't ask the game for anything themselves.
std::vector<PaidButton> paidButtons()
{
    // For buttons whose text and effect don't depend on what the player has: the same outcome for
    // each value of `Has`.
    const auto always = [](const QString &outcome) { return QStringList{outcome, outcome, outcome}; };
    return {
        {"OwnedHint",
         [](Has has) {
             // The hints are given first, since typeRow() updates the buttons at its end; the
             // label then reads "3 owned".
             EconomyManager::Instance()->Give({"HINT_REVEAL_LETTER", 3}, Category::Cheat);
             typeRow(has);
         },
         "HINT_REVEAL_LETTER",
         {"3 owned: HINT_REVEAL_LETTER -1, letters seen +1", "3 owned: HINT_REVEAL_LETTER -1, letters seen +1", "off"}},
        {"LetterHint",
         typeRow,
         "HINT_REVEAL_LETTER",
         {"100 GEM: GEM -100, letters seen +1", "100 GEM: GEM -100, letters seen +1", "off"}},
        {"WrongLettersHint",
         typeRow,
         "HINT_REVEAL_KEYBOARD",
         {"50 GEM: GEM -50, keys known +3", "50 GEM: GEM -50, keys known +3", "off"}},
        {"RightLettersHint",
         typeRow,
         "HINT_REVEAL_KEYBOARD_CORRECT",
         {"50 GEM: GEM -50, keys known +3", "50 GEM: GEM -50, keys known +1", "off"}},
        {"MoreRows", loseDailyWord, "extraTriesGems", always("Guesses +2 40 GEM: GEM -40, rows +2")},
        {"LostWord", loseToday, "calendarPlay",
         always("Try again 10 GEM: GEM -10, day to play +1, day to try again -1")},
        {"MissedDay", missDay, "unlockForGems", always("Unlock 5 GEM: GEM -5, day to play +1, day to unlock -1")},
        {"Lives", askForLevelWithoutLives, "livesForGems", always("5 lives 100 GEM: ENERGY +5, GEM -100, rows +6")},
        {"AutomaticSwap",
         openCrossword,
         "HINT_QZ_AUTO_SWAP",
         {"30 GEM: GEM -30, swaps needed -1", "30 GEM: GEM -30, season levels +2, swaps needed -1",
          "30 GEM: GEM -30, swaps needed -1"}},
        {"Undo",
         openCrossword,
         "HINT_QZ_UNDO",
         {"15 GEM: nothing", "15 GEM: GEM -15, swaps left +1, swaps needed +1", "15 GEM: nothing"}},
        {"MoreSwaps", loseCrossword, "continueCurrency",
         always("Swaps +4 40 GEM: EVENT_TOKEN_QZ +1, GEM -40, swaps left +4")},
        {"CrosswordLives", openTowerLives, "livesPack", always("+5 lives 100 GEM: EVENT_TOKEN_QZ +5, GEM -100")},
        {"BoardWord", openLetterBoard, "HINT_VQ_REVEAL_RANDOM_WORD", always("40 GEM: GEM -40, words shown +1")},
        {"BoardCount", openLetterBoard, "HINT_VQ_REVEAL_WORD_COUNT", always("15 GEM: GEM -15, tiles counted +1")},
        {"PiecesForGems",
         openPieces,
         "themePieces1",
         {"x2 50 GEM: GEM -50, pieces +2", "x2 50 GEM: GEM -25, pieces +1", "x2 50 GEM: nothing"}},
        {"ManyPiecesForGems",
         openPieces,
         "themePieces11",
         {"x22 500 GEM: GEM -500, pieces +22", "x22 500 GEM: GEM -23, pieces +1", "x22 500 GEM: nothing"}},
        {"PiecesForTokens",
         openPiecesWithTokens,
         "themePieces1",
         {"x2 10/1 THEME_SHARD_TOKEN: THEME_SHARD_TOKEN -1, pieces +2",
          "x2 10/1 THEME_SHARD_TOKEN: GEM +25, THEME_SHARD_TOKEN -1, pieces +1",
          "x2 10/1 THEME_SHARD_TOKEN: GEM +50, THEME_SHARD_TOKEN -1"}},
        {"ManyPiecesForTokens",
         openPiecesWithTokens,
         "themePieces11",
         {"x22 10/10 THEME_SHARD_TOKEN: THEME_SHARD_TOKEN -10, pieces +22",
          "x22 10/10 THEME_SHARD_TOKEN: GEM +477, THEME_SHARD_TOKEN -10, pieces +1",
          "x22 10/10 THEME_SHARD_TOKEN: GEM +500, THEME_SHARD_TOKEN -10"}},
        {"WheelSpin", openWheel, "wheelSpin", always("Spin 20 GEM: GEM -10, spins +1")},
        {"SeasonLevel",
         openSeason,
         "seasonSkip",
         {"Unlock 20 GEM: GEM -20, season levels +1", "Unlock 98 GEM: GEM -98, season levels +1", ""}},
        {"Avatar", openAvatars, "avatar31Buy", {"x50 GEM: GEM -50, avatars +1", "x50 GEM: GEM -50, avatars +1", ""}},
        {"Name", openNaming, "saveName", {"Save: called Léa +1", "Save x10 GEM: GEM -10, called Léa +1", "off"}},
        {"SeasonPass",
         openSeasonOffer,
         "buySeasonPass",
         {"€4.99 x100 GEM_L x3 HINT_REVEAL_LETTER x3 HINT_REVEAL_KEYBOARD: GEM +100, HINT_REVEAL_KEYBOARD +3, "
          "HINT_REVEAL_LETTER +3, avatars +1, season pass +1",
          "€4.99 x100 GEM_L x3 HINT_REVEAL_LETTER x3 HINT_REVEAL_KEYBOARD: GEM +100, HINT_REVEAL_KEYBOARD +3, "
          "HINT_REVEAL_LETTER +3, avatars +1, season pass +1",
          ""}},
        {"TrailGift", openTrail, "claimOffer",
         always("€2.99 GEM 300 HINT_REVEAL_LETTER 5 HINT_REVEAL_KEYBOARD_CORRECT 3: GEM +300, "
                "HINT_REVEAL_KEYBOARD_CORRECT +3, HINT_REVEAL_LETTER +5, trail gifts +1")},
        {"NoAdsOffer", openNoAdsOffer, "buyNoAds", {"€4.99: ads -1, thanks +1", "€4.99: ads -1, thanks +1", ""}},
        {"BoardLevel",
         openBoardLevels,
         "boardLevel1",
         {"5: EVENT_TOKEN_VQ -5, open boards +1", "5: EVENT_TOKEN_VQ -5, open boards +1", ""}},
        {"Gems", openGoods, "exchange0", always("Gems x15 10: EXCHANGE_CHIP -10, GEM +15")},
        {"Life", openGoods, "exchange1", always("Lives x1 4: ENERGY +1, EXCHANGE_CHIP -4")},
        {"TimeWithoutDefeats", openGoods, "exchange2",
         always("Unlimited lives 30 min 20: EXCHANGE_CHIP -20, minutes without defeats +30")},
        {"Picture",
         openGoods,
         "exchange3",
         {"Theme EPIC 60: EXCHANGE_CHIP -60, behind it Balloon Valley +1, behind it nothing -1, pieces +9",
          "Theme EPIC 60: EXCHANGE_CHIP -60, GEM +100, behind it Balloon Valley +1, behind it Farm Life -1, pieces +5",
          ""}},
        {"Portrait",
         openGoods,
         "exchange4",
         {"Avatar 30: EXCHANGE_CHIP -30, avatars +1", "Avatar 30: EXCHANGE_CHIP -30, avatars +1", ""}},
        {"OtherGoods", askForOtherGoods, "buyRefresh", always("10 GEM: GEM -10, changes of goods -1")},
        {"GemPack",
         openGemPacks,
         "buyHC_S",
         {"€1.99 GEM_M 150 with bonus 225: GEM +225", "€1.99 GEM_M 150 with bonus 225: GEM +225",
          "€1.99 GEM_M 150: GEM +150"}},
        {"NoAds",
         openExtras,
         "buyREMOVE_ADS",
         {"€4.99 REMOVE_ADS_TOKEN 1: ads -1, thanks +1", "€4.99 REMOVE_ADS_TOKEN 1: ads -1, thanks +1", ""}},
        {"Valentine",
         [](Has has) { openShop(has, "VALENTINE_DAY_BUNDLE"); },
         "buyVALENTINE_DAY_BUNDLE",
         {"€4.99 Valentine's Day GEM_M 500 HINT_REVEAL_LETTER 8: GEM +500, HINT_REVEAL_LETTER +8, "
          "behind it Valentines Day +1, behind it nothing -1, pieces +6",
          "€4.99 Valentine's Day GEM_M 575 HINT_REVEAL_LETTER 8: GEM +575, HINT_REVEAL_LETTER +8, "
          "behind it Farm Life -1, behind it Valentines Day +1, pieces +3",
          "€4.99 GEM_M 650 HINT_REVEAL_LETTER 8: GEM +650, HINT_REVEAL_LETTER +8"}},
        {"Clover",
         [](Has has) { openShop(has, "ST_PATRICK_BUNDLE"); },
         "buyST_PATRICK_BUNDLE",
         {"€4.99 Clover Meadow GEM_M 500 HINT_REVEAL_KEYBOARD 8: GEM +500, HINT_REVEAL_KEYBOARD +8, behind it Clover "
          "Meadow +1, behind it nothing -1, pieces +4",
          "€4.99 Clover Meadow GEM_M 550 HINT_REVEAL_KEYBOARD 8: GEM +550, HINT_REVEAL_KEYBOARD +8, "
          "behind it Clover Meadow +1, behind it Farm Life -1, pieces +2",
          "€4.99 GEM_M 600 HINT_REVEAL_KEYBOARD 8: GEM +600, HINT_REVEAL_KEYBOARD +8"}},
        {"Easter",
         [](Has has) { openShop(has, "EASTER_BUNDLE"); },
         "buyEASTER_BUNDLE",
         {"€4.99 Easter Morning GEM_M 500 HINT_REVEAL_LETTER 8: GEM +500, HINT_REVEAL_LETTER +8, behind it Easter "
          "Morning +1, behind it nothing -1, pieces +6",
          "€4.99 Easter Morning GEM_M 575 HINT_REVEAL_LETTER 8: GEM +575, HINT_REVEAL_LETTER +8, "
          "behind it Easter Morning +1, behind it Farm Life -1, pieces +3",
          "€4.99 GEM_M 650 HINT_REVEAL_LETTER 8: GEM +650, HINT_REVEAL_LETTER +8"}},
        {"DragonBoat",
         [](Has has) { openShop(has, "DRAGON_BOAT_BUNDLE"); },
         "buyDRAGON_BOAT_BUNDLE",
         {"€4.99 Dragon Boats GEM_M 500 HINT_REVEAL_KEYBOARD 8: GEM +500, HINT_REVEAL_KEYBOARD +8, behind it Dragon "
          "Boats +1, behind it nothing -1, pieces +12",
          "€4.99 Dragon Boats GEM_M 650 HINT_REVEAL_KEYBOARD 8: GEM +650, HINT_REVEAL_KEYBOARD +8, "
          "behind it Dragon Boats +1, behind it Farm Life -1, pieces +6",
          "€4.99 GEM_M 800 HINT_REVEAL_KEYBOARD 8: GEM +800, HINT_REVEAL_KEYBOARD +8"}},
        {"Winter", [](Has has) { openShop(has, "CHRISTMAS_PACK"); }, "buyCHRISTMAS_PACK",
         always(
             "€4.99 GEM_M 600 HINT_REVEAL_LETTER 10 HINT_REVEAL_KEYBOARD 10 HINT_REVEAL_KEYBOARD_CORRECT 10: GEM +600, "
             "HINT_REVEAL_KEYBOARD +10, HINT_REVEAL_KEYBOARD_CORRECT +10, HINT_REVEAL_LETTER +10, avatars +1")},
        {"SuperPack", [](Has has) { openShop(has, "SUPER_BUNDLE"); }, "buySUPER_BUNDLE",
         always("€6.99 GEM_M 400 HINT_REVEAL_LETTER 5 HINT_REVEAL_KEYBOARD 5: GEM +400, HINT_REVEAL_KEYBOARD +5, "
                "HINT_REVEAL_LETTER +5")},
        {"ExtremePack", [](Has has) { openShop(has, "EXTREME_BUNDLE"); }, "buyEXTREME_BUNDLE",
         always("€14.99 GEM_M 1200 HINT_REVEAL_LETTER 12 HINT_REVEAL_KEYBOARD 12 HINT_REVEAL_KEYBOARD_CORRECT 12: GEM "
                "+1200, HINT_REVEAL_KEYBOARD +12, HINT_REVEAL_KEYBOARD_CORRECT +12, HINT_REVEAL_LETTER +12")},
        {"LetterBoardPack",
         [](Has has) {
             // The event has to be running before the shop opens, because the pack sells hints for
             // it.
             openBoard();
             openShop(has, "BUNDLE_VQ");
         },
         "buyBUNDLE_VQ",
         always("€4.99 GEM_M 300 HINT_VQ_REVEAL_RANDOM_WORD 10 HINT_VQ_REVEAL_WORD_COUNT 10: GEM +300, "
                "HINT_VQ_REVEAL_RANDOM_WORD +10, HINT_VQ_REVEAL_WORD_COUNT +10")},
        {"CrosswordPack",
         [](Has has) {
             openTower();
             openShop(has, "BUNDLE_QZ");
         },
         "buyBUNDLE_QZ",
         always("€4.99 GEM_M 300 HINT_QZ_AUTO_SWAP 10 HINT_QZ_UNDO 10: GEM +300, HINT_QZ_AUTO_SWAP +10, HINT_QZ_UNDO "
                "+10")},
        {"Milestone1", [](Has has) { openOffer(has, "offerMILESTONE_BUNDLE_1", 6); }, "buyBundle",
         always("€1.99 x300 GEM x5 HINT_REVEAL_LETTER: GEM +300, HINT_REVEAL_LETTER +5")},
        {"Milestone2", [](Has has) { openOffer(has, "offerMILESTONE_BUNDLE_2", 11); }, "buyBundle",
         always("€4.99 x700 GEM x10 HINT_REVEAL_LETTER x10 HINT_REVEAL_KEYBOARD: GEM +700, HINT_REVEAL_KEYBOARD +10, "
                "HINT_REVEAL_LETTER +10")},
        {"Milestone3",
         [](Has has) { openOffer(has, "offerMILESTONE_BUNDLE_3", 21); },
         "buyBundle",
         {"€9.99 Starry Orbit x1500 GEM x15 HINT_REVEAL_LETTER x15 HINT_REVEAL_KEYBOARD x15 "
          "HINT_REVEAL_KEYBOARD_CORRECT: GEM +1500, HINT_REVEAL_KEYBOARD +15, HINT_REVEAL_KEYBOARD_CORRECT +15, "
          "HINT_REVEAL_LETTER +15, behind it Starry Orbit +1, behind it nothing -1, pieces +12",
          "€9.99 Starry Orbit x1650 GEM x15 HINT_REVEAL_LETTER x15 HINT_REVEAL_KEYBOARD x15 "
          "HINT_REVEAL_KEYBOARD_CORRECT: GEM +1650, HINT_REVEAL_KEYBOARD +15, HINT_REVEAL_KEYBOARD_CORRECT +15, "
          "HINT_REVEAL_LETTER +15, behind it Farm Life -1, behind it Starry Orbit +1, pieces +6",
          "€9.99 x1800 GEM x15 HINT_REVEAL_LETTER x15 HINT_REVEAL_KEYBOARD x15 HINT_REVEAL_KEYBOARD_CORRECT: GEM "
          "+1800, HINT_REVEAL_KEYBOARD +15, HINT_REVEAL_KEYBOARD_CORRECT +15, HINT_REVEAL_LETTER +15"}},
        {"SmallStarterPack",
         [](Has has) {
             // Published first, so that tellChange() in openFeasts(), which openOffer() reaches
             // through openBundles(), announces it too.
             publish("StarterPackBundle", "1");
             openOffer(has, "offerSTARTER_PACK_SMALL");
         },
         "buyBundle",
         {"€0.99 Lemon Coast x150 GEM x3 HINT_REVEAL_LETTER: GEM +150, HINT_REVEAL_LETTER +3, avatars +1, behind it "
          "Lemon Coast +1, behind it nothing -1, pieces +4",
          "€0.99 Lemon Coast x200 GEM x3 HINT_REVEAL_LETTER: GEM +200, HINT_REVEAL_LETTER +3, avatars +1, "
          "behind it Farm Life -1, behind it Lemon Coast +1, pieces +2",
          "€0.99 x250 GEM x3 HINT_REVEAL_LETTER: GEM +250, HINT_REVEAL_LETTER +3, avatars +1"}},
        {"StarterPack",
         [](Has has) { openOffer(has, "offerSTARTER_PACK"); },
         "buyBundle",
         {"€1.99 Balloon Valley x300 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +300, "
          "HINT_REVEAL_KEYBOARD +5, HINT_REVEAL_LETTER +5, avatars +1, behind it Balloon Valley +1, behind it nothing "
          "-1, pieces +9",
          "€1.99 Balloon Valley x400 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +400, "
          "HINT_REVEAL_KEYBOARD +5, HINT_REVEAL_LETTER +5, avatars +1, behind it Balloon Valley +1, behind it Farm "
          "Life -1, pieces +5",
          "€1.99 x525 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +525, HINT_REVEAL_KEYBOARD +5, "
          "HINT_REVEAL_LETTER +5, avatars +1"}},
    };
}

} // namespace

TEST_P(PaidButtons, BringWhatTheySay)
{
    const PaidButton &button = GetParam();
    QStringList outcomes;
    // Each round starts from a new player, so nothing bought in one shows up in the next. The
    // order has to match the outcomes in the table.
    for (const Has has : {Has::Little, Has::NearlyAll, Has::All}) {
        becomeNewPlayer();
        button.open(has);
        picture(QStringLiteral("paid-%1-%2").arg(button.name).arg(int(has)));
        outcomes << press(button.button);
        picture(QStringLiteral("paid-%1-%2-after").arg(button.name).arg(int(has)));
    }
    // Compares the three outcomes as one text, one on each line, so a failure shows all of them
    // together and not just the first that differs.
    EXPECT_EQ(outcomes.join('\n').toStdString(), button.outcomes.join('\n').toStdString());
}

INSTANTIATE_TEST_SUITE_P(All, PaidButtons, testing::ValuesIn(paidButtons()),
                         [](const auto &info) { return std::string(info.param.name); });
