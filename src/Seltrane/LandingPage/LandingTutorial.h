#pragma once

#include "Core/Tutorial/TutorialCommandController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Core/Tutorial/TutorialStepsController.h"
#include "Engine/View.h"

#include <QUrl>
#include <QtQml/qqmlregistration.h>

#include <memory>

namespace Pelmora::Seltrane::LandingPage {

class LandingPageController;

namespace Tutorial {

class TutorialStepTerms
{
    Q_GADGET

public:
    enum class TutorialStep { LandingWait, HiddenPicture, CompleteAllLevels, TryUnlock, GoodLuck };
    Q_ENUM(TutorialStep)
};
using TutorialStep = TutorialStepTerms::TutorialStep;

// Explains the event's page on the first visit: the hidden picture, and how to unlock and start the first level.
// Template "Seltrane/LandingTutorial".
class TutorialHandler : public View, public ITutorialStepsHandler
{
    Q_OBJECT
    QML_NAMED_ELEMENT(LandingTutorial)
    Q_PROPERTY(QQuickItem *hiddenPictureGroup MEMBER hiddenPictureGroup)
    Q_PROPERTY(QUrl picture MEMBER m_picture NOTIFY changed)

public:
    using View::View;

    void Initialize(LandingPageController *controller);

    // Called by the page when the player does these things.
    void UnlockRequested();
    void UnlockCompleted();
    void LevelStartRequested();

    void RunStep() override;
    void StepCompleted() override;
    void TutorialCompleted() override;
    QQuickItem *GetCanvas() override;

    QQuickItem *hiddenPictureGroup = nullptr;

signals:
    void changed();

private:
    Task<> begin();
    void say(const char *messageKey, std::function<void()> whenShown);
    void pointAtFirstLevel();

    LandingPageController *m_controller = nullptr;
    QUrl m_picture;
    std::unique_ptr<TutorialCommandController> commandController;
    std::unique_ptr<TutorialHandController> handController;
    std::unique_ptr<TutorialStepsController<TutorialStep>> stepsController;
};

} // namespace Tutorial
} // namespace Pelmora::Seltrane::LandingPage
