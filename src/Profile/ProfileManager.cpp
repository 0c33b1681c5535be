#include "Profile/ProfileManager.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Stage.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "Profile/ProfanityFilter.h"
#include "Profile/WaitingScreen.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

const QString Stamp = QStringLiteral("[Profile]");

// The screen is covered while the account is asked.
class Waiting
{
public:
    Waiting() { showWaitingScreen(true); }
    ~Waiting() { showWaitingScreen(false); }
    Q_DISABLE_COPY_MOVE(Waiting)
};

void reportChange(const QString &newName)
{
    AnalyticsManager *analytics = AnalyticsManager::Instance();
    if (!analytics)
        return;
    const QVariantMap fields{{"language", GameManager::Instance()->SelectedLanguageName()},
                             {"nameLength", int(newName.size())}};
    analytics->LogCloudAnalyticsEvent(QStringLiteral("change_name"), fields);
    analytics->LogVantigoAnalyticsEvent(QStringLiteral("change_name"), fields);
}

} // namespace

Task<QString> ProfileManager::GetPlayerName()
{
    const Platform::Answer<QString> name = co_await Platform::services().accounts->loadPlayerName();
    if (!name)
        DebugUtils::LogError(QStringLiteral("%1 An error occurred while loading player name. Error: %2")
                                 .arg(Stamp, name.failure.message));
    co_return name ? name.value : QString();
}

Task<QString> ProfileManager::UpdatePlayerName(QString newName)
{
    const Platform::Answer<QString> stored = co_await Platform::services().accounts->updatePlayerName(newName);
    if (!stored)
        DebugUtils::LogError(QStringLiteral("%1 An error occurred while updating player name. Error: %2")
                                 .arg(Stamp, stored.failure.message));
    else if (!stored.value.isEmpty())
        reportChange(newName);
    co_return stored ? stored.value : QString();
}

void ProfileManager::OpenChangeNamePopup()
{
    startTask(this, askForName());
}

Task<> ProfileManager::askForName()
{
    QString name;
    {
        const Waiting waiting;
        name = co_await GetPlayerName();
    }
    if (name.isEmpty())
        co_return;
    if (auto *popup = createView<ProfileChangeName>(QStringLiteral("Profile/ChangeNamePopup"),
                                                    Stage::instance().layer(Stage::Layer::Popups)))
        popup->Open(name);
}

void ProfileManager::TryUpdatePlayerName(const QString &newName)
{
    startTask(this, rename(newName));
}

Task<> ProfileManager::rename(QString newName)
{
    QString stored;
    {
        const Waiting waiting;
        stored = co_await UpdatePlayerName(newName);
    }
    if (!stored.isEmpty())
        GameEventsManager::Instance()->PlayerNameChanged(stored);
}

// --- The popup ---

void ProfileChangeName::Open(const QString &currentName)
{
    m_currentName = currentName;
    HideAction = [this] { destroy(); };
    setActive(true);
    emit opened();
}

void ProfileChangeName::CheckValidity(const QString &name)
{
    constexpr int ShortestName = 4;
    if (ProfanityFilter::ContainsBadWord(name))
        m_errorMessage = QStringLiteral("change_name_error_invalid");
    else if (name.size() < ShortestName)
        m_errorMessage = QStringLiteral("change_name_error_too_short");
    else
        m_errorMessage.clear();
    m_canSave = m_errorMessage.isEmpty();
    emit checked();
}

void ProfileChangeName::Save(const QString &name)
{
    CheckValidity(name);
    if (!m_canSave || !IsShown())
        return;
    Hide();
    if (ProfileManager *profile = ProfileManager::Instance())
        profile->TryUpdatePlayerName(name);
}

} // namespace Pelmora
