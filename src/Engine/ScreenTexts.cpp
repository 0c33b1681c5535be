/*
 * Gives QML the game's texts by passing calls on to the shared Texts object and the number
 * functions, and repeats the language signal so that bindings refresh.
 */
#include "Engine/ScreenTexts.h"

#include "Engine/Texts.h"

#include <QQmlEngine>

namespace Engine {

ScreenTexts::ScreenTexts(QQmlEngine *engine) : QObject(engine)
{
    // The function stays the same in every language; only the signal below makes bindings call it
    // again.
    m_tr = engine->toScriptValue(this).property(QStringLiteral("get"));
    connect(&Texts::instance(), &Texts::languageChanged, this, &ScreenTexts::languageChanged);
}

QString ScreenTexts::get(const QString &key) const
{
    return Texts::instance().get(key);
}

QString ScreenTexts::fill(const QString &text, const QString &name, int number) const
{
    return Engine::fill(text, name, number);
}

QString ScreenTexts::fillGain(const QString &text, const QString &name, int number) const
{
    return Engine::fillGain(text, name, number);
}

QString ScreenTexts::languageId() const
{
    return Texts::instance().languageId();
}

} // namespace Engine
