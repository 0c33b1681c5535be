/*
 * Prints messages to stderr and passes them to a single listener, with one mutex guarding the
 * shared settings. Without verbose, information isn't printed but still reaches the listener.
 */
#include "Engine/Log.h"

#include <cstdio>
#include <mutex>

namespace Engine {

namespace {

struct Log
{
    std::mutex mutex; // services may log from their own threads
    std::function<void(LogLevel, const QString &)> listener;
    bool verbose = false;
};

Log &log()
{
    // Created on first use, so logging works even during static initialization.
    static Log instance;
    return instance;
}

} // namespace

void writeLog(LogLevel level, const QString &message)
{
    std::function<void(LogLevel, const QString &)> listener;
    {
        const std::scoped_lock lock(log().mutex);
        if (level != LogLevel::Info || log().verbose) {
            static constexpr const char *labels[] = {"", "warning: ", "error: "};
            std::fprintf(stderr, "%s%s\n", labels[int(level)], qUtf8Printable(message));
        }
        // The copy keeps the function alive if another thread replaces the listener during the
        // call.
        listener = log().listener;
    }
    if (listener) // without holding the lock, because the listener may log too
        listener(level, message);
}

void setLogListener(std::function<void(LogLevel, const QString &)> listener)
{
    const std::scoped_lock lock(log().mutex);
    log().listener = std::move(listener);
}

void setLogVerbose(bool verbose)
{
    const std::scoped_lock lock(log().mutex);
    log().verbose = verbose;
}

} // namespace Engine
