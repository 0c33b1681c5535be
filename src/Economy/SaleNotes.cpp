#include "Economy/SaleNotes.h"

#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"

namespace Pelmora {

namespace {

QList<SaleNote> savedNotes()
{
    return parseJson<QList<SaleNote>>(Preferences::instance().getText(SaleNotesKey).toUtf8())
        .value_or(QList<SaleNote>());
}

void saveNotes(const QList<SaleNote> &notes)
{
    const SaveAsOne atOnce; // or with the purchase
    Preferences::instance().setText(SaleNotesKey, QString::fromUtf8(toJson(notes)));
}

} // namespace

void noteSale(const SaleNote &sale)
{
    constexpr qsizetype Kept = 50; // of some the store never tells again
    const QList<SaleNote> notes = savedNotes() << sale;
    saveNotes(notes.mid(std::max<qsizetype>(0, notes.size() - Kept)));
}

// The latest first: it is that of the purchase that runs, and one that will never end stays below the others.
SaleNote takeSaleNote(const QString &productId)
{
    QList<SaleNote> notes = savedNotes();
    for (qsizetype i = notes.size() - 1; i >= 0; --i) {
        if (notes[i].productId != productId)
            continue;
        const SaleNote note = notes.takeAt(i);
        saveNotes(notes);
        return note;
    }
    return {};
}

} // namespace Pelmora
