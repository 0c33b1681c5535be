/*
 * Sorts a level's words into lists by length, adds the bonus words found, and turns them into the
 * maps that QML shows. Opening the panel computes everything anew from its arguments, and closing
 * it drops the lists. While enabled, the panel also closes on the Android back button.
 */
#include "Seltrane/Gameplay/WordsListsPanel.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/NumberForms.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"

#include <algorithm>
#include <map>

namespace Pelmora::Seltrane::Gameplay {

namespace {

// Keeps the order of `words`, which is a copy, so the caller's list isn't changed.
QStringList inBoth(QStringList words, const QStringList &others)
{
    words.removeIf([&](const QString &word) { return !others.contains(word); });
    return words;
}

QVariantMap describe(const ListContent &list)
{
    QVariantList words;
    for (const QString &word : list.correctWords) {
        // A missing word is sent as X's of its length, so "TREE" becomes "XXXX" and the answer
        // never reaches QML. Bonus lists hold found words only.
        const bool found = list.isBonus || list.foundWords.contains(word);
        words.append(QVariantMap{{"text", found ? word : QString(word.size(), u'X')}, {"found", found}});
    }
    return {{"title", list.title},
            {"progress", list.isBonus ? written(list.correctWords.size())
                                      : writtenFraction(list.foundWords.size(), list.correctWords.size())},
            {"isBonus", list.isBonus},
            {"words", words}};
}

} // namespace

QList<ListContent> listsOf(const LevelWords &words, const QStringList &foundWords)
{
    // The map's order puts shorter words first: CAT, DOG and TREE give a list of two and then a
    // list of one.
    std::map<qsizetype, QStringList> byLength;
    for (const QString &word : words.scorable)
        byLength[word.size()].append(word);
    QList<ListContent> lists;
    for (auto &[length, list] : byLength) {
        std::sort(list.begin(), list.end());
        lists.append({fill(text(QStringLiteral("letters")), "count", length), list, inBoth(list, foundWords)});
    }
    QStringList bonus = inBoth(words.bonus, foundWords);
    std::sort(bonus.begin(), bonus.end());
    // Added even when empty, so the bonus list is always the last one.
    lists.append({text(QStringLiteral("bonus")), bonus, bonus, true});
    return lists;
}

void WordsListsPanel::OpenPanel(const LevelWords &words, const QStringList &foundWords)
{
    // The top bar is set up on the first opening only; a repeat would add another back button.
    if (!std::exchange(isInitialized, true)) {
        topBarController->Initialize(QStringLiteral("default"));
        topBarController->AddBackButton()->SetUp([this] { ClosePanel(); });
    }
    // Bonus words are left out of both counts.
    m_wordsFound = int(inBoth(words.scorable, foundWords).size());
    m_totalWords = int(words.scorable.size());
    m_lists.clear();
    for (const ListContent &list : listsOf(words, foundWords))
        m_lists.append(describe(list));
    emit changed();
    setActive(true);
}

void WordsListsPanel::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &WordsListsPanel::ClosePanel);
}

void WordsListsPanel::disabled()
{
    // Pairs with the add() in enabled(), so that a hidden panel doesn't react to the back button.
    AndroidNativeInput::BackButtonPressed.remove(this, &WordsListsPanel::ClosePanel);
    View::disabled();
}

void WordsListsPanel::ClosePanel()
{
    m_lists.clear();
    emit changed();
    setActive(false);
}

} // namespace Pelmora::Seltrane::Gameplay
