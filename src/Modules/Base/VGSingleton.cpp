/*
 * Keeps the list of singleton instances and ends them in two passes: all are cleared while the
 * others still exist, then they are ended from last to first. It also turns type names into
 * readable ones.
 */
#include "Modules/Base/VGSingleton.h"

#include "Engine/Log.h"

#include <cxxabi.h>

namespace Vantigo::inline Core {

namespace {

std::vector<Detail::Instance> &instances()
{
    static std::vector<Detail::Instance> list;
    return list;
}

QString fullTypeName(const std::type_info &type)
{
    // The demangled name is allocated with malloc, hence std::free. It is null on failure, and the
    // raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    return QString::fromLatin1(name ? name.get() : type.name());
}

} // namespace

std::recursive_mutex &Detail::instanceLock()
{
    static std::recursive_mutex lock;
    return lock;
}

void Detail::keepInstance(Instance instance)
{
    instances().push_back(std::move(instance));
}

QString Detail::typeName(const std::type_info &type)
{
    // Keeps the part after the last "::", which names the settings file: Vantigo::Core::VGModule
    // gives VGModule.
    return fullTypeName(type).section(QStringLiteral("::"), -1);
}

void Detail::logCreation(const std::type_info &type)
{
    logInfo(QStringLiteral("[VGSingleton] An instance of %1 has been created.").arg(fullTypeName(type)));
}

void endInstances()
{
    const std::lock_guard lock(Detail::instanceLock());
    for (size_t i = 0; i < instances().size(); ++i) { // clearing one may create another
        // Copied, because a new instance may make the list reallocate during the call.
        const auto clear = instances()[i].clear;
        clear();
    }
    while (!instances().empty()) {
        const auto end = instances().back().end;
        // Removed before end() runs, so the list no longer holds an instance that is being ended.
        instances().pop_back();
        end();
    }
}

} // namespace Vantigo::inline Core
