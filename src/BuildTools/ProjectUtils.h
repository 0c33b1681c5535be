#pragma once

#include <functional>
#include <memory>
#include <vector>

// Information about the project, for build steps.
namespace Vantigo::ProjectUtils {

// Always true: the game uses the engine's default renderer.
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

// Registers a type derived from T whose constructor accepts these arguments.
template<typename T, typename Derived, typename... Arguments>
void registerType()
{
    knownTypes<T, Arguments...>().push_back(
        [](Arguments... arguments) { return std::make_unique<Derived>(arguments...); });
}

// Creates an object of each registered type, in the order of registration.
template<typename T, typename... Arguments>
std::vector<std::unique_ptr<T>> GetEnumerableOfType(Arguments... arguments)
{
    std::vector<std::unique_ptr<T>> list;
    for (const auto &make : knownTypes<T, Arguments...>())
        list.push_back(make(arguments...));
    return list;
}

} // namespace Vantigo::ProjectUtils
