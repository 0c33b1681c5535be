#pragma once

namespace Engine {

// A service with a single instance, T::Instance(), which is null before it is created and after it is destroyed. Tests
// create their own. Types with signals also derive from QObject:
//
//     class ChronoManager : public QObject, public Service<ChronoManager> ...
template<typename T>
class Service
{
public:
    static T *Instance() { return static_cast<T *>(s_instance); }

    Service(const Service &) = delete;
    Service &operator=(const Service &) = delete;

protected:
    Service()
    {
        if (!s_instance)
            s_instance = this; // not yet a T, so Instance() does the cast
    }
    ~Service()
    {
        if (s_instance == this)
            s_instance = nullptr;
    }

private:
    static inline Service *s_instance = nullptr;
};

} // namespace Engine
