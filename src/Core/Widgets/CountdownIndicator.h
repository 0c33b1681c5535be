#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Shows the time left, in a colour that depends on it. It doesn't count down by itself: the screen updates it every
// second. Screens use the template `Countdown`.
class CountdownIndicator : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(QColor color READ color NOTIFY changed)
    // List of {below: seconds, color: ...}, shortest first. The first match sets the colour; without one,
    // `defaultColor` is used.
    Q_PROPERTY(QVariantList ranges MEMBER m_ranges)
    Q_PROPERTY(QColor defaultColor MEMBER m_defaultColor NOTIFY changed)

public:
    using View::View;

    void SetTimeSpan(TimeSpan span, const QString &text = {});      // `text` is shown before the time
    void SetEndDate(const DateTime &end, const QString &text = {}); // UTC

    QString text() const { return m_text; }
    QColor color() const { return m_color.isValid() ? m_color : m_defaultColor; }

signals:
    void changed();

private:
    QVariantList m_ranges;
    QColor m_defaultColor;
    QColor m_color;
    QString m_text;
};

} // namespace Pelmora
