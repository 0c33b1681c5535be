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
    void SetUp(std::function<void()> clickCallback); // replaces all earlier listeners
};

class HelpButton : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using AnimatedButton::AnimatedButton;
    void SetUp(std::function<void()> clickCallback);
    void EnableClickAction(bool enable); // when disabled, it looks the same but does nothing

private:
    bool m_reacts = true;
};

} // namespace Pelmora
