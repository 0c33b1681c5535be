#include "Economy/Counters/EnergyController.h"

#include "Core/Text/Utilities.h"
#include "Economy/Counters/LivesSource.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

EnergyController::EnergyController(QQuickItem *parent) : AnimatedButton(parent)
{
    const LivesSource &lives = LivesSource::instance();
    connect(this, &AnimatedButton::clicked, this, &EnergyController::OpenShop);
    connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, this, [this](const QString &currencyId) {
        if (currencyId == CurrencyIds::NormalModeEnergyKey && !m_unlimitedLivesActive)
            showBalance(QStringLiteral("%1/%2"));
    });
    connect(&lives, &LivesSource::UnlimitedLivesActivated, this,
            [this] { showUnlimitedLives(LivesSource::instance().UnlimitedLivesTimeLeft()); });
    connect(&lives, &LivesSource::UnlimitedLivesDurationUpdated, this, &EnergyController::showUnlimitedLives);
    connect(&lives, &LivesSource::UnlimitedLivesDeactivated, this, &EnergyController::endUnlimitedLives);
}

void EnergyController::created()
{
    AnimatedButton::created();
    if (!RemoteConfigManager::EnableEconomy())
        setActive(false);
}

void EnergyController::enabled()
{
    AnimatedButton::enabled();
    const LivesSource &lives = LivesSource::instance();
    if (lives.IsUnlimitedLivesActive())
        showUnlimitedLives(lives.UnlimitedLivesTimeLeft());
    else
        endUnlimitedLives();
    startTask(this, followRefill());
}

void EnergyController::OpenShop()
{
    if (!LivesSource::instance().CheckEnergy())
        economySources().showMoreEnergy();
}

void EnergyController::showBalance(const QString &format)
{
    const LivesSource &lives = LivesSource::instance();
    const int most = lives.MaxEnergy();
    m_balance =
        format.arg(lives.HasAll() ? most : EconomyManager::Instance()->GetBalance(CurrencyIds::NormalModeEnergyKey))
            .arg(most);
    emit changed();
}

void EnergyController::showUnlimitedLives(int secondsLeft)
{
    m_unlimitedLivesActive = true;
    m_balance = secondsLeft >= 60 ? QStringLiteral("%1m:%2s").arg(secondsLeft / 60).arg(secondsLeft % 60)
                                  : QStringLiteral("%1s").arg(secondsLeft);
    emit changed();
}

void EnergyController::endUnlimitedLives()
{
    m_unlimitedLivesActive = false;
    showBalance(QStringLiteral("%1/ %2"));
}

// The text shows whole seconds, so checking it four times a second is enough.
Task<> EnergyController::followRefill()
{
    for (;;) {
        const TimeSpan left = LivesSource::instance().GetRemainingTimeToNextLife();
        const QString time = m_unlimitedLivesActive ? QString() : Utilities::GetRemainingDurationText(left);
        if (time != m_refillTime) {
            m_refillTime = time;
            emit changed();
        }
        co_await realSeconds(0.25);
    }
}

} // namespace Pelmora
