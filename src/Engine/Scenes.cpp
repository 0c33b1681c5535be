/*
 * Keeps a stack of loaded scenes and a table from scene names to templates. Loading and unloading
 * are coroutines that spread their work over frames, so the stack can change between their steps.
 * The stack holds only weak pointers to the roots, which are created in the stage's scene layer,
 * so a stage must exist first.
 */
#include "Engine/Scenes.h"

#include "Engine/Incubation.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"

#include <QQmlEngine>

namespace Engine {

Scenes &Scenes::instance()
{
    static Scenes scenes;
    return scenes;
}

void Scenes::registerScene(const QString &name, const QString &templatePath)
{
    m_templates.insert(name, templatePath);
}

bool Scenes::isRegistered(const QString &name) const
{
    return m_templates.contains(name);
}

Task<bool> Scenes::load(QString name)
{
    std::erase_if(m_loaded, [](const Loaded &scene) { return !scene.root; }); // scenes of an earlier stage
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Scenes);
    // A name that isn't registered is itself used as the template path.
    QQuickItem *root = co_await createItemSlowly(m_templates.value(name, name), layer);
    if (!root)
        co_return false;
    QObject::connect(layer, &QQuickItem::widthChanged, root, [=] { root->setWidth(layer->width()); });
    QObject::connect(layer, &QQuickItem::heightChanged, root, [=] { root->setHeight(layer->height()); });
    m_loaded.push_back({name, root});
    co_return true;
}

Task<bool> Scenes::loadNext()
{
    const std::vector<QString> before = loaded();
    auto next = before.empty() ? m_templates.begin() : m_templates.find(before.back());
    if (!before.empty() && next != m_templates.end())
        ++next;
    if (next == m_templates.end())
        co_return false;
    const QString name = next->first;
    const bool isLoaded = co_await load(name);
    // With A and B loaded, C is added first, then B goes and A stays. A failed load leaves the old
    // scenes in place.
    for (size_t i = before.size() - 1; isLoaded && !before.empty() && i > 0; --i)
        co_await unload(before[i]);
    co_return isLoaded;
}

Task<> Scenes::unload(QString name)
{
    const auto scene =
        std::find_if(m_loaded.begin(), m_loaded.end(), [&](const Loaded &each) { return each.name == name; });
    if (scene == m_loaded.end())
        co_return;
    const QPointer<QQuickItem> root = scene->root;
    // Erased before the first wait, so that isLoaded() and find() no longer see a scene that is
    // ending.
    m_loaded.erase(scene);
    if (auto *view = qobject_cast<View *>(root.data()))
        view->setActive(false);
    co_await nextFrame();
    // The root may have been destroyed during the wait.
    if (root)
        co_await destroyItemSlowly(root);
    co_await nextFrame();
    Stage::instance().qmlEngine()->collectGarbage(); // otherwise it would take half a frame at a busier time
    co_await nextFrame();
}

Task<> Scenes::unloadAllButFirst()
{
    // Ends what belongs to the scene before the first root goes, even if only one scene is loaded.
    endSceneLife();
    while (m_loaded.size() > 1)
        co_await unload(m_loaded.back().name);
}

bool Scenes::isLoaded(const QString &name) const
{
    return std::any_of(m_loaded.begin(), m_loaded.end(), [&](const Loaded &scene) { return scene.name == name; });
}

std::vector<QString> Scenes::loaded() const
{
    std::vector<QString> names;
    for (const Loaded &scene : m_loaded)
        names.push_back(scene.name);
    return names;
}

} // namespace Engine
