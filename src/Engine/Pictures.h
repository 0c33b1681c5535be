#pragma once

class QQmlEngine;

namespace Engine {

// Has the game draw each "qrc:/assets/....svg" that an Image shows, just as Qt would. Qt 6.4 must not read them itself:
// its reading thread still writes to the record of a picture that a screen has given up meanwhile, and that is freed.
// What comes from a provider is spared that. An Image's `sourceClipRect` does not reach a provider.
void providePictures(QQmlEngine *engine);

} // namespace Engine
