#pragma once

#include "Modules/Tools/UI/Popup.h"

#include <functional>

namespace Vantigo {

// Says what the console is waiting for. Template "Testers/QALoadingPopup".
class VGQALoadingPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_message NOTIFY changed)

public:
    void Update(bool visible, const QString &message); // in place of an error

signals:
    void changed();

private:
    QString m_message;
};

// An error message with one button. Template "Testers/QAErrorPopup".
class VGQAErrorPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_message NOTIFY changed)
    Q_PROPERTY(QString ctaText MEMBER m_ctaText NOTIFY changed)

public:
    void Open(const QString &message, const QString &ctaText, const std::function<void()> &ctaAction);
    Q_INVOKABLE void confirm();

signals:
    void changed();

private:
    QString m_message;
    QString m_ctaText;
    std::function<void()> m_ctaAction;
};

// The debugger of the local ad network. Template "Testers/MediationDebugger".
class LocalMediationDebugger : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList units MEMBER m_units NOTIFY changed)

signals:
    void changed();

protected:
    void created() override;

private:
    QVariantList m_units;
};

} // namespace Vantigo
