#pragma once

#include <QtGlobal>

#include <cstring>

namespace Engine {

inline bool isDigit(char c)
{
    return c >= '0' && c <= '9';
}

// Finds the first character that JSON strings must escape: a quotation mark, backslash or control character.
inline const char *findEscaped(const char *at, const char *end)
{
    constexpr quint64 ones = 0x0101010101010101, tops = 0x8080808080808080;
    for (; end - at >= 8; at += 8) {
        quint64 bytes;
        std::memcpy(&bytes, at, 8);
        const quint64 quotes = bytes ^ (ones * '"'), slashes = bytes ^ (ones * '\\');
        const quint64 found =
            ((bytes - ones * 0x20) & ~bytes) | ((quotes - ones) & ~quotes) | ((slashes - ones) & ~slashes);
        if (found & tops)
            break;
    }
    while (at != end && quint8(*at) >= 0x20 && *at != '"' && *at != '\\')
        ++at;
    return at;
}

} // namespace Engine
