/*
 * Turns a time span into the label's text and picks a colour for it by the seconds left.
 */
#include "Core/Widgets/CountdownIndicator.h"

#include "Core/Text/Utilities.h"
#include "Engine/Device.h"

namespace Pelmora {

void CountdownIndicator::SetTimeSpan(TimeSpan span, const QString &text)
{
    const QString left = Utilities::GetRemainingDurationText(span);
    m_text = text + left;
    // An invalid colour makes color() fall back to the default if no range matches.
    m_color = QColor();
    for (const QVariant &each : std::as_const(m_ranges)) {
        const QVariantMap range = each.toMap();
        // The limit itself is excluded: with limits of 60 and 3600, exactly 60 seconds take the
        // second colour.
        if (span.totalSeconds() < range.value("below").toDouble()) {
            m_color = range.value("color").value<QColor>();
            break;
        }
    }
    emit changed();
}

void CountdownIndicator::SetEndDate(const DateTime &end, const QString &text)
{
    SetTimeSpan(end - utcNow(), text);
}

} // namespace Pelmora
