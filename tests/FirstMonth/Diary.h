#pragma once

#include <QMap>
#include <QString>
#include <QStringList>

// What a player met on one day.
struct DiaryDay
{
    int day = 0;            // 1: the first
    QStringList isNew;      // seen, opened or won for the first time
    QStringList interrupts; // what came by itself: popups and reward screens, "a + b" for two in a row
    int longestRow = 0;     // of them, without a chance to do something else
    QStringList ads;        // that nobody asked for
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
