/*
 * Gives the testers' console static functions without arguments, which it can list as actions as
 * they are. Showing and hiding go through VGMediation, while the mediation debugger and the check
 * of the initialization ask the platform's ads service directly.
 */
#pragma once

#include "Engine/Log.h"
#include "Modules/Base/VGDebug.h"
#include "Modules/Monetization/VGMediation.h"
#include "Platform/Ads.h"
#include "Platform/Services.h"

namespace Vantigo {

// Shows ads, and logs which ones are ready.
struct VGApplovinMaxExample
{
    static void ShowInterstitial() { VGMediation::Show(VGAdType::Interstitial, QStringLiteral("DebugInter")); }
    static void ShowRewarded() { VGMediation::Show(VGAdType::Rewarded, QStringLiteral("DebugRewarded")); }
    static void ShowBanner() { VGMediation::Show(VGAdType::Banner, QStringLiteral("DebugBanner")); }
    static void HideBanner() { VGMediation::Hide(VGAdType::Banner); }
    static void ShowMediationDebugger() { Pelmora::Platform::services().ads->showMediationDebugger(); }
    // Readiness is that of the moment of the call, so run it again once an ad has loaded or been
    // shown. Initialization is checked first, since it helps to explain the lines after it.
    static void ShowDiagnostic()
    {
        logInfo(QStringLiteral("************** Applovin Max ***************"));
        VGDebug::AssertionLog(Pelmora::Platform::services().ads->isInitialized(),
                              QStringLiteral("Max SDK Initialisation"));
        VGDebug::AssertionLog(VGMediation::IsAdReady(VGAdType::Interstitial), QStringLiteral("Interstitials"));
        VGDebug::AssertionLog(VGMediation::IsAdReady(VGAdType::Rewarded), QStringLiteral("Rewarded"));
        VGDebug::AssertionLog(VGMediation::IsAdReady(VGAdType::Banner), QStringLiteral("Banners"));
        logInfo(QStringLiteral("*************************************************"));
    }
};

} // namespace Vantigo
