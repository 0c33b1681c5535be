/*
 * Opens a stage before each test and takes it down afterwards, so that tests start alike. Tests
 * put items on it with make(), which places them in the Scenes layer, or with views on another
 * layer. TearDown destroys the views first, while their stage still exists, and then the stage.
 * The language belongs to a shared object, so it is set back to English for the next test.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/View.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

// Provides a stage in one language for each test, and loads QML that is written in the test.
class CoreScreen : public testing::Test
{
protected:
    void openStage(const QString &languageId = "EN", QSize size = {540, 960})
    {
        // make_unique would build the new stage before the old one is released, so the old one
        // goes first.
        stage.reset();
        stage = std::make_unique<Engine::Stage>(size);
        Engine::Texts::instance().setLanguage(languageId);
        // Theme is reached through QML, so a short-lived item sets its language and is deleted at
        // once. The id is pasted into quotes and must not contain one.
        std::unique_ptr<QObject>(
            make("import Game.Kit\nItem { Component.onCompleted: Theme.languageId = '" + languageId + "' }"));
    }
    void SetUp() override { openStage(); }
    void TearDown() override
    {
        // The sum is a list of its own, so views can leave their parents during the loop.
        for (QQuickItem *item : layer(Engine::Stage::Layer::Popups)->childItems() + scenes()->childItems()) {
            if (auto *view = qobject_cast<Engine::View *>(item))
                view->destroyNow();
        }
        stage.reset();
        Engine::Texts::instance().setLanguage("EN");
    }

    QQuickItem *layer(Engine::Stage::Layer which) const { return stage->layer(which); }
    QQuickItem *scenes() const { return layer(Engine::Stage::Layer::Scenes); }

    QQuickItem *make(const QString &qml)
    {
        QQmlComponent component(stage->qmlEngine());
        component.setData("import QtQuick\nimport Game.Core\n" + qml.toUtf8(), QUrl("qrc:/test.qml"));
        // Creation is split in two so that the item has its parent before completeCreate()
        // finishes the bindings and runs Component.onCompleted. Expressions such as "anchors.fill:
        // parent" depend on that.
        QObject *object = component.beginCreate(stage->qmlEngine()->rootContext());
        auto *item = qobject_cast<QQuickItem *>(object);
        if (item) {
            item->setParent(scenes());
            item->setParentItem(scenes());
        }
        component.completeCreate();
        // A QML error fails the test with its text, but the caller goes on with null.
        EXPECT_TRUE(item) << component.errorString().toStdString();
        return item;
    }
    template<typename T>
    T *make(const QString &qml)
    {
        return qobject_cast<T *>(make(qml));
    }

    std::unique_ptr<Engine::Stage> stage;
};
