#pragma once

#include "Engine/Tween.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Kit {

// The place of a title on a screen. Notices temporarily replace the title, so that they hide nothing else.
class NoticePlace : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double titleOpacity MEMBER m_titleOpacity NOTIFY titleOpacityChanged) // for everything in this place

public:
    explicit NoticePlace(QQuickItem *parent = nullptr);
    ~NoticePlace() override;

    static NoticePlace *find(double width); // returns one that is visible and at least this wide, or null

    bool isSeen();
    QRectF onCanvas() const;
    void setTaken(bool isTaken);

signals:
    void titleOpacityChanged();

private:
    double m_titleOpacity = 1;
    Engine::Tween m_fading;
};

} // namespace Kit
