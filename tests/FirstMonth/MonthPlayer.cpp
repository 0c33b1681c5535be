/*
 * Steers the game with taps, keys and waits, and records in the diary what happens meanwhile.
 * beginDay starts the game at the day's time and endDay stops it; the games in between start from
 * the main menu and lead back to it. comesTo, rest and the loops around a word wait in small steps
 * and call answerInterrupt, so that a popup doesn't block the play. Signal handlers and
 * answerInterrupt write to now(), the last diary entry, so a day must have begun before anything
 * is recorded.
 */
#include "FirstMonth/MonthPlayer.h"

#include "Calendar/Results/DailyProgressPopups.h"
#include "Classic/ClassicController.h"
#include "Classic/Results/EndGameScreen.h"
#include "Core/GameLogic/LevelCompleteScreen.h"
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/BasePopup.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintButton.h"
#include "Economy/Panels/EconomyRewardsPanel.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Levels/NormalModeController.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Local/LocalScreen.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "PrizeWheel/RoulettePanel.h"
#include "Shell/GameManager.h"
#include "Themes/LevelRewardScreenController.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemePieceScreenController.h"
#include "Tutorial/FTUETutorialController.h"

#include <QQuickWindow>

using namespace Pelmora;
using Platform::Local::Screen;

namespace {

constexpr double Haste = 8;       // how much faster the game's clock runs, so that animations take few frames
constexpr double Step = 0.05;     // real seconds
// At one Step each, 4,000 passes last 200 real seconds, which is 1,600 seconds of game time at a
// Haste of 8.
constexpr int LongEnough = 4'000; // steps

const DateTime FirstDay(2026, 9, 7, 9, 0, 0, DateTime::Kind::Utc);

// Number of guesses for each word in turn; 0: not solved.
constexpr int Luck[] = {4, 3, 5, 4, 6, 4, 2, 5, 0, 4, 3, 5};

// Null matches no type, because qobject_cast returns null for it. interrupt() relies on this for
// items that aren't a View.
template<typename... Types>
bool isAny(const View *view)
{
    return (qobject_cast<const Types *>(view) || ...);
}

// The menu controller alone doesn't prove it: while a word game exists, this is false.
bool isInMenu()
{
    return MainMenuController::Instance() && !Scenes::instance().find<ClassicController>();
}

} // namespace

MonthPlayer::MonthPlayer()
{
    makeScreensAtOnce(); // to save time
    knowsTheGame = false;
    // With m_listener as the context, the connection ends together with this object, which the
    // lambda uses.
    QObject::connect(&Screen::instance(), &Screen::adStarted, &m_listener, [this](const Platform::Local::TestAd &ad) {
        if (ad.format == Platform::AdFormat::Rewarded)
            ++now().adsAsked;
        else
            now().ads.append(ad.placement);
    });
    // The banner can be shown many times a day but is listed once.
    QObject::connect(&Screen::instance(), &Screen::bannerChanged, &m_listener, [this](bool shown) {
        if (shown && !now().ads.contains("banner"))
            now().ads.append("banner");
    });
}

MonthPlayer::~MonthPlayer()
{
    stop();
    // The frame loop is shared, so its speed and clock are set back for whatever runs next.
    FrameLoop::instance().setTimeScale(1);
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc));
}

// --- A day ---

void MonthPlayer::beginDay(int day)
{
    // Day 1 is the first day itself; day 17 falls on 23 September.
    beginDay(day, FirstDay.addDays(day - 1));
}

void MonthPlayer::beginDay(int day, const DateTime &time)
{
    // The entry must exist before start(), because the handlers write to the last one. It takes
    // over yesterday's balances, so that the first change of the day is measured against them.
    diary.append(DiaryDay{.day = day});
    const QMap<QString, int> before = diary.size() > 1 ? diary[diary.size() - 2].left : QMap<QString, int>();
    now().left = before;
    if (diary.size() == 1)
        device().random.seed(1); // the same month whatever was played before
    FrameLoop::instance().setTimeScale(1);
    FrameLoop::instance().useManualTime(time);
    start();
    FrameLoop::instance().setTimeScale(Haste);
    QObject::connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, &m_listener,
                     [this](const QString &currency, int balance) {
                         // exchange() stores the new balance and returns the old one, or 0 for a
                         // currency not seen before. From 40 to 55 adds 15 to earned, from 55 to
                         // 30 adds 25 to spent.
                         const int change = balance - std::exchange(now().left[currency], balance);
                         (change > 0 ? now().earned : now().spent)[currency] += std::abs(change);
                     });
    if (diary.size() == 1) {
        tap("languageEN");
        passTutorial();
    }
    settleInMenu();
    lookForNews();
}

