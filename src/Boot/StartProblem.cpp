#include "Boot/StartProblem.h"

#include "Engine/Files.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/View.h"
#include "Shell/DeviceLanguage.h"

#include <QCoreApplication>
#include <QDir>
#include <QDirIterator>
#include <QQmlEngine>
#include <QQuickWindow>

namespace Pelmora {

using namespace Engine;

static bool isClosed(const QFileInfo &file)
{
    return !file.isReadable() || (file.isDir() && !(file.isWritable() && file.isExecutable()));
}

StartProblem findClosedSave()
{
    constexpr auto All = QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot;
    const QStringList names{"Pelmora", "Services", "*.json", "*.save"}; // the folder may contain other files, too
    QFileInfoList saves = QDir(dataDirectory()).entryInfoList(names, All);
    for (const QFileInfo &save : QFileInfoList(saves)) {
        for (QDirIterator below(save.filePath(), All, QDirIterator::Subdirectories); below.hasNext();)
            saves.append(below.nextFileInfo());
    }
    for (const QFileInfo &save : std::as_const(saves)) {
        if (isClosed(save))
            return {QStringLiteral("%1 cannot be read. Does it belong to another user?").arg(save.filePath()),
                    QStringLiteral("cannot_start_save"), save.filePath()};
    }
    return {};
}

std::unique_ptr<Stage> showProblem(const StartProblem &problem, QSize windowSize)
{
    Texts::instance().setLanguage(deviceLanguageId());
    auto stage = std::make_unique<Stage>(windowSize);
    QObject::connect(stage->qmlEngine(), &QQmlEngine::quit, QCoreApplication::instance(), &QCoreApplication::quit);
    createItem(QStringLiteral("Boot/StartProblem"), stage->layer(Stage::Layer::Scenes),
               {{"message", problem.message}, {"place", problem.place}});
    stage->window()->show();
    return stage;
}

} // namespace Pelmora
