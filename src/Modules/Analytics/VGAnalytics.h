#pragma once

#include "Engine/OrderedMap.h"
#include "Modules/Base/VGModule.h"

#include <QVariant>

namespace Vantigo::inline Analytics {

enum class LevelStatus { Start = 1, Complete, Fail };

enum class AdAction {
    Clicked = 1,
    FailedShow,
    Loaded,
    Request,
    RewardReceived,
    Show,
    Undefined,
    Dismissed,
    Impression,
};

// The ad types of the analytics services. The formats that the game shows are in VGAdType.
enum class AdType { Banner = 1, Interstitial, OfferWall, Playable, RewardedVideo, Video, Undefined, AppOpen, MREC };

using CustomFields = OrderedMap<QString, QVariant>; // values are texts, numbers or booleans

// Raised by the functions of VGAnalytics. The analytics services listen to them.
class VGAnalyticsCallbacks : public VGModuleCallbacks
{
public:
    Event<LevelStatus, const QString &, int> OnSendProgressionEvent01;
    Event<LevelStatus, const QString &, const QString &, int> OnSendProgressionEvent02;
    Event<LevelStatus, const QString &, const QString &, const QString &, int> OnSendProgressionEvent03;
    Event<const QString &, float> OnSendDesignEventSimple;
    Event<const QString &, const CustomFields &, float> OnSendDesignEventDictio;
    Event<AdAction, AdType, const QString &, const QString &> OnSendAdEvent;
    Event<const QString &, bool> OnEventReceived;

    void Clear() override;
};

// Reports events to the analytics services. Never fails. Events sent before the services have started are sent later.
class VGAnalytics
{
public:
    static constexpr int NO_SCORE = -1;

    static VGAnalyticsCallbacks &Callbacks();

    static void NewProgressionEvent(LevelStatus status, const QString &prog01, int score = NO_SCORE);
    static void NewProgressionEvent(LevelStatus status, const QString &prog01, const QString &prog02,
                                    int score = NO_SCORE);
    static void NewProgressionEvent(LevelStatus status, const QString &prog01, const QString &prog02,
                                    const QString &prog03, int score = NO_SCORE);
    static void NewDesignEvent(const QString &eventId, float eventValue = 0);
    static void NewDesignEvent(const QString &eventId, const CustomFields &customFields, float eventValue = 0);
    static void NewAdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement);

    static QString CreateEventId(const QStringList &parts) { return parts.join(u':'); }
};

} // namespace Vantigo::inline Analytics
