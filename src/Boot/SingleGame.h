#pragma once

#include <QLocalServer>
#include <QObject>
#include <QString>

namespace Pelmora {

// Lets one game at a time use a data folder. The lock ends with its process, however that ends. A game that is started
// while another one is open gives it the link that it was started with, and leaves the screen to it.
class SingleGame : public QObject
{
    Q_OBJECT

public:
    SingleGame(const QString &folder, const QString &link);
    ~SingleGame() override;

    enum class Place {
        Alone,
        LeftToOther,   // which is on its way to the front
        OtherIsSilent, // it hangs, or runs on another machine
    };
    Place place() const { return m_place; }
    void stopAnswering() { m_server.close(); } // the game is ending: another start waits for that

signals:
    void called(const QString &link); // by another start; the link may be empty

private:
    Place findPlace(const QString &link) const;
    bool callOther(const QString &link) const;
    void answer();

    int m_lock;
    QString m_address;
    Place m_place;
    QLocalServer m_server;
};

} // namespace Pelmora
