/*
 * Stores a won gift in the preferences and hands it over later. owe() draws the contents and saves
 * them as JSON, and give() takes them out, passes them to the economy and puts them back if the
 * request is turned down.
 */
#include "Tutorial/TutorialRewards.h"

#include "Economy/EconomyManager.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"

namespace Pelmora::TutorialRewards {

namespace {

const QString OwedKey = QStringLiteral("OwedTutorialReward");

// Taken and given in one change.
QList<PelResource> takeOwed()
{
    const QString saved = Preferences::instance().getText(OwedKey, QStringLiteral("[]"));
    Preferences::instance().setText(OwedKey, QStringLiteral("[]"));
    // Text that can't be parsed counts as nothing owed.
    return parseJson<QList<PelResource>>(saved.toUtf8()).value_or(QList<PelResource>());
}

void keep(const QList<PelResource> &bundle)
{
    // Replaces whatever was stored under the key.
    Preferences::instance().setText(OwedKey, QString::fromUtf8(toJson(bundle)));
}

} // namespace

void owe(const FTUETutorialReward &reward)
{
    // The box is opened at this point, so the contents are settled when the gift is owed and
    // give() doesn't draw again.
    keep(PelGachaBox(reward.rewards).OpenBox());
}

void give(Show show, const std::function<void()> &finished)
{
    // Spans both the clearing of the key and the request below, so that the save can't hold one
    // without the other.
    const SaveAsOne together;
    const QList<PelResource> bundle = takeOwed();
    if (bundle.isEmpty())
        return finished();
    const auto answered = [=](CurrencyRequest answer) {
        if (!answer)
            keep(bundle); // without a line the wallet takes nothing
        finished();
    };
    if (show == Show::InBoxes)
        EconomyManager::Instance()->GiveBundle({}, bundle, Category::FTUETutorial, answered);
    else
        EconomyManager::Instance()->GiveRevisedBundle(bundle, Category::FTUETutorial, answered);
}

} // namespace Pelmora::TutorialRewards
