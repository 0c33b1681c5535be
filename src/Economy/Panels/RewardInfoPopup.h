#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Explains a currency or a box. Template "Economy/RewardInfoPopup". Deleted when closed.
class RewardInfoPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString resourceId MEMBER m_resourceId NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString description READ description NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void Initialize(const QString &resourceAssetName);

    static QString GetTitleKey(const QString &name);
    static QString GetDescriptionKey(const QString &name);

signals:
    void changed();

protected:
    void CloseClicked() override
    {
        SimplePopup::CloseClicked();
        HideAndDestroy();
    }

private:
    QString title() const;
    QString description() const;

    QString m_resourceId;
};

} // namespace Pelmora
