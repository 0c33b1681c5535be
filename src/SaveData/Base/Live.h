#pragma once

#include "Core/Core.h"

#include <memory>

namespace Pelmora {

// A list or map inside a saved record, as a handler gives it out: it is the stored one, so changes made through it are
// written with the handler's next save, and it stays valid when the handler lets the record go.
//
//     const QStringList attempts = handler->GetAttempts(...); // a copy
//     handler->GetAttempts(...)->append(guess);               // a change
template<typename Container>
class Live
{
public:
    Live() : m_container(std::make_shared<Container>()) {}
    Live(const std::shared_ptr<Container> &container) : Live()
    {
        if (container)
            m_container = container;
    }
    template<typename Record>
    Live(const std::shared_ptr<Record> &owner, Container &container) : m_container(owner, &container)
    {}

    Container *operator->() const { return m_container.get(); }
    Container &operator*() const & { return *m_container; }
    const Container operator*() const && { return *m_container; } // what is left may have no other owner
    operator Container() const { return *m_container; }

    auto begin() const { return std::as_const(*m_container).begin(); }
    auto end() const { return std::as_const(*m_container).end(); }

private:
    std::shared_ptr<Container> m_container;
};

// A member of a record that may be missing: then a new empty one, which is not stored.
template<typename Record, typename Container>
Live<Container> liveMember(const std::shared_ptr<Record> &record, Container Record::*member)
{
    return record ? Live<Container>(record, (*record).*member) : Live<Container>();
}

} // namespace Pelmora
