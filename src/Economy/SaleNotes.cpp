#include "Economy/SaleNotes.h"

#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"

namespace Pelmora {

namespace {

const QString NotesKey = QStringLiteral("SoldProducts");

QList<SaleNote> savedNotes()
{
    return parseJson<QList<SaleNote>>(Preferences::instance().getText(NotesKey).toUtf8()).value_or(QList<SaleNote>());
}

std::optional<SaleNote> take(QList<SaleNote> &notes, const QString &productId)
{
    for (qsizetype i = 0; i < notes.size(); ++i) {
        if (notes[i].productId == productId)
            return notes.takeAt(i);
    }
    return {};
}

void saveNotes(const QList<SaleNote> &notes)
{
    const SaveAsOne atOnce; // or with the purchase
    Preferences::instance().setText(NotesKey, QString::fromUtf8(toJson(notes)));
}

} // namespace

void noteSale(const SaleNote &sale)
{
    QList<SaleNote> notes = savedNotes();
    const bool hadNote = take(notes, sale.productId).has_value();
    const bool isSpecial = sale.bonusPercentage != 0 || !sale.rewards.isEmpty();
    if (isSpecial)
        notes.append(sale);
    if (isSpecial || hadNote)
        saveNotes(notes);
}

SaleNote takeSaleNote(const QString &productId)
{
    QList<SaleNote> notes = savedNotes();
    const std::optional<SaleNote> note = take(notes, productId);
    if (note)
        saveNotes(notes);
    return note.value_or(SaleNote());
}

} // namespace Pelmora
