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
    const SaveAsOne atOnce; // saves immediately, or together with the purchase
    Preferences::instance().setText(SaleNotesKey, QString::fromUtf8(toJson(notes)));
}

} // namespace

void noteSale(const SaleNote &sale)
{
    constexpr qsizetype Kept = 50; // limits the list, because the store never reports back on some sales
    const QList<SaleNote> notes = savedNotes() << sale;
    saveNotes(notes.mid(std::max<qsizetype>(0, notes.size() - Kept)));
}

// Takes the latest note, which belongs to the purchase in progress. Older ones may be from purchases that were never
// completed.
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
