#pragma once

#include "Engine/View.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// The base of a template that asks the player about privacy. Its answers count from the moment when they are confirmed.
class VGGDPRDisplayAbstract : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use VGGdprDisplaySimple or VGGdprDisplaySimpleWithSettings")
    Q_PROPERTY(GdprFlexibility flexibility MEMBER Flexibility)
    Q_PROPERTY(bool closable MEMBER isClosable NOTIFY closableChanged)

public:
    enum GdprFlexibility {
        ForceAccepting, // all must be switched on to go on
        Flexible,       // all are on, and any may be switched off
    };
    Q_ENUM(GdprFlexibility)

    GdprFlexibility Flexibility = Flexible;
    Event<const VGGDPRStatus &> OnValidated;
    Event<> OnClosed; // without an answer: the last one holds

    void ShowGDPR(bool mayClose);
    Q_INVOKABLE void ValidateGDPR();
    Q_INVOKABLE void close(); // nothing while the game needs an answer

signals:
    void closableChanged();

protected:
    VGGDPRStatus status;

private:
    bool isClosable = false;
};

// Three switches, and a button that confirms them.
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

// One button that agrees to everything, and another that leads to the switches.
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
