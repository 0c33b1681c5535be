#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Arranges its children row by row in equal cells that fill its size. Updates at the end of a frame in which something
// changed.
class FlexibleGridLayout : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double spacing MEMBER m_spacing NOTIFY settingsChanged)
    Q_PROPERTY(bool square MEMBER m_square NOTIFY settingsChanged)       // makes the cells square and centres them
    Q_PROPERTY(bool fromRight MEMBER m_fromRight NOTIFY settingsChanged) // fills each row from the right

public:
    explicit FlexibleGridLayout(QQuickItem *parent = nullptr);

    void SetSize(int rows, int columns);
    void Arrange(); // immediately, for callers that need the positions now

signals:
    void settingsChanged();

protected:
    void enabled() override;
    void resized() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void arrangeSoon();
    Task<> arrangeAtEndOfFrame();

    int m_rows = 1;
    int m_columns = 1;
    double m_spacing = 0;
    bool m_square = false;
    bool m_fromRight = false;
    TaskHandle m_waiting;
};

} // namespace Pelmora
