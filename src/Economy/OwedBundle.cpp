#include "Economy/OwedBundle.h"

#include "Economy/EconomyManager.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Shell/Notices/MainMenuEvents.h"

namespace Pelmora {

void OwedBundle::Owe(const QList<PelResource> &bundle) const
{
    const SaveAsOne atOnce; // or with the win
    Preferences::instance().setText(QLatin1String(preferencesKey), QString::fromUtf8(toJson(bundle)));
}

void OwedBundle::OweMore(const QList<PelResource> &bundle) const
{
    Owe(read() + bundle);
}

void OwedBundle::GiveOrOwe(const QList<PelResource> &bundle) const
{
    const SaveAsOne together;
    for (const PelResource &resource : bundle) {
        EconomyManager::Instance()->Give(resource, category, [&](CurrencyRequest answer) {
            if (answer.result == CurrencyRequest::Result::NoInternetConnection)
                OweMore({resource});
        });
    }
}

QList<PelResource> OwedBundle::read() const
{
    const QString saved = Preferences::instance().getText(QLatin1String(preferencesKey), QStringLiteral("[]"));
    return parseJson<QList<PelResource>>(saved.toUtf8()).value_or(QList<PelResource>());
}

QList<PelResource> OwedBundle::take() const
{
    const QList<PelResource> bundle = read();
    if (!bundle.isEmpty())
        Owe({});
    return bundle;
}

void OwedBundle::Give(Show show, const std::function<void()> &finished, const QStringList &boxes) const
{
    const SaveAsOne together;
    const QList<PelResource> bundle = take();
    if (bundle.isEmpty())
        return finished();
    const auto answered = [=, *this](CurrencyRequest answer) {
        if (!answer)
            OweMore(bundle); // without a line the wallet takes nothing
        finished();
    };
    if (show == Show::InBoxes)
        EconomyManager::Instance()->GiveBundle(boxes, bundle, category, answered);
    else
        EconomyManager::Instance()->GiveRevisedBundle(bundle, category, answered);
}

Task<> OwedBundle::GiveUntilSeen(Show show) const
{
    Reply<bool> seen;
    Give(show, [seen] { seen.send(true); });
    co_await seen;
}

void OwedBundle::GiveInMenu(QObject *owner) const
{
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, owner,
                     [*this] { Give(Show::Flying); });
}

} // namespace Pelmora
