#pragma once

#include <QMap>
#include <QString>

#include <sys/types.h>

// Plays the running test a second time, in a process of its own with these settings in its environment.
pid_t playThisTestAgain(const QMap<QString, QString> &settings);
