#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "Themes/ThemesData.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The themes page: all pictures with the player's progress, and the chests that pieces fill. Template
// "Themes/ThemesPage".
class ThemeShardingController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList themes READ themes NOTIFY listed)
    Q_PROPERTY(QVariantList chests READ chests NOTIFY progressChanged)
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged)
    Q_PROPERTY(int filter MEMBER m_filter NOTIFY listed)
    Q_PROPERTY(QStringList filters READ filters CONSTANT)                  // text keys
    Q_PROPERTY(QString previewed MEMBER m_previewed NOTIFY previewChanged) // id; empty: none

public:
    using View::View;

    Q_INVOKABLE void OnSort(int typeIndex); // an index of `filters`
    Q_INVOKABLE void select(const QString &themeId);
    Q_INVOKABLE void deselect() { select({}); }
    Q_INVOKABLE void findPieces(const QString &themeId); // opens the place where they are found
    Q_INVOKABLE void preview(const QString &themeId);
    Q_INVOKABLE void claim(int chest);

signals:
    void listed();
    void progressChanged();
    void previewChanged();

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    QVariantList themes() const;
    QVariantList chests() const;
    double progress() const;
    static QStringList filters();
    bool isListed(const ThemePack &theme) const;
    void RefreshThemeProgressRewards();

    int m_filter = 0;
    QString m_previewed;
};

bool hasClaimableThemeChest();

} // namespace Pelmora
