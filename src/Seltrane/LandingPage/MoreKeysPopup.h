/*
 * Declares a popup whose entries QML shows through the `features` property and follows by calling
 * go().
 */
#pragma once

#include "Core/Lookups/Availability.h"
#include "Core/Popups/SimplePopup.h"

#include <QVariantList>

namespace Pelmora::Seltrane::LandingPage {

// Links to the features that give keys. Template "Seltrane/MoreKeysPopup".
class MoreKeysPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList features MEMBER m_rows NOTIFY changed) // {icon, text}

public:
    using SimplePopup::SimplePopup;

    void Open(bool isTestMode, const QList<Availability::FeatureId> &availableFeatures);
    Q_INVOKABLE void go(int row);

signals:
    void changed();

private:
    bool m_isTestMode = false;
    QList<Availability::FeatureId> m_features;
    // QML reads this as `features`. A MEMBER property doesn't notice writes from C++, so bindings
    // update only if changed() is emitted after one.
    QVariantList m_rows;
};

} // namespace Pelmora::Seltrane::LandingPage
