#pragma once

namespace Engine {

// A service of which one lives at a time, reached through T::Instance(): null until it was made and after it went. A
// test makes its own. The type derives from QObject where it has signals:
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
            s_instance = this; // not yet a T: that is for Instance() to say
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
