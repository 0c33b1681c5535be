#pragma once

#include <QStringView>

#include <vector>

namespace Pelmora::Seltrane {

// A prefix tree of words. Add shorter words first: a word that is a prefix of an existing one isn't marked as a word.
class Tries
{
public:
    using Node = int;
    static constexpr Node Root = 0;
    static constexpr Node None = -1;

    void Add(QStringView word);
    bool FindPrefix(QStringView prefix) const { return walk(prefix) != None; }
    bool FindWord(QStringView word) const;

    // For searches that extend their word letter by letter
    Node next(Node node, QChar letter) const;
    bool isWord(Node node) const { return m_nodes[size_t(node)].endOfWord; }

private:
    struct TrieNode
    {
        QChar letter;
        bool endOfWord = false;
        Node firstChild = None;
        Node nextSibling = None;
    };
    Node walk(QStringView word) const;

    std::vector<TrieNode> m_nodes = std::vector<TrieNode>(1);
};

} // namespace Pelmora::Seltrane
