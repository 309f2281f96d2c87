#pragma once
// Opening a window is a long wait for the system and its graphics driver. While a head start exists, another thread
// does what the first scene would otherwise begin with: it describes the classes, reads the asset files and opens the
// font. None of these has a lock, so the main thread must leave them alone until the head start is gone.

#include <thread>

namespace Engine {

class HeadStart {
public:
    HeadStart();

private:
    std::jthread worker_;
};

} // namespace Engine
