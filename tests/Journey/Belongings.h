#pragma once

#include "Platform/CloudSave.h"

#include <QByteArray>
#include <QMap>
#include <QRegularExpression>
#include <QString>
#include <QStringList>

// Everything the game keeps for the player at one moment: what they earned, bought, reached and are still owed.
class Belongings
{
public:
    static Belongings inGame();                       // in the running game
    static Belongings onPhone(const QString &folder); // as the next start would find them; no game may be running

    using Facts = QMap<QString, QString>; // by path, such as "player_stats_data/level"; without times etc.
    Facts facts() const;
    bool isOwed() const;                        // whether the menu still has something to give
    int balance(const QString &currency) const; // including what is owed
    QString payments() const;                   // those whose goods were granted

    Belongings takingOver(const Pelmora::Platform::CloudItems &cloudSave) const; // with another phone's progress

    // Facts that match neither `before` nor `after`, or a mixture of both.
    static QStringList tornBetween(const Belongings &found, const Belongings &before, const Belongings &after,
                                   const QRegularExpression &about = {});
    static const QRegularExpression &claims(); // facts that mark a reward as claimed

private:
    QMap<QString, QByteArray> m_texts; // JSON, by save key
};
