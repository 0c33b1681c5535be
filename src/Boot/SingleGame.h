#pragma once

#include <QLocalServer>
#include <QObject>
#include <QString>

namespace Pelmora {

// Lets only one game at a time use a data folder. The lock is released when its process ends, even by a crash. If
// another game is already open, the new one sends it its link and quits.
class SingleGame : public QObject
{
    Q_OBJECT

public:
    SingleGame(const QString &folder, const QString &link);
    ~SingleGame() override;

    enum class Place {
        Alone,
        LeftToOther,   // the other game is coming to the front
        OtherIsSilent, // the other game hangs, or runs on another machine
    };
    Place place() const { return m_place; }
    void stopAnswering() { m_server.close(); } // called when the game is ending, so that a new start waits for that

signals:
    void called(const QString &link); // by another start of the game; the link may be empty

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
