#pragma once

#include "Modules/Base/Event.h"

#include <QString>

#include <functional>
#include <mutex>
#include <typeinfo>

namespace Vantigo::inline Core {

// Deletes all singletons, including the modules: when the game ends, and between two tests. Instance() then creates new
// ones, as after a restart.
void endInstances();

namespace Detail {

struct Instance
{
    std::function<void()> clear; // removes its subscriptions, while all singletons still exist
    std::function<void()> end;
};

std::recursive_mutex &instanceLock(); // recursive, because a singleton's constructor may use others, or itself
void keepInstance(Instance instance);
QString typeName(const std::type_info &type); // "VGCore" for Vantigo::Core::VGCore
void logCreation(const std::type_info &type);

} // namespace Detail

// The only instance of T, created on first use.
//
//     class VGFirebaseDependencyChecker : public VGSingleton<VGFirebaseDependencyChecker> ...
template<typename T>
class VGSingleton
{
public:
    static T &Instance()
    {
        const std::lock_guard lock(Detail::instanceLock());
        if (!s_instance)
            make();
        return *s_instance;
    }
    // Like Instance(), but creates an instance of the subclass Heir if there is none yet. Instance() then returns that
    // one.
    template<typename Heir>
    static Heir &InstanceAs()
    {
        const std::lock_guard lock(Detail::instanceLock());
        if (!s_instance)
            make<Heir>();
        return dynamic_cast<Heir &>(*s_instance);
    }
    static bool HasInstance() { return s_instance; }

private:
    template<typename Made = T>
    static void make()
    {
        s_instance = new Made;
        Detail::keepInstance({[] {
                                  if constexpr (requires(T & instance) { instance.Clear(); })
                                      s_instance->Clear();
                              },
                              [] { delete std::exchange(s_instance, nullptr); }});
        Detail::logCreation(typeid(Made));
        if constexpr (requires(T & instance) { instance.created(); })
            s_instance->created();
    }

    static inline T *s_instance = nullptr;
};

} // namespace Vantigo::inline Core
