#pragma once

#include "Platform/CloudSave.h"

#include <QByteArray>
#include <QMap>
#include <QRegularExpression>
#include <QString>
#include <QStringList>

// All that the game keeps for the player at one moment: what was earned, bought, reached and is still owed.
class Belongings
{
public:
    static Belongings inGame();                       // that runs now
    static Belongings onPhone(const QString &folder); // as a start would find them; no game runs

    using Facts = QMap<QString, QString>; // by path, as "player_stats_data/level"; without times and the like
    Facts facts() const;
    bool isOwed() const;                        // something that the menu gives
    int balance(const QString &currency) const; // with what is owed
    QString payments() const;                   // for what was given

    Belongings takingOver(const Pelmora::Platform::CloudItems &cloudSave) const; // another phone's progress

    // What is neither as before nor as after, or partly the one and partly the other.
    static QStringList tornBetween(const Belongings &found, const Belongings &before, const Belongings &after,
                                   const QRegularExpression &about = {});
    static const QRegularExpression &claims(); // facts that are marked when the player has got something

private:
    QMap<QString, QByteArray> m_texts; // JSON, by save key
};
