#pragma once

#include "Engine/DateTime.h"

#include <QDataStream>
#include <QTemporaryDir>

#include <optional>
#include <type_traits>

#include <sys/types.h>

// Lets two processes run the same test in turns. Each executes its own steps, and pauses while the other one executes
// the rest. Both get the results of all steps, so they take the same path through the test.
class Turns
{
public:
    Turns();
    ~Turns();
    Turns(const Turns &) = delete;
    Turns &operator=(const Turns &) = delete;

    QString folder() const; // shared by both processes
    Engine::DateTime time;  // at the end of the last step

    template<typename Step>
    auto play(int player, const Step &step) -> decltype(step())
    {
        using Result = decltype(step());
        begin();
        if constexpr (std::is_void_v<Result>) {
            if (player != m_player)
                return void(hear());
            step();
            tell({});
        } else {
            Result result{};
            if (player != m_player) {
                QDataStream heard(hear());
                heard >> result;
                return result;
            }
            result = step();
            QByteArray told;
            QDataStream stream(&told, QIODevice::WriteOnly);
            stream << result;
            tell(told);
            return result;
        }
    }

private:
    void begin(); // starts the other process before the first step
    void tell(const QByteArray &result);
    QByteArray hear();

    std::optional<QTemporaryDir> m_folder; // owned by the first process
    int m_player = 0;
    int m_line = -1;
    pid_t m_other = -1;
};
