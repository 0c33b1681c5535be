#pragma once

#include <QQuickImageProvider>

/// Draws the one-coloured icons in any colour: "image://icon/UI/back/ff2e2140" is
/// qrc:/assets/Icons/UI/back.svg with its `currentColor` replaced.
/// Added to each QML engine under the name "icon".
class IconImages : public QQuickImageProvider
{
public:
    explicit IconImages(QString folder = QStringLiteral(":/assets/Icons/"));

    QImage requestImage(const QString& id, QSize* size, const QSize& requestedSize) override;

private:
    QString m_folder;
};
