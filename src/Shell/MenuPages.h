#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/View.h"

#include <QList>
#include <QString>

#include <functional>

namespace Pelmora {

// Pages that lie over the main menu. A feature adds its own at start-up; the menu makes it when it is first opened, and
// ends it with itself.
struct MenuPage
{
    struct Request // for the calendar
    {
        DateTime day;
        int wordLength = 0;
    };

    QString name; // "Calendar", "Missions", "Themes"
    QString screen;
    std::function<void(View *page, const Request &request)> opened = [](View *, const Request &) {};
    std::function<void(View *page)> closing = [](View *) {};
};

class MenuPages : public Service<MenuPages>
{
public:
    QList<MenuPage> pages;
    QList<std::function<void()>> closeOffers; // full-screen ones that are no popups

    const MenuPage *find(const QString &name) const
    {
        const auto page = std::find_if(pages.begin(), pages.end(), [&](const auto &each) { return each.name == name; });
        return page == pages.end() ? nullptr : &*page;
    }
};

} // namespace Pelmora