// Settles first, so that late popups still belong to this day, and reads the level and the next
// feature before stop() ends the game.
void MonthPlayer::endDay()
{
    settleInMenu();
    lookForNews();
    const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    now().level = stats.GetActiveLevelData().Level;
    now().waitsFor = nextFeature();
    emit FrameLoop::instance().paused(); // the phone first sends the game to the background
    stop();
}

void MonthPlayer::passTutorial()
{
    for (int i = 0; i < LongEnough && !(isInMenu() && sees("daily5")); ++i) {
        const auto *lesson = Scenes::instance().find<FTUETutorialController>();
        if (answerInterrupt())
            continue;
        // The very first attempt of level 0 is PLATE; after that, each lesson gets its correct
        // word.
        if (hasResults() && sees("Continue"))
            tap("Continue");
        else if (lesson && !lesson->CorrectWord.isEmpty() && !lesson->DidPlayerWin)
            typeWord(lesson->CurrentLevel == 0 && lesson->Attempts.isEmpty() ? QStringLiteral("PLATE")
                                                                             : lesson->CorrectWord);
        Player::wait(Step * 4);
    }
    if (!isInMenu())
        picture("month-stuck");
    ASSERT_TRUE(isInMenu());
}

// --- Games ---

void MonthPlayer::typeWord(const QString &word)
{
    // Typing is an action of the player, so a popup that follows starts a new row.
    m_row = 0;
    const qsizetype before = board() ? board()->Attempts.size() : 0;
    for (const QChar letter : word)
        emit KeyboardEvents::instance().OnKeyboardButtonPressed(letter);
    emit KeyboardEvents::instance().OnSubmitButtonPressed();
    // Waits until the attempt is counted, but at most 20 steps, which is one second, in case the
    // word isn't accepted.
    for (int i = 0; i < 20 && board() && board()->Attempts.size() == before; ++i)
        Player::wait(Step);
    Player::wait(0.25); // until the row is revealed
}

void MonthPlayer::playDailyWord(int length)
{
    m_row = 0;
    MainMenuController::Instance()->StartDailyWord(length);
    playWord();
    leaveResults();
}

void MonthPlayer::playMode(const QString &name, int words)
{
    m_row = 0;
    MainMenuController::Instance()->enterMode(name);
    for (int word = 0; word < words; ++word) {
        playWord();
        if (word + 1 < words) {
            // Becomes null when the old board is destroyed. Waiting for that keeps the next
            // playWord() from picking up the finished board.
            const QPointer<ClassicController> last = board();
            last->ShowInterAndContinue();
            comesTo([&] { return !last; });
        }
    }
    leaveResults();
}

void MonthPlayer::playWord()
{
    const auto isReady = [] { return board() && !board()->CorrectWord.isEmpty() && !board()->DidPlayerWin; };
    comesTo(isReady);
    rest(2.5); // until the introduction has slid in

    if (const auto *level = Scenes::instance().find<NormalModeController>())
        note("world " + text(level->World().WorldName));
    // m_words runs on across modes and days, so the 12 entries repeat from the 13th word on.
    const int guesses = Luck[m_words++ % std::size(Luck)];
    QStringList wrong;
    for (const QString &word : GameManager::Instance()->Dictionary[board()->Difficulty()].toList()) {
        if (word != board()->CorrectWord && !board()->Attempts.contains(word))
            wrong.append(word);
        if (wrong.size() == 20)
            break;
    }
    constexpr int TooMany = 7; // more than any board has rows, except the endless one
    // A luck of 4 gives three wrong words before the right one; 0 gives seven, which use up any
    // board but the endless one, where the correct word below still counts.
    for (int i = 0; i < (guesses > 0 ? guesses - 1 : TooMany); ++i) {
        typeWord(wrong[i]);
        // Reached after the third wrong word, so with a luck of 4 or more, or 0.
        if (i == 2)
            useHint();
    }
    typeWord(board()->CorrectWord);
    for (int i = 0; i < LongEnough && (!hasResults() || interrupt()); ++i) {
        // Checked before the general answer to interrupts, so that the gem balance decides about
        // the offer.
        if (sees("extraTriesDecline"))
            buyRowsOrGiveUp();
        else if (!answerInterrupt())
            Player::wait(Step * 2);
    }
    if (!hasResults())
        picture("month-stuck");
    ASSERT_TRUE(hasResults());
    board()->DidPlayerWin ? ++now().wordsWon : ++now().wordsLost;
}

