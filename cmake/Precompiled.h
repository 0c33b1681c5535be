#pragma once

#include <QHash>
#include <QJsonValue>
#include <QList>
#include <QObject>
#include <QPointer>
#include <QQuickItem>
#include <QString>
#include <QVariant>

#include <algorithm>
#include <coroutine>
#include <functional>
#include <memory>
#include <optional>
#include <vector>
