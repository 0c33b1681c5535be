#pragma once

#include "Modules/Tools/UI/Popup.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Shows the lines of the log that contain a text. Template "Testers/LogWindow".
class VGLogWindow : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString search MEMBER m_search NOTIFY changed)
    Q_PROPERTY(bool onlyProblems MEMBER m_onlyProblems NOTIFY changed)
    Q_PROPERTY(QVariantList lines READ lines NOTIFY changed) // {text, level}

public:
    static QString SharedLogFilePath();
    Q_INVOKABLE static bool share(); // opens the phone's share sheet

signals:
    void changed();

protected:
    void created() override;
    void enabled() override { emit changed(); }

private:
    QVariantList lines() const;

    QString m_search;
    bool m_onlyProblems = false;
};

} // namespace Vantigo
