#pragma once

#include "Core/PelResource.h"
#include "Economy/Category.h"
#include "Engine/Task.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// A reward that the player has won and will be shown a little later, on the results say. It is owed from the moment of
// the win, in one change with it: a game that is closed in between gives it in the menu.
//
//     const OwedBundle chest{"OwedWordRunChest", Category::WordRun};
//     chest.OweMore(PelGachaBox(rewards).OpenBox());    // with the win
//     chest.Give(OwedBundle::Show::InBoxes, [] { ... }); // when it is to be seen
struct OwedBundle
{
    const char *preferencesKey;
    Category category;

    enum class Show { InBoxes, Flying };

    void Owe(const QList<PelResource> &bundle) const;     // in place of what was owed
    void OweMore(const QList<PelResource> &bundle) const; // beside what is owed already
    // At once and without a show; what the wallet refuses, because there is no line, is owed.
    void GiveOrOwe(const QList<PelResource> &bundle) const;
    void Give( // at once when nothing is owed
        Show show, const std::function<void()> &finished = [] {}, const QStringList &boxes = {}) const;
    Task<> GiveUntilSeen(Show show) const; // ends when the player has seen it
    void GiveInMenu(QObject *owner) const; // from now on, whenever the menu opens

private:
    QList<PelResource> read() const;
    QList<PelResource> take() const;
};

} // namespace Pelmora
