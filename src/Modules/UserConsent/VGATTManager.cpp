/*
 * Connects the manager of the tracking question with its providers through the manager's Show
 * event. The manager's ShowATT raises it, and the subscription made in InitializeCallbacks calls
 * the provider's ShowATT, then raises the provider's own event.
 */
#include "Modules/UserConsent/VGATTManager.h"

#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo::inline UserConsent {

VGModule *VGATTManager::Parent() const
{
    return &VGUserConsentManager::Instance();
}

void VGATTManager::ShowATT()
{
    try {
        Callbacks().Show.raise();
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised while Displaying ATT:") +
                    QString::fromUtf8(exception.what()));
    }
}

void VGATTAbstract::InitializeCallbacks()
{
    InitWithoutTimer();
    VGModule::InitializeCallbacks();
    m_show = VGATTManager::Instance().Callbacks().Show.add(this, [this] {
        ShowATT();
        Callbacks().Show.raise();
    });
}

void VGATTAbstract::ClearInitialization()
{
    VGModule::ClearInitialization();
    // The Show event isn't cleared with the module, so without this a switched-off provider would
    // still react to it.
    m_show.end();
}

void VGATTAbstract::Request()
{
    Log(QStringLiteral("Current platform : Android - No need for ATT"));
    ATTAnswered(true);
}

void VGATTAbstract::ATTAnswered(bool result)
{
    // Stored first, so that code run by the completion already sees the answer.
    VGATTManager::Instance().isATTCompliant = result;
    InitializationComplete(result);
}

} // namespace Vantigo::inline UserConsent
