#pragma once

#include "Core/Widgets/CountdownIndicator.h"

namespace Pelmora {

// Shows how long the sale of gem packs lasts.
class HardCurrencySaleTimer : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    using View::View;

protected:
    void enabled() override;
    void disabled() override;

private:
    void RefreshTimerText();

    CountdownIndicator *countdownIndicator = nullptr;
};

} // namespace Pelmora
