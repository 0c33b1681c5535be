#pragma once

#include "Engine/View.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Base of the templates that ask the player about privacy. The answers only apply once the player confirms them.
class VGGDPRDisplayAbstract : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use VGGdprDisplaySimple or VGGdprDisplaySimpleWithSettings")
    Q_PROPERTY(GdprFlexibility flexibility MEMBER Flexibility)
    Q_PROPERTY(bool closable MEMBER isClosable NOTIFY closableChanged)

public:
    enum GdprFlexibility {
        ForceAccepting, // the player can only continue with all switches on
        Flexible,       // all switches are on at first, and the player can turn them off
    };
    Q_ENUM(GdprFlexibility)

    GdprFlexibility Flexibility = Flexible;
    Event<const VGGDPRStatus &> OnValidated;
    Event<> OnClosed; // closed without an answer: the last one still applies

    void ShowGDPR(bool mayClose);
    Q_INVOKABLE void ValidateGDPR();
    Q_INVOKABLE void close(); // does nothing while an answer is required

signals:
    void closableChanged();

protected:
    VGGDPRStatus status;

private:
    bool isClosable = false;
};

// Three switches and a button to confirm.
class VGGdprDisplaySimple : public VGGDPRDisplayAbstract
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool targetedAdvertising READ targetedAdvertising WRITE TargetAdvertisingChanged NOTIFY changed)
    Q_PROPERTY(bool analytics READ analytics WRITE AnalyticsChanged NOTIFY changed)
    Q_PROPERTY(bool aboveAgeLimit READ aboveAgeLimit WRITE AgeLimitChanged NOTIFY changed)
    Q_PROPERTY(bool canConfirm READ canConfirm NOTIFY changed)

public:
    bool targetedAdvertising() const { return status.TargetedAdvertisingAccepted; }
    void TargetAdvertisingChanged(bool accepted);
    bool analytics() const { return status.AnalyticsAccepted; }
    void AnalyticsChanged(bool accepted);
    bool aboveAgeLimit() const { return status.IsAboveAgeLimit; }
    void AgeLimitChanged(bool isAbove);
    bool canConfirm() const;

signals:
    void changed();

protected:
    void created() override;
};

// A button that accepts everything, and another one that shows the switches.
class VGGdprDisplaySimpleWithSettings : public VGGdprDisplaySimple
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool showsSettings READ showsSettings NOTIFY pageChanged)

public:
    bool showsSettings() const { return m_showsSettings; }
    Q_INVOKABLE void OnClickAgree();
    Q_INVOKABLE void OnClickSettings();

signals:
    void pageChanged();

private:
    bool m_showsSettings = false;
};

} // namespace Vantigo
