#pragma once

#include "Core/Core.h"

#include <QByteArray>
#include <QString>
#include <QStringList>

namespace Pelmora {

// A large sorted list of words, kept as the one text it comes in: loading costs nothing, a look-up is a binary search.
class WordList
{
public:
    WordList() = default;
    explicit WordList(QByteArray sortedWords);   // UTF-8, sorted by bytes, one space between words
    explicit WordList(const QStringList &words); // any order

    bool contains(QStringView word) const; // words are upper case: give it upper case
    bool isEmpty() const { return m_text.isEmpty(); }
    qsizetype size() const;
    QStringList toList() const;
    const QByteArray &text() const { return m_text; } // as the first constructor takes it

private:
    QByteArray m_text;
};

} // namespace Pelmora
