/*
 * Shows granted rewards and moves them to their counters. Initialize merges the bundle into gains,
 * which remember the balance before the grant, and starts one of two tasks. With boxes, openBoxes
 * lets the rewards jump out and waits for the player's Claim, which starts the flights; otherwise
 * collect flies them straight away. Both ways end in finish, which reports back and destroys the
 * panel. Flights hold pointers into m_gains, so gains may be added only until the boxes open.
 */
#include "Economy/Panels/EconomyRewardsPanel.h"

#include "Core/Widgets/Celebration.h"
#include "Economy/EconomyManager.h"
#include "Economy/Panels/RewardElement.h"
#include "Economy/Panels/RewardFlight.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/Tween.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>
#include <cmath>

namespace Pelmora {

namespace {

// Shared by counters and rewards, so changing it also changes how many counters fit into their two
// rows.
constexpr int RowLength = 4;
constexpr double ShakeSeconds = 0.8; // as long as the boxes shake in the template

// Places items of equal height in centred rows, and adjusts the height of the layout.
void placeInRows(const std::vector<QQuickItem *> &items, QQuickItem *layout, double gap)
{
    // Without items, the loop is skipped and the layout gets the height 0.
    double bottom = 0;
    for (size_t first = 0; first < items.size(); first += RowLength) {
        const size_t end = std::min(first + RowLength, items.size());
        // Starts at minus one gap because the loop adds a gap per item. Three items of width 100
        // with a gap of 20 give -20 + 3 * 120 = 340.
        double rowWidth = -gap;
        for (size_t i = first; i < end; ++i)
            rowWidth += items[i]->width() + gap;
        const double top = first > 0 ? bottom + gap : 0;
        double left = (layout->width() - rowWidth) / 2;
        for (size_t i = first; i < end; ++i) {
            const double width = items[i]->width();
            // Mirrored for right-to-left texts: in a layout of width 1000, an item of width 100
            // goes from 200 to 1000 - 200 - 100 = 700.
            items[i]->setPosition({Texts::instance().rightToLeft() ? layout->width() - left - width : left, top});
            left += width + gap;
        }
        bottom = top + items[first]->height();
    }
    layout->setHeight(bottom);
}

QPointF middleIn(const QQuickItem *layer, const QQuickItem *item)
{
    return layer->mapFromItem(item, {item->width() / 2, item->height() / 2});
}

Wait landed(const TaskHandle &flight)
{
    // Hurrying ends the wait but not the flight itself, so the caller may go on while icons are
    // still moving.
    const auto over = [flight] { return Celebration::isHurried() || !flight.isRunning(); };
    return until(over);
}

} // namespace

bool showRewardsPanel(const RewardsShow &show)
{
    if (!Stage::exists())
        return false;
    // Rewards that would fly by themselves join a panel whose boxes are still closed. If one
    // accepts them, no second panel is created.
    if (show.style == RewardsShow::Style::Collect) {
        for (QQuickItem *item : Stage::instance().layer(Stage::Layer::Popups)->childItems()) {
            auto *open = qobject_cast<EconomyRewardsPanel *>(item);
            if (open && open->PutIntoBoxes(show))
                return true;
        }
    }
    auto *panel = createView<EconomyRewardsPanel>(QStringLiteral("Economy/EconomyRewardsPanel"),
                                                  Stage::instance().layer(Stage::Layer::Popups));
    if (panel)
        panel->Initialize(show);
    return panel != nullptr;
}

QList<PelResource> EconomyRewardsPanel::Merge(const QList<PelResource> &bundle)
{
    // The first occurrence sets the place in the list: 5 coins, 1 gem and 3 coins become 8 coins
    // and 1 gem.
    QList<PelResource> merged;
    for (const PelResource &resource : bundle) {
        const auto same = std::find_if(merged.begin(), merged.end(),
                                       [&](const PelResource &known) { return known.id == resource.id; });
        if (same == merged.end())
            merged.append(resource);
        else
            same->amount += resource.amount;
    }
    return merged;
}

void EconomyRewardsPanel::Initialize(const RewardsShow &show)
{
    m_finished = show.finished;
    m_many = show.style == RewardsShow::Style::Scroll;
    m_oneByOne = show.style == RewardsShow::Style::Revised;
    addGains(show.bundle);
    m_claimButton->setVisible(false);
    // Stays null for the styles with boxes, and if the menu offers no place. Below, null means
    // that the panel takes input and may have its own counters.
    if (show.style == RewardsShow::Style::Collect)
        m_home = RewardsHome::Find();
    setEnabled(!m_home); // otherwise it would block taps on the menu
    if (RemoteConfigManager::EnableEconomy() && !m_home)
        createCounters();
    m_boxes = show.boxes;
    emit changed();
    // Started last, since the tasks use the gains, counters and boxes set above.
    startTask(this, show.style == RewardsShow::Style::Collect ? collect() : openBoxes());
}

bool EconomyRewardsPanel::PutIntoBoxes(const RewardsShow &show)
{
    // Once the boxes are open, elements have been made for the gains and flights may point at
    // them, so the list must not grow.
    if (m_boxes.isEmpty() || m_opened || isDestroyed())
        return false;
    addGains(show.bundle);
    // Counters that exist are kept; new gains get theirs, and the rows are laid out again.
    if (RemoteConfigManager::EnableEconomy())
        createCounters();
    // Both callers wait for their own callback, so the new one is chained behind the earlier one
    // instead of replacing it.
    m_finished = [first = m_finished, second = show.finished] {
        for (const std::function<void()> &finished : {first, second}) {
            if (finished)
                finished();
        }
    };
    return true;
}

void EconomyRewardsPanel::addGains(const QList<PelResource> &bundle)
{
    for (const PelResource &resource : Merge(bundle)) {
        const auto known = std::ranges::find(m_gains, resource.id, [](const Gain &gain) { return gain.resource.id; });
        if (known != m_gains.end()) {
            known->resource.amount += resource.amount;
            // The balance isn't read again, so the counter still starts where it did. From 100, a
            // gain of 50 aims at 150; another 30 make the amount 80 and the target 180.
            known->target += resource.amount;
            continue;
        }
        const int balance = EconomyManager::Instance() ? EconomyManager::Instance()->GetBalance(resource.id) : 0;
        // push_back may move the existing gains, which is why no pointer to a gain may be held
        // yet.
        m_gains.push_back({resource, nullptr, nullptr, balance, balance + resource.amount});
    }
}

void EconomyRewardsPanel::createCounters()
{
    constexpr double Gap = 20;
    constexpr size_t Most = 2 * RowLength; // further rewards only fade out
    std::vector<QQuickItem *> counters;
    for (Gain &gain : m_gains) {
        if (counters.size() == Most)
            break;
        if (!gain.counter)
            gain.counter = createItem(
                QStringLiteral("Economy/RewardCounter"), m_counterLayout,
                {{QStringLiteral("resourceId"), gain.resource.id}, {QStringLiteral("balance"), gain.balance}});
        if (gain.counter)
            counters.push_back(gain.counter);
    }
    placeInRows(counters, m_counterLayout, Gap);
}

void EconomyRewardsPanel::createRewards()
{
    constexpr double Gap = 24;
    constexpr double LargestWidth = 290;
    // Four items have three gaps between them: a layout of width 1272 gives (1272 - 72) / 4 = 300
    // for each.
    const double share = (m_rewardsLayout->width() - Gap * (RowLength - 1)) / RowLength;
    std::vector<QQuickItem *> elements;
    for (Gain &gain : m_gains) {
        gain.element = createView<RewardElement>(QStringLiteral("Economy/RewardElement"), m_rewardsLayout);
        if (!gain.element)
            continue;
        gain.element->setWidth(m_gains.size() < RowLength ? LargestWidth : share);
        gain.element->Setup(gain.resource);
        elements.push_back(gain.element);
    }
    placeInRows(elements, m_rewardsLayout, Gap);
}

Task<> EconomyRewardsPanel::openBoxes()
{
    Celebration celebration(this);
    co_await Celebration::pause(ShakeSeconds);
    // From here on PutIntoBoxes refuses further rewards. This has to come before createRewards,
    // which makes one element per gain.
    m_opened = true;
    emit changed();
    co_await Celebration::pause(0.2);

    createRewards();
    const double flight = m_oneByOne ? 0.3 : 0.5;
    std::vector<Tween> motions;
    for (const Gain &gain : m_gains) {
        if (!gain.element)
            continue;
        QQuickItem *container = gain.element->Container();
        // The container starts in the middle of the boxes, expressed in the coordinates of its own
        // element. Moving it to {0, 0} then brings it to its place in the layout.
        container->setPosition(middleIn(gain.element, m_boxRow) - QPointF(container->width(), container->height()) / 2);
        container->setScale(0.2);
        gain.element->EnableContainer();
        motions.push_back(moveTo(container, {0, 0}, flight).ease(Ease::OutBack));
        motions.push_back(scaleTo(container, 1, flight).ease(Ease::OutQuad));
        // Longer than the flight of 0.3 seconds, so one reward lands before the next starts. In
        // the other style they all start together.
        if (m_oneByOne)
            co_await Celebration::pause(0.5);
    }
    co_await Celebration::pause(0.3);
    m_claimButton->setVisible(true);
    m_claimButton->setScale(0);
    motions.push_back(scaleTo(m_claimButton, 1, 0.3).ease(Ease::OutBack));
    // The motions aren't awaited, so when the player is in a hurry they are completed here.
    if (Celebration::isHurried()) {
        for (const Tween &motion : motions)
            motion.complete();
    }
}

void EconomyRewardsPanel::Claim()
{
    if (!m_claimButton->isEnabled())
        return;
    // A second tap ends at the check above, so the rewards are claimed once.
    m_claimButton->setEnabled(false);
    startTask(this, claim());
}

Task<> EconomyRewardsPanel::claim()
{
    std::vector<TaskHandle> flights;
    for (Gain &gain : m_gains) {
        if (!gain.element)
            continue;
        gain.element->HideContainer(0.3);
        // The pointer stays valid because the gains no longer change. A gain without a counter
        // just fades out, and nothing waits for it.
        if (gain.counter)
            flights.push_back(startTask(this, flyToCounter(&gain, middleIn(this, gain.element))));
    }
    fadeTo(m_claimButton, 0, 0.3);
    Celebration celebration(this);
    // The flights run side by side, so waiting for them in turn takes as long as the longest.
    for (const TaskHandle &flight : flights)
        co_await landed(flight);
    co_await finish();
}

// Over the menu, taps go to the buttons below. Elsewhere, they finish the flights.
Task<> EconomyRewardsPanel::collect()
{
    // Held by pointer so that it can be left out over the menu and yet last until the end of the
    // task.
    const auto celebration = m_home ? nullptr : std::make_unique<Celebration>(this);
    for (Gain &gain : m_gains) {
        const QPointF from(width() / 2, height() / 2);
        if (gain.counter) {
            const TaskHandle flight = startTask(this, flyToCounter(&gain, from));
            // Unlike in claim, the next gain starts after this one has landed or the player
            // hurries.
            co_await landed(flight);
        } else if (m_home) {
            // The panel has no counters of its own over the menu, so icons go to the visible
            // counter of the currency, or else to m_home. Nothing counts up here.
            QQuickItem *counter = counterOnScreen(gain.resource.id);
            const RewardFlight flight{
                gain.resource.id, gain.resource.amount, this, from, counter ? counter : m_home.data(), {}};
            co_await fly(flight);
        }
    }
    co_await finish();
}

Task<> EconomyRewardsPanel::flyToCounter(Gain *gain, QPointF from)
{
    // Callers must check that the gain has a counter, because its icon is read here without a
    // check.
    const RewardFlight flight{gain->resource.id,
                              gain->resource.amount,
                              this,
                              from,
                              gain->counter->property("icon").value<QQuickItem *>(),
                              [this, gain] { countUp(gain); }};
    co_await fly(flight);
}

void EconomyRewardsPanel::countUp(Gain *gain)
{
    constexpr double Seconds = 1.3;
    tween(gain->counter, Seconds, [gain](double progress) {
        // The start is the balance already shown, so counting runs ahead of the linear progress.
        // From 0 to 100, half the time gives 50, and three quarters give 0.75 * 50 + 50 = 87.5,
        // rounded up to 88. At progress 1 the result is exactly the target.
        gain->balance = int(std::ceil(progress * (gain->target - gain->balance) + gain->balance));
        gain->counter->setProperty("balance", gain->balance);
    }).ease(Ease::Linear);
}

Task<> EconomyRewardsPanel::finish()
{
    constexpr double Seconds = 0.4;
    // Waits 0.2 seconds and fades for 0.2, which together fill the pause of 0.4 below.
    fadeTo(this, 0, Seconds / 2).delay(Seconds / 2);
    co_await Celebration::pause(Seconds);
    if (m_finished)
        m_finished();
    // Comes last, because the callback is a member of the panel.
    destroy();
}

} // namespace Pelmora