// Uses a hint that the player owns.
void MonthPlayer::useHint()
{
    // A lambda can't call itself by name, so it receives itself as self. It searches depth first
    // and returns the first usable hint that is paid from the inventory.
    const auto look = [](const auto &self, QQuickItem *item) -> HintButton * {
        auto *hint = qobject_cast<HintButton *>(item);
        if (hint && hint->isVisible() && hint->isEnabled() && hint->payment == HintPaymentType::Inventory)
            return hint;
        for (QQuickItem *child : item->childItems()) {
            if (HintButton *found = self(self, child))
                return found;
        }
        return nullptr;
    };
    if (HintButton *hint = look(look, board())) {
        Player::tap(hint);
        Player::wait(0.1);
    }
}

void MonthPlayer::buyRowsOrGiveUp()
{
    constexpr int Plenty = 100;
    const int rows = board()->MaxAttempts;
    // With 99 gems the player declines, with 100 the rows are bought.
    if (EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey) < Plenty)
        return tap("extraTriesDecline");
    tap("extraTriesGems");
    // Rows count from 0: if the board had 6, the first new one is row 6. Typing has to wait until
    // the board has grown and moved there.
    waitFor([&] { return board()->MaxAttempts > rows && board()->CurrentWordRow == rows; });
    Player::wait(0.2);
    typeWord(board()->CorrectWord);
}

void MonthPlayer::leaveResults()
{
    // Back is pressed only when no interrupt was answered in this pass, so that the key reaches
    // the results and not a popup.
    for (int i = 0; i < 200 && board(); ++i) {
        if (!answerInterrupt() && hasResults())
            Player::pressKey(Qt::Key_Back);
        Player::wait(Step * 4);
    }
    ASSERT_TRUE(isInMenu());
    settleInMenu();
}

void MonthPlayer::comesTo(const std::function<bool()> &place)
{
    m_row = 0;
    // Being there isn't enough: the loop goes on while an interrupt still covers the place.
    for (int i = 0; i < LongEnough && (interrupt() || !place()); ++i) {
        if (!answerInterrupt())
            Player::wait(Step);
    }
    if (!place())
        picture("month-stuck");
    ASSERT_TRUE(place());
}

void MonthPlayer::rest(double seconds)
{
    double quiet = 0;
    for (int i = 0; i < LongEnough && quiet < seconds; ++i) {
        // Any interrupt starts the count again, so the quiet time is unbroken. Each quiet pass
        // adds 0.1 * 8 = 0.8 game seconds; rest(6) takes 8 of them.
        if (answerInterrupt()) {
            quiet = 0;
            continue;
        }
        Player::wait(Step * 2);
        quiet += Step * 2 * Haste;
    }
}

void MonthPlayer::settleInMenu()
{
    rest(6);
    // After the quiet time the player could have acted, so the next popup starts a new row.
    m_row = 0;
}

// --- Interrupts ---

View *MonthPlayer::interrupt() const
{
    const QSize size = Stage::instance().window()->size();
    // Takes the topmost item in the middle of the window and climbs its parents until one is of a
    // type that counts as an interrupt.
    for (QQuickItem *item = topmostAt({size.width() / 2.0, size.height() / 2.0}); item; item = item->parentItem()) {
        auto *view = qobject_cast<View *>(item);
        if (isAny<BasePopup, LevelCompleteScreen, EconomyRewardsPanel, Roulette::RoulettePanel,
                  ThemePieceScreenController, LevelRewardScreenController, MiniCardGameController>(view))
            return view;
    }
    return nullptr;
}

