#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Lays its children out row by row in equal cells, as large as its own size allows. It arranges them at the end of the
// frame in which something changed.
class FlexibleGridLayout : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double spacing MEMBER m_spacing NOTIFY settingsChanged)
    Q_PROPERTY(bool square MEMBER m_square NOTIFY settingsChanged)       // cells as high as wide, in the middle
    Q_PROPERTY(bool fromRight MEMBER m_fromRight NOTIFY settingsChanged) // each row begins there

public:
    explicit FlexibleGridLayout(QQuickItem *parent = nullptr);

    void SetSize(int rows, int columns);
    void Arrange(); // at once, for whoever needs the places now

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
