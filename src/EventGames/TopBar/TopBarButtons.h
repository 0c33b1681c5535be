#pragma once

#include "Core/Widgets/AnimatedButton.h"

#include <functional>

namespace Pelmora {

class BackButton : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using AnimatedButton::AnimatedButton;
    void SetUp(std::function<void()> clickCallback); // in place of all that listened before
};

class HelpButton : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using AnimatedButton::AnimatedButton;
    void SetUp(std::function<void()> clickCallback);
    void EnableClickAction(bool enable); // off: it looks the same and does nothing

private:
    bool m_reacts = true;
};

} // namespace Pelmora
