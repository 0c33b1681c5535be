#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora {

// A page with all languages of the game. New players see it first; later it opens from the settings. Tapping a language
// changes the whole game at once.
class LanguageChoice : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList languages READ languages NOTIFY opened) // {name, nativeName, id}
    Q_PROPERTY(QString selected READ selected NOTIFY opened)
    Q_PROPERTY(bool isFirst MEMBER m_isFirst NOTIFY opened)

public:
    using View::View;

    void askFirst(std::function<void()> chosen); // the device's language is listed first; the caller closes the page
    void open(std::function<void()> changed);

    Q_INVOKABLE void choose(const QString &languageName);
    Q_INVOKABLE void close();

signals:
    void opened();

protected:
    void enabled() override;
    void disabled() override;

private:
    QVariantList languages() const;
    QString selected() const;
    void show(bool isFirst, std::function<void()> chosen);
    Task<> change(QString languageName, std::function<void()> chosen);

    bool m_isFirst = false;
    std::function<void()> m_chosen;
};

} // namespace Pelmora
