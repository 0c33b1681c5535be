#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

// Owns the started services and destroys them in reverse order, because later ones may use earlier ones.
class Services
{
public:
    Services() = default;
    Services(const Services &) = delete;
    Services &operator=(const Services &) = delete;
    ~Services()
    {
        while (!m_running.empty())
            m_running.pop_back();
    }

    template<typename T, typename... Arguments>
    T &make(Arguments &&...arguments)
    {
        auto service = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        m_running.push_back(service);
        return *service;
    }

    void atEnd(std::function<void()> action)
    {
        m_running.push_back(std::shared_ptr<void>(nullptr, [action = std::move(action)](void *) { action(); }));
    }

private:
    std::vector<std::shared_ptr<void>> m_running;
};

} // namespace Engine
