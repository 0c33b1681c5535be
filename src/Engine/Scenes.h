#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/View.h"

#include <QPointer>

#include <vector>

namespace Engine {

// Scenes lie over each other in the order of loading. A feature names its scene once, by registerScene() at start-up;
// the first one loaded is the boot scene, and stays.
class Scenes
{
public:
    static Scenes &instance();

    void registerScene(const QString &name, const QString &templatePath);
    bool isRegistered(const QString &name) const;

    Task<bool> load(QString name); // beside the others, a little in each frame; false when it could not be made
    Task<bool> loadNext();         // the one registered after the scene on top, in place of all but the first
    Task<> unload(QString name);
    Task<> unloadAllButFirst(); // one in each frame, from the last loaded
    bool isLoaded(const QString &name) const;
    std::vector<QString> loaded() const;

    // The first object of a type in any loaded scene, or null.
    template<typename T>
    T *find() const
    {
        for (const Loaded &scene : m_loaded) {
            if (T *root = qobject_cast<T *>(scene.root.data()))
                return root;
            if (T *found = scene.root ? findChildView<T>(scene.root) : nullptr)
                return found;
        }
        return nullptr;
    }

private:
    struct Loaded
    {
        QString name;
        QPointer<QQuickItem> root;
    };

    OrderedMap<QString, QString> m_templates;
    std::vector<Loaded> m_loaded;
};

} // namespace Engine
