/*
 * Stores entries in a vector and finds them by key in one of three ways: a binary search while the
 * keys ascend, a plain scan while an unsorted map is small, and a hash index beyond that. Lookups
 * by key go through position(), which returns size() for an absent key, so that adding it to
 * begin() gives end().
 */
#pragma once

#include <QHash>

#include <algorithm>
#include <utility>
#include <vector>

namespace Engine {

// A map that keeps its entries in insertion order, like the save files. Changing the value of a key keeps its position.
// As long as keys are added in ascending order, such as days, lookup is a binary search; otherwise it uses an index.
template<typename Key, typename Value>
class OrderedMap
{
public:
    using Entry = std::pair<Key, Value>;
    using iterator = typename std::vector<Entry>::iterator;
    using const_iterator = typename std::vector<Entry>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries)
    {
        for (const Entry &entry : entries)
            insert(entry.first, entry.second);
    }

    // Keys must not be changed through an iterator: neither m_isSorted nor m_index would notice.
    iterator begin() { return m_entries.begin(); }
    iterator end() { return m_entries.end(); }
    const_iterator begin() const { return m_entries.begin(); }
    const_iterator end() const { return m_entries.end(); }
    bool isEmpty() const { return m_entries.empty(); }
    qsizetype size() const { return qsizetype(m_entries.size()); }

    iterator find(const Key &key) { return m_entries.begin() + position(key); }
    const_iterator find(const Key &key) const { return m_entries.begin() + position(key); }
    bool contains(const Key &key) const { return position(key) != size(); }

    Value value(const Key &key, Value fallback = {}) const
    {
        const auto found = find(key);
        return found == end() ? fallback : found->second;
    }

    // The reference is valid only until an entry is added or removed, as the vector may move its
    // entries.
    Value &operator[](const Key &key)
    {
        const qsizetype place = position(key);
        if (place == size())
            append(key, Value{});
        return m_entries[place].second;
    }

    void insert(const Key &key, Value value) { (*this)[key] = std::move(value); }

    bool remove(const Key &key)
    {
        const auto found = find(key);
        if (found == end())
            return false;
        // Later places shift down by one, so the index is out of date. Ascending keys stay
        // ascending, hence m_isSorted needs no change.
        m_entries.erase(found);
        m_index.clear(); // rebuilt when needed
        return true;
    }

    template<typename Condition>
    void removeIf(Condition condition) // called with each entry
    {
        std::erase_if(m_entries, condition);
        m_index.clear();
    }

    void clear()
    {
        m_entries.clear();
        m_index.clear();
        m_isSorted = true;
    }

    std::vector<Key> keys() const
    {
        std::vector<Key> result;
        result.reserve(m_entries.size());
        for (const Entry &entry : m_entries)
            result.push_back(entry.first);
        return result;
    }

    bool operator==(const OrderedMap &other) const { return m_entries == other.m_entries; }

private:
    static constexpr qsizetype IndexedFrom = 16;

    void append(const Key &key, Value value)
    {
        // Once false, this stays false until clear(), even if the key that broke the order is
        // removed.
        m_isSorted = m_isSorted && (m_entries.empty() || m_entries.back().first < key);
        m_entries.emplace_back(key, std::move(value));
        // An empty index means that it isn't built; adding one key to it would make position()
        // miss all the others.
        if (!m_index.isEmpty())
            m_index.insert(key, size() - 1);
    }

    qsizetype position(const Key &key) const
    {
        if (m_isSorted) {
            // Keeps lower_bound() from returning end(), which must not be dereferenced below, and
            // makes adding in ascending order quick.
            if (m_entries.empty() || m_entries.back().first < key)
                return size();
            const auto found = std::ranges::lower_bound(m_entries, key, std::less<>(), &Entry::first);
            // With the keys 3, 5 and 9, a search for 7 stops at 9 and returns 3, the size.
            return found->first == key ? found - m_entries.begin() : size();
        }
        if (size() < IndexedFrom) {
            qsizetype place = 0;
            while (place < size() && !(m_entries[place].first == key))
                ++place;
            return place;
        }
        if (m_index.isEmpty()) {
            m_index.reserve(size());
            for (qsizetype place = 0; place < size(); ++place)
                m_index.insert(m_entries[place].first, place);
        }
        return m_index.value(key, size());
    }

    std::vector<Entry> m_entries;
    bool m_isSorted = true;
    // Filled by const lookups, so even concurrent reads need a lock.
    mutable QHash<Key, qsizetype> m_index;
};

} // namespace Engine
