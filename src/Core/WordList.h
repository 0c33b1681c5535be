#pragma once

#include "Core/Core.h"

#include <QByteArray>
#include <QString>
#include <QStringList>

namespace Pelmora {

// A large sorted word list, stored as the single text it is loaded from: loading is free, and a lookup is a binary
// search.
class WordList
{
public:
    WordList() = default;
    explicit WordList(QByteArray sortedWords);   // UTF-8, sorted by bytes, separated by single spaces
    explicit WordList(const QStringList &words); // any order

    bool contains(QStringView word) const; // `word` must be in upper case, like the list
    bool isEmpty() const { return m_text.isEmpty(); }
    qsizetype size() const;
    QStringList toList() const;
    const QByteArray &text() const { return m_text; } // in the format of the first constructor

private:
    QByteArray m_text;
};

} // namespace Pelmora
