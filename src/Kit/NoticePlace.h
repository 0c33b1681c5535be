#pragma once

#include "Engine/Tween.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Kit {

// Where a title stands in a screen. A notice takes its place for a while, so that it covers nothing.
class NoticePlace : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double titleOpacity MEMBER m_titleOpacity NOTIFY titleOpacityChanged) // of all that stands there

public:
    explicit NoticePlace(QQuickItem *parent = nullptr);
    ~NoticePlace() override;

    static NoticePlace *find(double width); // one that the player sees, with so much room; or null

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
