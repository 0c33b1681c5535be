#pragma once

#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Tabs/Panel.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora {

// Describes a page whose screen is a template. The screen is created when first opened, slides in from the side of its
// tab and is destroyed with the menu.
struct PageRecord
{
    PageName name;
    Tab tab;
    QString screen; // "Themes/ThemesPage"
    std::function<TabNotice()> notice = [] { return TabNotice(); };
    std::function<bool()> isOn = [] { return true; }; // otherwise it has no tab
};

// Holds the screen of a page and slides with it.
class PageFrame : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
};

class ScreenPanel : public Panel
{
    Q_OBJECT

public:
    explicit ScreenPanel(const PageRecord &page) : Panel(page.name, page.tab), m_page(page) {}

    void OpenPanel() override;
    void ClosePanel() override;
    bool IsPanelOpen() const override { return m_frame && m_frame->isActive(); }
    TabNotice notice() const override { return m_page.notice(); }
    bool isOn() const override { return m_page.isOn(); }

private:
    static constexpr double SlideSeconds = 0.5;
    double outside() const; // its position next to the screen while it is hidden
    Task<> makeScreen();
    void slideIn();

    PageRecord m_page;
    QPointer<View> m_frame;
    TaskHandle m_making;
    Tween m_slide;
    bool m_closing = false;
};

} // namespace Pelmora
