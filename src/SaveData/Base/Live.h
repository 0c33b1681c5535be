#pragma once

#include "Core/Core.h"

#include <memory>

namespace Pelmora {

// A reference to a list or map inside a saved record. Changes made through it are written with the handler's next save.
// It stays valid even if the handler drops the record.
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
    // A copy, because this temporary may be the last owner.
    const Container operator*() const && { return *m_container; }
    operator Container() const { return *m_container; }

    auto begin() const { return std::as_const(*m_container).begin(); }
    auto end() const { return std::as_const(*m_container).end(); }

private:
    std::shared_ptr<Container> m_container;
};

// Refers to a member of a record. If there is no record, the container is empty and not saved.
template<typename Record, typename Container>
Live<Container> liveMember(const std::shared_ptr<Record> &record, Container Record::*member)
{
    return record ? Live<Container>(record, (*record).*member) : Live<Container>();
}

} // namespace Pelmora
