#pragma once

#include <QJSValue>
#include <QObject>
#include <QString>

class QQmlEngine;

namespace Engine {

// The texts as screens ask for them, under the name of `Texts`: Texts.tr("play") follows the language. It is a property
// that holds a function, because QML looks again when a property has changed, and never for a function alone.
class ScreenTexts : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString languageId READ languageId NOTIFY languageChanged)
    Q_PROPERTY(QJSValue tr READ tr NOTIFY languageChanged)

public:
    explicit ScreenTexts(QQmlEngine *engine);

    Q_INVOKABLE QString get(const QString &key) const; // what `tr` calls

    // Numbers: Texts.fill(Texts.tr(key), "score", 5); see NumberForms.h.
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
