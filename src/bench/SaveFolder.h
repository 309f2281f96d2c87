#pragma once
// For a benchmark that saves: while it exists, a fresh engine writes into a temporary folder instead of the player's.

#include "engine/app/Frame.h"
#include "engine/base/Format.h"
#include "engine/device/Folders.h"

#include <unistd.h>

namespace Bench {

class SaveFolder {
public:
    SaveFolder() {
        Engine::Folders::Data(folder_);
        Engine::ShutDownEngine();
    }
    ~SaveFolder() {
        Engine::ShutDownEngine();
        Engine::Folders::Data(usual_);
        std::filesystem::remove_all(folder_);
    }
    SaveFolder(const SaveFolder&) = delete;

private:
    std::filesystem::path usual_ = Engine::Folders::Data();
    std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / Engine::Format("two-gates-bench-{0}", getpid());
};

} // namespace Bench
