// Gives every test a device of its own: an empty data folder, the default screen, no network, a clock that stands still
// and nothing left over.

#include "engine/app/Application.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/device/WebRequest.h"
#include "engine/input/Input.h"
#include "standins/StandIns.h"

#include <gtest/gtest.h>
#include <unistd.h>

namespace Engine {
namespace {

const DateTime NoonOnAWednesday(2030, 3, 6, 12);

class FreshDevice : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        StandIns::Reset();
        std::filesystem::remove_all(folder_);
        Folders::Data(folder_);
        Screen::Metrics({});
        Input::Reset();
        setenv("LANG", "C", 1); // The tests expect English, whatever the developer speaks.
        unsetenv("LANGUAGE");
        Preferences::Unload();
        Application::Reset();
        // Only the test moves this clock, so none ever runs over the end of a day, a week or a season by chance.
        Clock::UseZone(TimeSpan::Zero);
        Clock::StopAt(NoonOnAWednesday);
        AudioListener::Paused(false);
        Device::OverrideReachability(NetworkReachability::NotReachable);
        Web::Confine();
    }

    void OnTestEnd(const testing::TestInfo&) override { std::filesystem::remove_all(folder_); }

    const std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / ("two-gates-test-" + std::to_string(getpid()));
};

[[maybe_unused]] const bool installed = (testing::UnitTest::GetInstance()->listeners().Append(new FreshDevice), true);

} // namespace
} // namespace Engine
