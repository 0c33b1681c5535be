#pragma once

#include <QColor>
#include <QObject>
#include <QUrl>
#include <qqml.h>

class QJSEngine;
class QQmlEngine;

namespace Kit {

// Finds the pictures of assets/Icons by their names. Those under "UI/" have one colour, chosen where they are shown.
class Icons : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static Icons *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(const QString &name, const QColor &color) const;

private:
    Icons() = default; // a public one would be used in place of create()
};

} // namespace Kit
