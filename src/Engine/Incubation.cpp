#include "Engine/Incubation.h"

#include "Engine/Log.h"
#include "Engine/Stage.h"
#include "Engine/Templates.h"
#include "Engine/Wait.h"

#include <QElapsedTimer>
#include <QQmlIncubator>

namespace Engine {

namespace {

class ItemIncubator : public QQmlIncubator
{
public:
    explicit ItemIncubator(QQuickItem *parent) : QQmlIncubator(Asynchronous), m_parent(parent) {}

protected:
    void setInitialState(QObject *object) override
    {
        if (auto *item = qobject_cast<QQuickItem *>(object)) {
            item->setParent(m_parent);
            item->setParentItem(m_parent);
            item->setSize(m_parent->size());
        }
    }

private:
    QQuickItem *m_parent;
};

QQmlIncubationController *incubationController()
{
    static auto *controller = new QQmlIncubationController;
    QQmlEngine *engine = Stage::instance().qmlEngine();
    if (engine->incubationController() != controller)
        engine->setIncubationController(controller);
    return controller;
}

} // namespace

Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent)
{
    const int mostBeside = makingMilliseconds / 2; // something else that still fits into a frame
    QElapsedTimer inFrame;
    inFrame.start();
    QQmlIncubationController *controller = incubationController();
    QQmlComponent *component = templateFor(templatePath); // reads all its types when it is the first time
    if (inFrame.elapsed() > mostBeside)
        co_await nextFrame();
    ItemIncubator incubator(parent);
    component->create(incubator);
    while (incubator.isLoading()) {
        inFrame.start();
        controller->incubateFor(makingMilliseconds);
        if (incubator.isLoading())
            co_await nextFrame();
    }
    if (inFrame.elapsed() > mostBeside) // whoever waited for the item has something to do with it
        co_await nextFrame();
    auto *item = qobject_cast<QQuickItem *>(incubator.object());
    if (!item)
        logError(QStringLiteral("The template %1 could not be made: %2").arg(templatePath, component->errorString()));
    co_return item;
}

} // namespace Engine
