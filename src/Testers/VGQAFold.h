#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Something that folds to its head: the floating menu, and the sections, groups and rows of variables. Folding is
// animated. When the content changes its height, such as another fold inside, this one follows at once.
class VGQAFold : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool expanded MEMBER m_expanded NOTIFY expandedChanged)
    Q_PROPERTY(double collapsedHeight MEMBER m_collapsedHeight NOTIFY measuresChanged)
    Q_PROPERTY(double contentHeight MEMBER m_contentHeight NOTIFY measuresChanged) // below the head

signals:
    void expandedChanged();
    void measuresChanged();

protected:
    void created() override;
    void enabled() override { setHeight(wantedHeight()); } // it may have been hidden during the animation

private:
    double wantedHeight() const { return m_collapsedHeight + (m_expanded ? m_contentHeight : 0); }
    void fold();
    void follow();

    bool m_expanded = false;
    double m_collapsedHeight = 0;
    double m_contentHeight = 0;
};

} // namespace Vantigo
