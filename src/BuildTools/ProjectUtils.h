#pragma once

#include <functional>
#include <memory>
#include <vector>

// What a step of the build asks about the project.
namespace Vantigo::ProjectUtils {

// The game draws with the engine's own pipeline.
constexpr bool IsProjectBuiltInRenderPipeline()
{
    return true;
}

template<typename T, typename... Arguments>
std::vector<std::function<std::unique_ptr<T>(Arguments...)>> &knownTypes()
{
    static std::vector<std::function<std::unique_ptr<T>(Arguments...)>> makers;
    return makers;
}

// Makes a type known that derives from T and is made from such arguments.
template<typename T, typename Derived, typename... Arguments>
void registerType()
{
    knownTypes<T, Arguments...>().push_back(
        [](Arguments... arguments) { return std::make_unique<Derived>(arguments...); });
}

// One of each known type, in the order in which they were made known.
template<typename T, typename... Arguments>
std::vector<std::unique_ptr<T>> GetEnumerableOfType(Arguments... arguments)
{
    std::vector<std::unique_ptr<T>> list;
    for (const auto &make : knownTypes<T, Arguments...>())
        list.push_back(make(arguments...));
    return list;
}

} // namespace Vantigo::ProjectUtils
