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
#include "LiveEvents/EventsManager.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalServices.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/ExchangeStoreDataHandler.h"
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

#include <QQuickWindow>

using namespace Pelmora;

namespace {

enum class Has { Little, NearlyAll, All }; // of what the button sells

// A button that takes gems, tokens or money. What it says, and what the player and the game have more or less of
// afterwards, for each of the three. "off": it can't be pressed; "": it isn't there.
struct PaidButton
{
    const char *name;
    void (*open)(Has has);
    const char *button;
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
    std::unique_ptr<QTemporaryDir> m_phone;
};

// --- What there is ---

ThemeShardingManager &themes()
{
    return *ThemeShardingManager::Instance();
}

int piecesOf(const ThemePack &theme)
{
    return std::min(themes().GetCollectedPiecesCount(theme), theme.TotalPiecesCount());
}

Facts wordFacts(const BaseGameController &game)
{
    Facts facts;
    for (int i = 0; i < game.Difficulty(); ++i) {
        if (LetterTileController *tile = game.GetTile(i))
            facts["letters seen"] += Player::findText(tile, game.CorrectWord.mid(i, 1)) != nullptr;
    }
    for (const KeyboardButton *key : game.Keyboard->keys())
        facts["keys known"] += key->check() != LetterCheck::Default;
    facts["rows"] = game.MaxAttempts;
    return facts;
}

Facts factsNow()
{
    Facts facts;
    const Belongings all = Belongings::inGame();
    for (const QLatin1String id : CurrencyIds::All)
        facts[id] = all.balance(id); // with what is still on its way
    for (const ThemePack &theme : themes().themesData.AllThemes)
        facts["pieces"] += piecesOf(theme);
    facts["ads"] = !EconomyManager::Instance()->playerOwnsRemoveAdsToken;
    facts["thanks"] = Player::findText(Stage::instance().window()->contentItem(), "No more ads. Thank you!") != nullptr;
    facts["changes of goods"] = saves().ExchangeStoreDataHandler->CurrentRefreshAmount();
    const QString chosen = BackgroundPicture::instance().property("chosen").toString();
    facts["behind it " + (chosen.isEmpty() ? QStringLiteral("nothing") : chosen)] = 1;
    if (const auto *day = Stage::instance().window()->contentItem()->findChild<QQuickItem *>("calendarPlay"))
        facts["day to " + day->property("text").toString().toLower()] = 1;
    facts["avatars"] = int(saves().PlayerStatsDataHandler->GetAllUnlockedAvatarIDs()->size());
    facts["names"] = saves().PlayerStatsDataHandler->GetPlayerNameChangeCount();
    facts["season levels"] = saves().BattlePassDataHandler->GetCurrentLevel();
    facts["spins"] = saves().RouletteDataHandler->GetSpinsPaidUsedToday();
    facts["open boards"] = !saves().SeltraneDataHandler->GetUnlockedLevelBoard("English").isEmpty();
    const auto shown = [](const SeltraneDataHandler::Tiles &tiles) { return tiles ? int(tiles->size()) : 0; };
    facts["words shown"] = shown(saves().SeltraneDataHandler->GetRandomWordHintTiles("English")) > 0;
    facts["tiles counted"] = shown(saves().SeltraneDataHandler->GetWordCountHintTiles("English"));
    if (const auto *game = Scenes::instance().find<BaseGameController>())
        facts.insert(wordFacts(*game));
    if (const auto *game = Scenes::instance().find<Trellune::GameplayController>()) {
        facts["swaps needed"] = int(solve(game->puzzle()).size());
        facts["swaps left"] = game->puzzle().remainingSwaps();
    }
    return facts;
}

QString difference(const Facts &before, const Facts &after)
{
    QStringList changes;
    Facts all = before;
    all.insert(after);
    for (const QString &name : all.keys()) {
        if (const int change = after.value(name) - before.value(name))
            changes << QStringLiteral("%1 %2%3").arg(name, change > 0 ? "+" : "").arg(change);
    }
    return changes.isEmpty() ? QStringLiteral("nothing") : changes.join(", ");
}

// --- What a button says ---

QString saidBy(const QQuickItem *button)
{
    if (const auto *hint = qobject_cast<const HintButton *>(button))
        return QStringLiteral("%1 %2")
            .arg(hint->amount)
            .arg(hint->payment == HintPaymentType::Gems ? hint->currency : "owned");
    QStringList words{button->property("text").toString(), button->property("priceText").toString()};
    const QQuickItem *offer = button;
    while (offer && !offer->property("rewards").isValid())
        offer = offer->parentItem();
    const QVariantList rewards = offer ? offer->property("rewards").toList() : QVariantList();
    for (const QVariant &reward : rewards) {
        const QVariantMap map = reward.toMap();
        words << map["name"].toString() << map["text"].toString() << map["icon"].toString().section('/', -1)
              << map["amount"].toString();
    }
    if (const int amount = offer ? offer->property("amountWithBonus").toInt() : 0; amount > 0)
        words << QStringLiteral("with bonus %1").arg(amount);
    if (!words[1].isEmpty())
        words << button->property("priceIcon").toString().section('/', -1);
    words.removeAll(QString());
    return words.join(' ').simplified();
}

void PaidButtons::becomeNewPlayer()
{
    stop();
    m_phone = std::make_unique<QTemporaryDir>();
    otherFolder = m_phone->path();
    setDataDirectory(folder());
    Platform::setServices(Platform::Local::makeServices({}));
    startInMenu("English");
    saves().PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
    EconomyManager::Instance()->ResetBalance("GEM", Category::Cheat, 1'000);
}

// As the player sees it: nothing is to be had in a place that he can't reach.
QString PaidButtons::press(const QString &button)
{
    QQuickItem *item = find(button);
    if (!item)
        return {};
    if (!item->isEnabled())
        return QStringLiteral("off");
    const QString said = saidBy(item);
    const Facts before = factsNow();
    Player::tap(item);
    Player::wait(5);
    return said + ": " + difference(before, factsNow());
}

// --- The ways to the buttons ---

void withoutAds()
{
    Platform::Local::Screen::instance().adsReady = false;
}

// A full row is typed, with a letter that isn't in the word. `Has` tells how much of the word the player knows from
// hints: nothing, all but one letter, or all.
void typeRow(Has has)
{
    withoutAds();
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
    auto *game = Scenes::instance().find<BaseGameController>();
    int secret = 0;
    while (game->CorrectWord.count(game->CorrectWord[secret]) > 1)
        ++secret;
    for (int i = 0; i < game->Difficulty() && has != Has::Little; ++i) {
        if (i != secret || has == Has::All)
            game->RevealLetterByIndex(i);
    }
    QString other = "XQZJV";
    other.removeIf([&](QChar letter) { return game->CorrectWord.contains(letter); });
    Player::type(QString(game->Difficulty(), other[0]));
    auto *hints = Scenes::instance().find<HintsController>();
    hints->UpdateHintButtons();
    for (HintButton *hint : hints->findChildren<HintButton *>())
        hint->setObjectName(hint->iconName.section('/', -1));
    Player::wait(1);
}

void finishPictures(Has has)
{
    ThemePack last;
    for (const ThemePack &theme : themes().themesData.AllThemes)
        last = theme.themeType == ThemeType::Premium ? theme : last;
    if (has != Has::Little)
        themes().UnlockAllThemes();
    if (has == Has::NearlyAll)
        saves().NormalModeDataHandler->SaveCollectedThemePiece(last.themeID, -1);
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
    EconomyManager::Instance()->Give({"THEME_SHARD_TOKEN", 10}, Category::Cheat);
    openPieces(has);
}

// Half of each picture, or all of them, and one of them lies behind the game.
void openFeasts(Has has)
{
    for (const ThemePack &theme : themes().themesData.AllThemes)
        saves().NormalModeDataHandler->SaveCollectedThemePiece(theme.themeID, theme.TotalPiecesCount() * int(has) / 2);
    if (has != Has::Little)
        themes().SelectTheme("Farm Life");
    for (const char *feast : {"valentine_day", "st_patrick", "easter", "dragon_boat"})
        publish(feast + QStringLiteral("_bundle_config"), R"({"IsEnabled": true, "EndTime": "2026-03-20"})");
    tellChange(Change::Settings);
    openStore();
}

void openShop(Has has)
{
    openFeasts(has);
    ShopManager::Instance()->OpenShop("VALENTINE_DAY_BUNDLE");
    Player::wait(3);
}

void openBundles(Has has)
{
    openFeasts(has);
    saves().PlayerStatsDataHandler->SavePlayerLevel(21);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(6);
    for (int popup = 0; popup < 3; ++popup) { // that came by themselves
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
}

void openStarterPack(Has has)
{
    openBundles(has);
    tapItem("offerSTARTER_PACK");
    Player::wait(1);
}

void missDay(Has has)
{
    withoutAds();
    const DateTime day = today().addDays(-4);
    const int guesses = has == Has::Little ? 0 : has == Has::NearlyAll ? 3 : 6;
    for (int guess = 1; guess <= guesses; ++guess)
        saves().DailyDataHandler->SaveAttemptData(day, "English", 5, "CRANE", "SLOTH", guess == 6, false);
    DailyWordCalendarReworked::Open(5, day);
    Player::wait(2);
    tapItem(qPrintable("day" + count(day.day())));
    Player::wait(1);
}

void loseToday(Has)
{
    withoutAds();
    for (int guess = 1; guess <= 6; ++guess)
        saves().DailyDataHandler->SaveAttemptData(today(), "English", 5, "CRANE", "SLOTH", guess == 6, false);
    DailyWordCalendarReworked::Open(5, today());
    Player::wait(2);
}

Trellune::TrelluneManager &openTower()
{
    Trellune::TrelluneManager::Instance()->ForceInitialize();
    saves().TrelluneDataHandler->SetTutorialAsCompleted();
    saves().TrelluneDataHandler->SetHelpPopupOpened();
    return *Trellune::TrelluneManager::Instance();
}

void openCrossword(Has has)
{
    withoutAds();
    openTower();
    saves().TrelluneDataHandler->RegisterVictory("English", 15, 0); // its letters come more than once
    openTower().LoadGameplayScene();
    Player::wait(6);
    const auto *game = Scenes::instance().find<Trellune::GameplayController>();
    if (has == Has::NearlyAll)
        swapCrosswordLetters(solve(game->puzzle()).size() - 1);
    Player::wait(2);
}

void loseCrossword(Has)
{
    openCrossword(Has::Little);
    auto *game = Scenes::instance().find<Trellune::GameplayController>();
    const QList<Position> cells = game->puzzle().cells();
    const auto other = std::ranges::find_if(
        cells, [&](Position cell) { return game->puzzle().letter(cell) != game->puzzle().letter(cells[0]); });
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
    EconomyManager::Instance()->ResetBalance("EVENT_TOKEN_QZ", Category::Cheat, int(has) * 2);
    tapItem("trelluneLives");
    Player::wait(1);
}

Seltrane::SeltraneManager &openBoard()
{
    Seltrane::SeltraneManager::Instance()->ForceInitialize();
    saves().SeltraneDataHandler->RegisterGameplayTutorialAsCompleted();
    saves().SeltraneDataHandler->RegisterLandingTutorialAsCompleted();
    return *Seltrane::SeltraneManager::Instance();
}

void openLetterBoard(Has)
{
    withoutAds();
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
    saves().EndlessDataHandler->SetCurrentLevel("English", 60);
    RouletteManager::Instance()->OpenRoulettePanel(false); // its day begins
    Player::wait(3);
    RouletteManager::Instance()->CloseRoulettePanel(false);
    for (int i = 0; i < 3; ++i) {
        saves().RouletteDataHandler->AddSpinFreeUsedToday();
        saves().RouletteDataHandler->AddSpinRVAdUsedToday();
    }
    RouletteManager::Instance()->OpenRoulettePanel(false);
    Player::wait(3);
    device().random.seed(7); // always the same prize: ten gems
}

void openSeason(Has has)
{
    const int last = BattlePassManager::Instance()->battlePassSetting.LastLevel();
    const int level = has == Has::Little ? 0 : has == Has::NearlyAll ? last - 1 : last;
    saves().BattlePassDataHandler->SetCurrentLevel(level);
    for (int reached = 0; reached < level; ++reached)
        saves().BattlePassDataHandler->SetMileStoneFreeClaimed(reached, true);
    BattlePassManager::Instance()->Open();
    Player::wait(2);
    Player::pressKey(Qt::Key_Back); // the explanation
    Player::wait(1);
}

void openAvatars(Has has)
{
    if (has == Has::All) {
        saves().PlayerStatsDataHandler->SaveUnlockedAvatarID(31);
        saves().PlayerStatsDataHandler->SaveClaimedAvatarID(31);
    }
    GameManager::Instance()->LoadPlayerProfileScene();
    Player::wait(5);
    tapItem("avatarType2");
    Player::wait(1);
}

void askForOtherGoods(Has)
{
    openStore();
    ShopManager::Instance()->OpenShop();
    Player::wait(3);
    tapItem("exchange");
    Player::wait(1);
    tapItem("exchangeRefresh");
    Player::wait(1);
}

void openGemPacks(Has has)
{
    if (has == Has::All)
        saves().PlayerStatsDataHandler->SavePurchasedGemPackCount(1);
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
    EconomyManager::Instance()->ResetBalance("ENERGY", Category::Cheat, 0);
    tapItem("modeNormalMode");
    Player::wait(1);
}

std::vector<PaidButton> paidButtons()
{
    const auto always = [](const QString &outcome) { return QStringList{outcome, outcome, outcome}; };
    return {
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
        {"CrosswordLives", openTowerLives, "livesPack", always("Lives +5 100 GEM: EVENT_TOKEN_QZ +5, GEM -100")},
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
         {"20: GEM -20, season levels +1", "98: GEM -98, season levels +1", ""}},
        {"Avatar", openAvatars, "avatar31Buy", {"x50 GEM: GEM -50, avatars +1", "x50 GEM: GEM -50, avatars +1", ""}},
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
         openShop,
         "buyVALENTINE_DAY_BUNDLE",
         {"€4.99 Valentine's Day GEM_M 500 HINT_REVEAL_LETTER 8: GEM +500, HINT_REVEAL_LETTER +8, "
          "behind it Valentines Day +1, behind it nothing -1, pieces +6",
          "€4.99 Valentine's Day GEM_M 575 HINT_REVEAL_LETTER 8: GEM +575, HINT_REVEAL_LETTER +8, pieces +3",
          "€4.99 GEM_M 650 HINT_REVEAL_LETTER 8: GEM +650, HINT_REVEAL_LETTER +8"}},
        {"StarterPack",
         openStarterPack,
         "buyBundle",
         {"€1.99 Balloon Valley x300 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +300, "
          "HINT_REVEAL_KEYBOARD +5, HINT_REVEAL_LETTER +5, avatars +1, behind it Balloon Valley +1, behind it nothing "
          "-1, pieces +9",
          "€1.99 Balloon Valley x400 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +400, "
          "HINT_REVEAL_KEYBOARD +5, HINT_REVEAL_LETTER +5, avatars +1, pieces +5",
          "€1.99 x525 GEM x5 HINT_REVEAL_LETTER x5 HINT_REVEAL_KEYBOARD: GEM +525, HINT_REVEAL_KEYBOARD +5, "
          "HINT_REVEAL_LETTER +5, avatars +1"}},
    };
}

} // namespace

TEST_P(PaidButtons, BringWhatTheySay)
{
    const PaidButton &button = GetParam();
    QStringList outcomes;
    for (const Has has : {Has::Little, Has::NearlyAll, Has::All}) {
        becomeNewPlayer();
        button.open(has);
        picture(QStringLiteral("paid-%1-%2").arg(button.name).arg(int(has)));
        outcomes << press(button.button);
        picture(QStringLiteral("paid-%1-%2-after").arg(button.name).arg(int(has)));
    }
    EXPECT_EQ(outcomes.join('\n').toStdString(), button.outcomes.join('\n').toStdString());
}

INSTANTIATE_TEST_SUITE_P(All, PaidButtons, testing::ValuesIn(paidButtons()),
                         [](const auto &info) { return std::string(info.param.name); });
