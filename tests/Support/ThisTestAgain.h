#pragma once

#include <QMap>
#include <QString>

#include <sys/types.h>

// Runs the current test again in a new process, with these environment variables.
pid_t playThisTestAgain(const QMap<QString, QString> &settings);
