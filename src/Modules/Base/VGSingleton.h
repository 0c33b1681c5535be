#pragma once

#include "Modules/Base/Event.h"

#include <QString>

#include <functional>
#include <mutex>
#include <typeinfo>

namespace Vantigo::inline Core {

// Ends every single instance, modules among them: when the game ends, and between two tests. Whoever asks afterwards
// gets a new one, as after a start of the game.
void endInstances();

namespace Detail {

struct Instance
{
    std::function<void()> clear; // takes it out of what others hold, while all are still there
    std::function<void()> end;
};

std::recursive_mutex &instanceLock(); // making one may ask for others, and for the one being made
void keepInstance(Instance instance);
QString typeName(const std::type_info &type); // "VGCore" for Vantigo::Core::VGCore
void logCreation(const std::type_info &type);

} // namespace Detail

// The one T: made by the first who asks.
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
    // As Instance(), but makes an heir of T when there is none yet, which then stands in for it everywhere.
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
