/*
 * Fills popups with data and then shows them through PopupManager. The changed signal goes out
 * before Show, so the QML bindings are told of the new values first.
 */
#include "Testers/VGQAPopups.h"

#include "Modules/Tools/UI/PopupManager.h"
#include "Platform/Local/LocalScreen.h"

namespace Vantigo {

void VGQALoadingPopup::Update(bool visible, const QString &message)
{
    m_message = message;
    emit changed();
    if (visible)
        PopupManager::Show(PopupId());
    else
        Hide();
}

void VGQAErrorPopup::Open(const QString &message, const QString &ctaText, const std::function<void()> &ctaAction)
{
    m_message = message;
    m_ctaText = ctaText;
    // confirm() takes this out before calling it, so it runs at most once per Open, and the action
    // may itself call Open.
    m_ctaAction = ctaAction;
    emit changed();
    PopupManager::Show(PopupId());
}

// Hides first, because the action may cause the next error.
void VGQAErrorPopup::confirm()
{
    Hide();
    if (const auto action = std::exchange(m_ctaAction, {}))
        action();
}

void LocalMediationDebugger::created()
{
    using Pelmora::Platform::Local::Screen;
    connect(&Screen::instance(), &Screen::mediationDebuggerOpened, this, [this](const QVariantList &units) {
        m_units = units;
        emit changed();
        PopupManager::Show(PopupId());
    });
}

} // namespace Vantigo
