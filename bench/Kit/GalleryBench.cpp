#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/View.h"

#include <benchmark/benchmark.h>

#include <QImage>
#include <QQuickWindow>

using namespace Engine;

namespace {

// Draws the page with all parts of the kit in software, at the size of a phone.
void drawGalleryPage(benchmark::State &state)
{
    Stage stage(QSize(1080, 1920));
    QQuickItem *page = createItem(QStringLiteral("Kit/Gallery"), stage.layer(Stage::Layer::Scenes));
    stage.window()->show();
    for (auto _ : state) {
        page->setX(page->x() == 0 ? 1 : 0); // otherwise nothing has changed, and nothing is drawn
        benchmark::DoNotOptimize(stage.window()->grabWindow());
    }
}
BENCHMARK(drawGalleryPage)->Unit(benchmark::kMillisecond);

void makeGalleryPage(benchmark::State &state)
{
    Stage stage(QSize(1080, 1920));
    for (auto _ : state)
        delete createItem(QStringLiteral("Kit/Gallery"), stage.layer(Stage::Layer::Scenes));
}
BENCHMARK(makeGalleryPage)->Unit(benchmark::kMillisecond);

} // namespace
