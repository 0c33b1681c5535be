#pragma once

#include <QJSValue>
#include <QObject>
#include <QString>

class QQmlEngine;

namespace Engine {

// `Texts` in QML: Texts.tr("play") follows the language. `tr` is a property that holds a function, because QML
// re-evaluates a binding when a property changes, but not for a plain function.
class ScreenTexts : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString languageId READ languageId NOTIFY languageChanged)
    Q_PROPERTY(QJSValue tr READ tr NOTIFY languageChanged)

public:
    explicit ScreenTexts(QQmlEngine *engine);

    Q_INVOKABLE QString get(const QString &key) const; // called by `tr`

    // Insert numbers: Texts.fill(Texts.tr(key), "score", 5); see NumberForms.h.
    Q_INVOKABLE QString fill(const QString &text, const QString &name, int number) const;
    Q_INVOKABLE QString fillGain(const QString &text, const QString &name, int number) const;

signals:
    void languageChanged();

private:
    QString languageId() const;
    QJSValue tr() const { return m_tr; }

    QJSValue m_tr;
};

} // namespace Engine
