#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Shown between the last guess and the results: a cheer that depends on the number of guesses, or the answer after a
// loss. Scenes place the template `EndGamePanel` over the board, inactive.
class EndGamePanelController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *victoryPopup MEMBER victoryPopup)
    Q_PROPERTY(QStringList exclamationList MEMBER exclamationList)
    Q_PROPERTY(QQuickItem *victoryParticles MEMBER victoryParticles)
    Q_PROPERTY(QQuickItem *lossPopup MEMBER lossPopup)
    Q_PROPERTY(Pelmora::WordPanelController *lossWordBoard MEMBER lossWordBoard)
    Q_PROPERTY(QString victoryExclamation MEMBER victoryExclamation NOTIFY textsChanged)
    Q_PROPERTY(QString attemptsText MEMBER attemptsText NOTIFY textsChanged)
    Q_PROPERTY(QString lossPhrase MEMBER lossPhrase NOTIFY textsChanged)

public:
    using View::View;

    void ShowVictoryMessage(int attempts);
    void ShowLossMessage(const QString &correctWord);
    void ShowEndGameMessage(bool didWin, int attempts, const QString &correctWord);
    void HideEndGameMessage();
    Q_INVOKABLE void ShowVictoryParticles(); // one after another

signals:
    void textsChanged();

private:
    Task<> spellAnswer(QString correctWord);
    Task<> lightParticles();

    QQuickItem *victoryPopup = nullptr;
    QStringList exclamationList; // text keys by number of guesses; the last one is also for all higher numbers
    QQuickItem *victoryParticles = nullptr; // its children are the particles
    QQuickItem *lossPopup = nullptr;
    WordPanelController *lossWordBoard = nullptr;
    QString victoryExclamation;
    QString attemptsText;
    QString lossPhrase;
    TaskHandle m_spelling;
};

} // namespace Pelmora
