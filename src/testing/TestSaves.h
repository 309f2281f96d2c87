#pragma once
// For tests of what is saved. Every test has an empty save folder of its own, which stays until the test ends: a second
// TestGame after the first is gone finds the files as the next run of the program would.
//
//   TestGame game;
//   LoadGlobalData(game);
//   const auto wins = CreatePersistent<PersistentIntVariable>("wins");
//   wins->SetValue(3, DirtyFlag::Immediate);
//   EXPECT_EQ(ReadEntry("wins"), "3");

#include "engine/reflection/Describe.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

namespace Qorv {

// The plain text of a storage's file; empty if there is none.
std::string ReadSave(const std::string& saveID, const std::string& password = {});
void WriteSave(const std::string& saveID, const std::string& text, const std::string& password = {});

// One entry of a container file. Writing has an effect only before the container has read its file.
std::optional<std::string> ReadEntry(const std::string& saveID, const std::string& container = "game");
void WriteEntry(const std::string& saveID, const std::string& text, const std::string& container = "game");

// A variable in the game's container, as if it had an asset file. It lasts as long as the world.
Ref<DataAsset> CreatePersistent(const Type& type, const std::string& saveID);
template <class T> Ref<T> CreatePersistent(const std::string& saveID) {
    return CreatePersistent(TypeOf<T>(), saveID).template As<T>();
}

// While it exists, no file can grow beyond a few bytes, or as many as are free.
class FullDisk {
public:
    explicit FullDisk(std::uint64_t freeBytes = 4);
    ~FullDisk();
    FullDisk(const FullDisk&) = delete;

private:
    std::uint64_t usualLimit_;
};

} // namespace Qorv
