#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo::inline Tools::inline UI {

// Shows the status of a process. Disappears automatically when the process has ended.
class ProcessStatusUI : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProcessStatus status MEMBER m_status NOTIFY changed)
    Q_PROPERTY(QString description MEMBER m_description NOTIFY changed)
    Q_PROPERTY(QString inprocessMessage MEMBER m_inprocessMessage) // shown if no message is given
    Q_PROPERTY(QString completeMessage MEMBER m_completeMessage)
    Q_PROPERTY(QString failedMessage MEMBER m_failedMessage)

public:
    enum ProcessStatus { InProcess, Complete, Failed };
    Q_ENUM(ProcessStatus)

    Q_INVOKABLE void ChangeProcessStatus(ProcessStatus status, const QString &message = {},
                                         bool AutoHideProcessing = false);
    Q_INVOKABLE void Disable() { setActive(false); }

signals:
    void changed();

private:
    Engine::Task<> disableAfter(double seconds); // a running timer isn't stopped, so it may hide a later message

    ProcessStatus m_status = InProcess;
    QString m_description;
    QString m_inprocessMessage;
    QString m_completeMessage;
    QString m_failedMessage;
};

} // namespace Vantigo::inline Tools::inline UI
