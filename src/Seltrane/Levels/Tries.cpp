/*
 * Adds words to a prefix tree and follows them letter by letter. Nodes are indexes into m_nodes,
 * not pointers, so they stay valid when the vector grows.
 */
#include "Seltrane/Levels/Tries.h"

namespace Pelmora::Seltrane {

void Tries::Add(QStringView word)
{
    Node node = Root;
    for (qsizetype i = 0; i < word.size(); ++i) {
        Node child = next(node, word[i]);
        if (child == None) {
            child = Node(m_nodes.size());
            // The new node becomes its parent's first child and links to the previous first one as
            // its sibling.
            m_nodes.push_back({word[i], i == word.size() - 1, None, m_nodes[size_t(node)].firstChild});
            m_nodes[size_t(node)].firstChild = child;
        }
        node = child;
    }
}

bool Tries::FindWord(QStringView word) const
{
    const Node node = walk(word);
    return node != None && isWord(node);
}

// `node` must not be None, which isn't a valid index; walk() stops before that.
Tries::Node Tries::next(Node node, QChar letter) const
{
    Node child = m_nodes[size_t(node)].firstChild;
    while (child != None && m_nodes[size_t(child)].letter != letter)
        child = m_nodes[size_t(child)].nextSibling;
    return child;
}

Tries::Node Tries::walk(QStringView word) const
{
    Node node = Root;
    for (qsizetype i = 0; i < word.size() && node != None; ++i)
        node = next(node, word[i]);
    return node;
}

} // namespace Pelmora::Seltrane
