#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Shows how much time is left, in a colour that follows it. It does not tick by itself: its screen sets it anew each
// second. Screens place the template `Countdown`.
class CountdownIndicator : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(QColor color READ color NOTIFY changed)
    // {below: seconds, color: ...} from the shortest; the first that holds gives the colour. None: `defaultColor`.
    Q_PROPERTY(QVariantList ranges MEMBER m_ranges)
    Q_PROPERTY(QColor defaultColor MEMBER m_defaultColor NOTIFY changed)

public:
    using View::View;

    void SetTimeSpan(TimeSpan span, const QString &text = {});      // `text` stands before the time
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
