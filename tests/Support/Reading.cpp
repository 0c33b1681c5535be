#include "Support/Reading.h"

#include "Engine/Stage.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QQuickWindow>

namespace Player {

namespace {

void collectCutTexts(const QQuickItem *item, QStringList &cut)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    if (item->property("truncated").toBool())
        cut.append(item->property("text").toString());
    for (const QQuickItem *child : item->childItems())
        collectCutTexts(child, cut);
}

} // namespace

void photographWords(const QString &name)
{
    photograph(name); // which also lays the texts out
    QStringList cut;
    collectCutTexts(Engine::Stage::instance().window()->contentItem(), cut);
    EXPECT_EQ(cut.join(u'\n').toStdString(), "") << "cut off in " << name.toStdString();
}

} // namespace Player
