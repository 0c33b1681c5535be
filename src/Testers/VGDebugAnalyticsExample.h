/*
 * Sends sample analytics events: three about the progress in a made-up level and two design
 * events, one of them with fields. The functions are static and take no arguments, so the testers'
 * console can list them as actions directly.
 */
#pragma once

#include "Modules/Analytics/VGAnalytics.h"

namespace Vantigo {

// Reports one event of each kind.
struct VGDebugAnalyticsExample
{
    static void ProgressionStart() { VGAnalytics::NewProgressionEvent(LevelStatus::Start, TestLevel); }
    static void ProgressionFail() { VGAnalytics::NewProgressionEvent(LevelStatus::Fail, TestLevel); }
    static void ProgressionComplete() { VGAnalytics::NewProgressionEvent(LevelStatus::Complete, TestLevel); }
    static void ProgressionDesign() { VGAnalytics::NewDesignEvent(QStringLiteral("this is an event")); }
    static void ProgressionDesignDictionary()
    {
        VGAnalytics::NewDesignEvent(QStringLiteral("DictionnaryEvent"),
                                    CustomFields{{QStringLiteral("A key"), QStringLiteral("A Value")},
                                                 {QStringLiteral("An other key"), QStringLiteral("An other Value")}});
    }

private:
    // Shared by the three progression events, so that they are all about the same level.
    static inline const QString TestLevel = QStringLiteral("TestLevel");
};

} // namespace Vantigo
