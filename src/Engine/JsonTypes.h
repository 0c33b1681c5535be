#pragma once

#include "Engine/OrderedMap.h"

#include <QList>
#include <QMetaEnum>

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

// Type traits that reading and writing use to tell kinds of values apart.
namespace Engine::JsonTypes {

struct AnyVisitor
{
    template<typename Field>
    void operator()(std::string_view, Field &) const
    {}
};

template<typename T>
concept Record = requires(T &value, AnyVisitor visit)
{
    value.visitFields(visit);
};

template<typename T>
inline constexpr bool isList = false;
template<typename T>
inline constexpr bool isList<QList<T>> = true;
template<typename T>
inline constexpr bool isList<std::vector<T>> = true;

template<typename T>
inline constexpr bool isMap = false;
template<typename Key, typename Value>
inline constexpr bool isMap<OrderedMap<Key, Value>> = true;

template<typename T>
inline constexpr bool isPointer = false; // or an optional: a value that may be absent
template<typename T>
inline constexpr bool isPointer<std::shared_ptr<T>> = true;
template<typename T>
inline constexpr bool isPointer<std::optional<T>> = true;

template<typename T>
inline constexpr bool isNamedEnum = QtPrivate::IsQEnumHelper<T>::Value;

template<typename T>
inline constexpr bool unsupported = false;

} // namespace Engine::JsonTypes
