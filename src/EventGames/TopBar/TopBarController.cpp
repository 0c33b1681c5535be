/*
 * Picks one of the bar's element sets by id and fills it with buttons and counters created from
 * templates. Initialize has to come before the Add methods, because they put their elements into
 * the active set and take its ground from there.
 */
#include "EventGames/TopBar/TopBarController.h"

#include "Core/Text/DebugUtils.h"

namespace Pelmora {

void TopBarController::Initialize(const QString &id)
{
    m_set = nullptr;
    QQuickItem *fallback = nullptr;
    // The first set with the id wins; a set named "default" is only remembered for the case that
    // none matches. Children without startElements are no sets and keep their visibility.
    for (QQuickItem *set : childItems()) {
        if (!set->property("startElements").isValid())
            continue;
        if (set->objectName() == id && !m_set)
            m_set = set;
        else if (set->objectName() == u"default")
            fallback = set;
        set->setVisible(false);
    }
    if (!m_set)
        m_set = fallback;
    if (!m_set) {
        DebugUtils::LogError(QStringLiteral("The top bar has no elements for %1").arg(id));
        return;
    }
    m_set->setVisible(true);
    // Elements from an earlier Initialize go away here, or a second call would leave them beside
    // the new ones.
    for (const char *place : {"startElements", "endElements"}) {
        for (QQuickItem *element : m_set->property(place).value<QQuickItem *>()->childItems())
            qobject_cast<View *>(element)->destroy();
    }
}

QQuickItem *TopBarController::add(const QString &templateName, const char *place)
{
    if (!m_set)
        return nullptr;
    return createItem(templateName, m_set->property(place).value<QQuickItem *>(),
                      {{"ground", m_set->property("ground")}});
}

BackButton *TopBarController::AddBackButton()
{
    return qobject_cast<BackButton *>(add("EventGames/TopBarBack", "startElements"));
}

HelpButton *TopBarController::AddHelpButton()
{
    return qobject_cast<HelpButton *>(add("EventGames/TopBarHelp", "endElements"));
}

CurrencyHandler *TopBarController::AddCurrencyHandler()
{
    return qobject_cast<CurrencyHandler *>(add("Economy/CurrencyCounter", "endElements"));
}

void TopBarController::Enable(bool takesInput)
{
    setEnabled(takesInput);
}

} // namespace Pelmora
