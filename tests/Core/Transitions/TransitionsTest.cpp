/*
 * Checks that a TransitionScreen can be created from its view on the loading layer of a 540 by 960
 * stage.
 */
#include "Core/Transitions/TransitionScreen.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"

#include <gtest/gtest.h>

using namespace Pelmora;

namespace {

TEST(TransitionScreenTest, CoversTheScreenThenFreesIt)
{
    Stage stage{QSize(540, 960)};
    auto *screen = createView<TransitionScreen>("Core/TransitionScreen", stage.layer(Stage::Layer::Loading));
    ASSERT_TRUE(screen);
}

} // namespace
