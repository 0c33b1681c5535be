#pragma once

class QQmlEngine;

namespace Engine {

// Renders each "qrc:/assets/....svg" that an Image shows, with the same result as Qt. Works around a bug in Qt 6.4: its
// reader thread may write to the data of a picture that was already freed because its screen is gone. Pictures from an
// image provider aren't affected. The provider doesn't support an Image's `sourceClipRect`.
void providePictures(QQmlEngine *engine);

} // namespace Engine
