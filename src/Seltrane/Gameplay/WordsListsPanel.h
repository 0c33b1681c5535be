#pragma once

#include "EventGames/TopBar/TopBarController.h"
#include "Seltrane/Levels/LevelWords.h"

#include <QVariantList>

namespace Pelmora::Seltrane::Gameplay {

// One list in the panel: the scorable words of one length, or the bonus words found.
struct ListContent
{
    QString title;
    QStringList correctWords;
    QStringList foundWords; // the ones in `correctWords` that were found
    bool isBonus = false;
};

QList<ListContent> listsOf(const LevelWords &words, const QStringList &foundWords);

// Shows the words found, and the lengths of those still missing. Template "Seltrane/WordsListsPanel".
class WordsListsPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::TopBarController *topBarController MEMBER topBarController)
    // {title, progress, isBonus, words: [{text, found}]}
    Q_PROPERTY(QVariantList lists MEMBER m_lists NOTIFY changed)
    Q_PROPERTY(int wordsFound MEMBER m_wordsFound NOTIFY changed)
    Q_PROPERTY(int totalWords MEMBER m_totalWords NOTIFY changed)

public:
    using View::View;

    void OpenPanel(const LevelWords &words, const QStringList &foundWords);
    void ClosePanel();

    TopBarController *topBarController = nullptr;

signals:
    void changed();

protected:
    void enabled() override;
    void disabled() override;

private:
    QVariantList m_lists;
    int m_wordsFound = 0;
    int m_totalWords = 0;
    bool isInitialized = false;
};

} // namespace Pelmora::Seltrane::Gameplay
