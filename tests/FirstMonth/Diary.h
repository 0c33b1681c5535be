#pragma once

#include <QMap>
#include <QString>
#include <QStringList>

// What a player experienced on one day.
struct DiaryDay
{
    int day = 0;            // starts at 1
    QStringList isNew;      // seen, opened or won for the first time
    QStringList interrupts; // popups and reward screens that opened by themselves, "a + b" for two in a row
    int longestRow = 0;     // the most interrupts in a row, without a chance to do anything else
    QStringList ads;        // those that the player didn't ask for
    int adsAsked = 0;
    int wordsWon = 0;
    int wordsLost = 0;
    int level = 0;
    QMap<QString, int> earned; // by currency
    QMap<QString, int> spent;
    QMap<QString, int> left;
    QString waitsFor;
};

QString tableOf(const QString &player, const QList<DiaryDay> &days);
