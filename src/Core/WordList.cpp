/*
 * Looks up words directly in one sorted UTF-8 text, without splitting it. The binary search picks
 * a byte in the middle and widens it to the word around it. That works only while the text is
 * sorted by bytes and has single spaces between its words.
 */
#include "Core/WordList.h"

#include <algorithm>

namespace Pelmora {

WordList::WordList(QByteArray sortedWords) : m_text(std::move(sortedWords)) {}

WordList::WordList(const QStringList &words)
{
    QByteArrayList list;
    list.reserve(words.size());
    for (const QString &word : words)
        list.append(word.toUpper().toUtf8());
    // Sorts the UTF-8 bytes, the order in which contains() compares.
    std::sort(list.begin(), list.end());
    m_text = list.join(' ');
}

bool WordList::contains(QStringView word) const
{
    const QByteArray wanted = word.toUtf8();
    const char *low = m_text.constBegin();
    const char *high = m_text.constEnd(); // the range left to search, which always contains whole words
    while (low < high && !wanted.isEmpty()) {
        const char *middle = low + (high - low) / 2;
        const char *end = std::find(middle, high, ' ');
        // Goes back to the start of the word. In "AB CD EF" the middle is the D, which gives "CD";
        // from a space it would reach the word before it.
        while (middle > low && middle[-1] != ' ')
            --middle;
        const int order = QByteArrayView(middle, end).compare(wanted);
        if (order == 0)
            return true;
        // Both branches drop the compared word and the space next to it, so the range shrinks each
        // time and still begins and ends at word borders.
        if (order < 0)
            low = end < high ? end + 1 : high;
        else
            high = middle > low ? middle - 1 : low;
    }
    return false;
}

qsizetype WordList::size() const
{
    return m_text.isEmpty() ? 0 : m_text.count(' ') + 1;
}

QStringList WordList::toList() const
{
    return QString::fromUtf8(m_text).split(u' ', Qt::SkipEmptyParts);
}

} // namespace Pelmora
