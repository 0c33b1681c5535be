#pragma once

#include <QObject>
#include <QPointer>

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

namespace Engine {}

// The service modules: see src/Modules/README.md. Each area has its own inline namespace, which callers can leave out:
// Vantigo::VGRemoteConfig is Vantigo::RemoteConfig::VGRemoteConfig.
namespace Vantigo {
using namespace Engine;
}

namespace Vantigo::inline Core {

// A handler added to an event. Call end() to remove it.
class Subscription
{
public:
    struct State
    {
        bool ended = false;
    };

    Subscription() = default;
    explicit Subscription(std::weak_ptr<State> state) : m_state(std::move(state)) {}
    void end()
    {
        if (const std::shared_ptr<State> state = m_state.lock())
            state->ended = true;
    }

private:
    std::weak_ptr<State> m_state;
};

// Calls its handlers immediately, in the order in which they were added. If a handler throws, the exception reaches the
// code that raised the event, and the remaining handlers aren't called.
//
//     VantigoSDK::Callbacks().OnAdsRemoved.add(this, [this] { hideBanner(); });
template<typename... Args>
class Event
{
public:
    using Handler = std::function<void(Args...)>;

    Subscription add(const QObject *owner, Handler handler) // removed when the owner is deleted
    {
        m_entries.push_back(std::make_shared<Entry>(Entry{{}, owner, owner != nullptr, std::move(handler)}));
        return Subscription(m_entries.back());
    }
    Subscription add(Handler handler) { return add(nullptr, std::move(handler)); }

    void clear()
    {
        for (const std::shared_ptr<Entry> &entry : m_entries)
            entry->ended = true;
        m_entries.clear();
    }

    bool isHeard() const
    {
        return std::any_of(m_entries.begin(), m_entries.end(), [](const auto &entry) { return !entry->isOver(); });
    }

    void raise(Args... args)
    {
        std::erase_if(m_entries, [](const std::shared_ptr<Entry> &entry) { return entry->isOver(); });
        const auto entries = m_entries; // a copy, because handlers may add and end others, or delete the event
        for (const std::shared_ptr<Entry> &entry : entries) {
            if (!entry->isOver())
                entry->handler(args...);
        }
    }

private:
    struct Entry : Subscription::State
    {
        QPointer<const QObject> owner;
        bool hasOwner;
        Handler handler;
        bool isOver() const { return ended || (hasOwner && !owner); }
    };

    std::vector<std::shared_ptr<Entry>> m_entries;
};

} // namespace Vantigo::inline Core
