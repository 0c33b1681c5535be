#include "Engine/Incubation.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Stage.h"
#include "Engine/Templates.h"
#include "Engine/Wait.h"

#include <QElapsedTimer>
#include <QQmlIncubator>

#include <atomic>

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

bool hasTaken(const QElapsedTimer &time, int milliseconds)
{
    return countsMakingSteps || time.elapsed() > milliseconds;
}

void workFor(QQmlIncubationController &controller, int milliseconds)
{
    if (!countsMakingSteps)
        return controller.incubateFor(milliseconds);
    constexpr int StepsPerMillisecond = 100;
    std::atomic<bool> goesOn = false; // set to false after one step
    for (int steps = milliseconds * StepsPerMillisecond; steps > 0 && controller.incubatingObjectCount() > 0; --steps)
        controller.incubateWhile(&goesOn);
}

// Creates items during frames while there are any to create: whole screens, and parts that a template loads with an
// asynchronous Loader.
class Workshop : public QObject, public QQmlIncubationController
{
public:
    using QObject::QObject;

protected:
    void incubatingObjectCountChanged(int count) override
    {
        FrameLoop &loop = FrameLoop::instance();
        if (count == 0)
            loop.stopEveryFrame(this);
        else if (!std::exchange(m_works, true))
            loop.everyFrame(this, [this](double) { workFor(*this, makingMilliseconds); });
        m_works = count > 0;
    }

private:
    bool m_works = false;
};

} // namespace

void makeBesideFrames(QQmlEngine *engine)
{
    engine->setIncubationController(new Workshop(engine));
}

Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent)
{
    const int mostBeside = makingMilliseconds / 2; // leaves time for other work in the same frame
    QElapsedTimer inFrame;
    inFrame.start();
    QQmlIncubationController *controller = Stage::instance().qmlEngine()->incubationController();
    QQmlComponent *component = templateFor(templatePath); // the first time, this loads all types of the template
    if (hasTaken(inFrame, mostBeside))
        co_await nextFrame();
    ItemIncubator incubator(parent);
    component->create(incubator);
    inFrame.start();
    workFor(*controller, makingMilliseconds);
    while (incubator.isLoading()) {
        co_await nextFrame();
        inFrame.start();
    }
    if (hasTaken(inFrame, mostBeside)) // the caller will also need time to use the item
        co_await nextFrame();
    auto *item = qobject_cast<QQuickItem *>(incubator.object());
    if (!item)
        logError(QStringLiteral("The template %1 could not be made: %2").arg(templatePath, component->errorString()));
    co_return item;
}

} // namespace Engine