// Takes one step towards closing what is shown and returns true, or returns false if nothing is.
// One popup can need several calls, so callers repeat it in a loop.
bool MonthPlayer::answerInterrupt()
{
    View *shown = interrupt();
    if (!shown) {
        // Forgotten here, so that the same view counts again when it opens another time.
        m_interrupt = nullptr;
        return false;
    }
    const auto *popup = qobject_cast<BasePopup *>(shown);
    if (popup && !popup->IsShown()) { // it is closing
        Player::wait(Step);
        return true;
    }
    // Recorded once for each appearance, not for each call.
    if (shown != m_interrupt) {
        m_interrupt = shown;
        const auto *frame = shown->property("frame").value<QQuickItem *>();
        QString name = frame ? frame->property("title").toString() : QString();
        // Without a title the class name serves: "A::B::Panel" becomes "Panel", and
        // "Card_QMLTYPE_12" becomes "Card".
        if (name.isEmpty())
            name = QString::fromLatin1(shown->metaObject()->className()).section("::", -1).section("_QMLTYPE", 0, 0);
        const bool followsPopup = m_row > 0 && isAny<EconomyRewardsPanel>(shown); // it shows what the popup gave
        if (!m_asked && !followsPopup) {
            // The first in a row gets its own diary entry; the second is joined to it as "a + b".
            // In the menu, a second one fails the test.
            now().longestRow = std::max(now().longestRow, ++m_row);
            if (m_row == 1)
                now().interrupts.append(name);
            else
                now().interrupts.last() += " + " + name;
            EXPECT_TRUE(m_row == 1 || !isInMenu())
                << "day " << now().day << ": " << now().interrupts.last().toStdString();
        }
    }
    if (auto *wheel = qobject_cast<Roulette::RoulettePanel *>(shown)) {
        answerWheel(wheel);
        return true;
    }
    // Tried in this order; the first button that is found and enabled gets the only tap of this
    // call.
    for (const char *button : {"Collect", "level_up_claim", "wheelCollect", "themePieceNext", "endCards", "startLevel",
                               "tutorialBegin", "tutorialTryIt", "tutorialEnd", "accept"}) {
        QQuickItem *found = find(QLatin1String(button) == u"level_up_claim" ? text("level_up_claim") : button);
        if (!found || !found->isEnabled())
            continue;
        Player::tap(found);
        Player::wait(0.1);
        return true;
    }
    // These are left through their button, so the player waits for it. Anything else without a
    // listed button is declined with Back.
    if (isAny<EconomyRewardsPanel, LevelCompleteScreen, ThemePieceScreenController>(shown)) {
        Player::wait(Step); // until its button appears
    } else {
        if (isAny<DailyProgressRewardPopup, LevelRewardScreenController>(shown))
            Player::wait(0.5); // looks at the offer first
        Player::pressKey(Qt::Key_Back);
    }
    Player::wait(0.1);
    return true;
}

// What follows from a spin isn't an interrupt.
void MonthPlayer::answerWheel(QPointer<Roulette::RoulettePanel> wheel)
{
    // While m_asked is set, answerInterrupt doesn't record what appears. The old value is kept, so
    // that a caller that had set it finds it unchanged.
    const bool asked = std::exchange(m_asked, true);
    const int offers = watchesAds ? Roulette::RoulettePanel::Ad : Roulette::RoulettePanel::Free;
    while (wheel && wheel->property("offer").toInt() <= offers) {
        wheel->press();
        waitFor([&] { return !wheel->IsSpinning && !wheel->property("loading").toBool(); });
        // The result may take a moment to cover the wheel. The loop then answers whatever comes
        // until the wheel is on top again. If the wheel was destroyed, the pointer is null and the
        // loop ends when nothing is shown.
        waitFor([&] { return interrupt() != wheel; });
        for (int i = 0; i < LongEnough && interrupt() != wheel; ++i) {
            if (!answerInterrupt())
                Player::wait(Step);
        }
    }
    Player::wait(0.1);
    if (wheel)
        wheel->leave();
    // The wheel must be gone before m_asked is restored, or it could be recorded as an interrupt
    // itself.
    waitFor([&] { return !wheel || !wheel->isActiveInHierarchy(); });
    m_asked = asked;
}
