#pragma once

#include "Classic/Results/EndGameWidget.h"
#include "Core/Board/WordPanelController.h"

namespace Pelmora {

class BaseGameController;

// A small view of the game's last rows, with buttons to share them and to see the whole board. Template
// "Classic/BoardPreviewWidget".
class BoardPreviewWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)
    Q_PROPERTY(QQuickItem *shareButton MEMBER shareButton)
    Q_PROPERTY(QQuickItem *zoomButton MEMBER zoomButton) // over the board
    Q_PROPERTY(double screenHeight MEMBER m_screenHeight NOTIFY opened)
    Q_PROPERTY(QRectF played MEMBER m_played NOTIFY playedChanged)

public:
    using EndGameWidget::EndGameWidget;

    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void opened();
    void playedChanged();

private:
    void showBoard(BaseGameController &game, bool animated);

    WordPanelController *wordPanel = nullptr;
    QQuickItem *shareButton = nullptr;
    QQuickItem *zoomButton = nullptr;
    double m_screenHeight = 0;
    QRectF m_played; // the part of the board that has guesses; the empty rows below need no space
};

} // namespace Pelmora
