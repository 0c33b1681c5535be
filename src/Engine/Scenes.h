#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/View.h"

#include <QPointer>

#include <vector>

namespace Engine {

// Loads and unloads scenes, which are stacked in the order of loading. Features register their scenes at start-up. The
// first scene loaded is the boot scene; it is never unloaded.
class Scenes
{
public:
    static Scenes &instance();

    void registerScene(const QString &name, const QString &templatePath);
    bool isRegistered(const QString &name) const;

    Task<bool> load(QString name); // adds a scene, spread over several frames; false if it can't be created
    Task<bool> loadNext();         // replaces all but the first scene with the one registered after the top one
    Task<> unload(QString name);
    Task<> unloadAllButFirst(); // one per frame, the last loaded first
    bool isLoaded(const QString &name) const;
    std::vector<QString> loaded() const;

    // Returns the first object of a type in any loaded scene, or null.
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
