/*
 * Keeps the privacy answers in memory and in the preferences, and tells listeners when they are
 * applied. InitializeCallbacks loads the saved state, the asking modules change it through
 * UpdateConsent or KeepConsent, and GDPRInitialized saves and reports the result after
 * initialization. The static readers need only the preferences, so VGUserConsent and KeptRefusal
 * can use them without an instance.
 */
#include "Modules/UserConsent/VGGDPRManager.h"

#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo::inline UserConsent {

namespace {

const QString Answered = QStringLiteral("isGdrpAnswered"); // this misspelled key is already saved on players' phones
const QString Consent = QStringLiteral("hasGdprConsent");
const QString AnalyticsConsent = QStringLiteral("hasAnalyticsConsent");
const QString DecidedForPlayer = QStringLiteral("isGdprDecidedForPlayer"); // earlier versions didn't save this

} // namespace

void VGGdprCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    Show.clear();
}

VGModule *VGGDPRManager::Parent() const
{
    return &VGUserConsentManager::Instance();
}

void VGGDPRManager::InitializeCallbacks()
{
    InitWithoutTimer();
    VGRemoteConfig::AddDefaultValue(RC_GDPR_TYPE, 0);
    VGRemoteConfig::AddDefaultValue(RC_GDPR_DISPLAY, 0);
    Callbacks().OnInitialized.add(this, [this](bool) { GDPRInitialized(); });

    m_isAlreadyAnswered = HasStoredAnswers();
    m_status = StoredAnswers();
    isDecidedForPlayer = IsStoredForPlayer();
}

bool VGGDPRManager::HasStoredAnswers()
{
    return Preferences::instance().getInt(Answered) == 1;
}

VGGDPRStatus VGGDPRManager::StoredAnswers()
{
    const Preferences &preferences = Preferences::instance();
    VGGDPRStatus status;
    // Without saved answers, ads and age keep their default of true, so only HasStoredAnswers
    // tells real consent from none.
    if (HasStoredAnswers())
        status.SetGDPRValues(preferences.getInt(Consent) == 1);
    // Read even if the questions were never answered, because SetAnalyticsAccepted saves this
    // value on its own. It counts as accepted until a refusal is saved.
    status.AnalyticsAccepted = preferences.getInt(AnalyticsConsent, 1) == 1;
    return status;
}

bool VGGDPRManager::IsStoredForPlayer()
{
    return Preferences::instance().getInt(DecidedForPlayer) == 1;
}

void VGGDPRManager::storeAnswers()
{
    m_isAlreadyAnswered = true;
    Preferences &preferences = Preferences::instance();
    preferences.setInt(Answered, 1);
    // Ads and age share one saved value: a status of {true, true, false} is stored as 0 and comes
    // back as {false, true, false}.
    preferences.setInt(Consent, m_status.IsFullyAccepted());
    preferences.setInt(AnalyticsConsent, m_status.AnalyticsAccepted);
    preferences.setInt(DecidedForPlayer, isDecidedForPlayer);
}

// If the player wasn't asked, consent is only assumed for this run, and not saved.
void VGGDPRManager::storeUnlessAssumed()
{
    // A refusal is saved even if nobody was asked, and storeAnswers then marks the questions as
    // answered. Full acceptance without an answer writes nothing, so the next start still counts
    // as unanswered.
    if (m_isAlreadyAnswered || !m_status.IsFullyAccepted())
        storeAnswers();
}

void VGGDPRManager::ResetStoredAnswers()
{
    m_isAlreadyAnswered = false;
    Preferences &preferences = Preferences::instance();
    preferences.setInt(Answered, 0);
    preferences.setInt(Consent, 0);
    // Removed instead of set to 0, because 0 would be read as a refusal of statistics, while a
    // missing key is read as accepted.
    preferences.remove(AnalyticsConsent);
}

void VGGDPRManager::UpdateConsent(const VGGDPRStatus &status)
{
    // Must be computed before m_status is overwritten. Some callers pass GdprStatus(), which
    // refers to m_status itself: then this is false, and the values are stored again without the
    // immediate save.
    const bool isNew = !(status == m_status);
    m_status.SetGDPRValues(status);
    storeAnswers();
    if (isNew) // save now, because the player may close the game right after answering
        Preferences::instance().saveNow();
    tellChange();
}

void VGGDPRManager::KeepConsent()
{
    storeUnlessAssumed();
    tellChange();
}

void VGGDPRManager::SetAnalyticsAccepted(bool isAccepted)
{
    // The answered flag stays as it was, so changing this switch doesn't count as an answer about
    // ads and age.
    m_status.AnalyticsAccepted = isAccepted;
    Preferences::instance().setInt(AnalyticsConsent, isAccepted);
    Preferences::instance().saveNow();
    tellChange();
}

void VGGDPRManager::tellChange()
{
    Callbacks().OnConsentUpdated.raise(m_status);
    // This also makes VGUserConsent drop its waiting reports if statistics are now refused.
    VGUserConsent::OnChanged().raise();
}

void VGGDPRManager::GDPRInitialized()
{
    // Catches a refusal that was written directly into the status without UpdateConsent, as
    // VGGdprAbstract does when ATT was refused.
    storeUnlessAssumed();
    VGAnalytics::NewDesignEvent(
        QStringLiteral("GdprResult"),
        CustomFields{{QStringLiteral("TargetedAdvertisingAccepted"), m_status.TargetedAdvertisingAccepted},
                     {QStringLiteral("AnalyticsAccepted"), m_status.AnalyticsAccepted},
                     {QStringLiteral("IsAboveAgeLimit"), m_status.IsAboveAgeLimit}});
    Log(QStringLiteral("Result : "));
    Log(QStringLiteral("   - Is Targeted Advertising Accepted ? : ") + toText(m_status.TargetedAdvertisingAccepted));
    Log(QStringLiteral("   - Is Analytics Accepted ? : ") + toText(m_status.AnalyticsAccepted));
    Log(QStringLiteral("   - Is Age Above Limit ? : ") + toText(m_status.IsAboveAgeLimit));
}

void VGGDPRManager::ShowGDPR()
{
    // The asking module's RequestShow runs inside this event and may throw, so the exception is
    // logged here and doesn't reach the caller.
    try {
        Callbacks().Show.raise();
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised while Displaying GDPR:") +
                    QString::fromUtf8(exception.what()));
    }
}

// Writes back only what was refused when the object was created. With saved answers of {false,
// true, false}, the ads refusal returns and the statistics key stays untouched; after a full
// acceptance nothing is written, so the player counts as unanswered again.
KeptRefusal::~KeptRefusal()
{
    Preferences &preferences = Preferences::instance();
    if (!m_answers.IsFullyAccepted()) {
        preferences.setInt(Answered, 1);
        preferences.setInt(Consent, 0);
        preferences.setInt(DecidedForPlayer, m_isDecidedForPlayer);
    }
    if (!m_answers.AnalyticsAccepted)
        preferences.setInt(AnalyticsConsent, 0);
}

} // namespace Vantigo::inline UserConsent
