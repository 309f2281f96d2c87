/*
 * Carries one run from the options to the exit. The constructor opens a headless phone or a
 * desktop window with sound, Play loads the scene and runs frames until IsOver, and the destructor
 * takes the engine down. Headless frames follow each other at once with a fixed step; desktop
 * frames sleep until the next picture is nearly due. The counter frame_ is what the script, its
 * screenshots and the last frame go by.
 */
#include "engine/app/Player.h"

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/HeadStart.h"
#include "engine/app/ToastView.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/rendering/Rendering.h"

#include <unistd.h>

#include <csignal>
#include <thread>

namespace Engine {
namespace {

using Seconds = std::chrono::duration<double>;

constexpr double FixedStep = 1.0 / 60;

// Waking a little early leaves the last word to the display, where swapping waits for it.
constexpr double ShareOfFrameToSleep = 0.97;

constexpr unsigned SecondsToSaveAfterInterrupt = 5;

// A signal can arrive between any two instructions, and this is a type that its handler may write.
volatile std::sig_atomic_t isInterrupted = false;

// An interrupt from the terminal quits like closing the window. The alarm ends a game that hangs instead.
void QuitOnInterrupt() {
    for (const int signal : {SIGINT, SIGTERM}) {
        std::signal(signal, [](int) {
            // IsOver sees the flag before the next frame, and Play then ends in the usual way. If
            // that takes too long, the alarm's signal ends the process.
            isInterrupted = true;
            alarm(SecondsToSaveAfterInterrupt);
        });
    }
}

} // namespace

Player::Player(Options options) : options_(std::move(options)) {
    if (options_.seed) Random::InitState(*options_.seed);
    Clock::Advance(options_.clockOffset);
    if (options_.isHeadless)
        OpenHeadless();
    else
        OpenOnDesktop();
    // Graphics need the window's context, so a headless run without screenshots has neither.
    if (window_) graphics_.emplace();
    Device::OnToast().Add(&ToastView::Show);
    if (!options_.isHeadless) Device::OnVibration().Add(playVibration_);
}

Player::~Player() {
    // Members are destroyed after this body, so scenes and assets go while the window, its context
    // and the sound still exist.
    ShutDownEngine();
    Device::OnToast().Remove(&ToastView::Show);
    Device::OnVibration().Remove(playVibration_);
    // Comes last, so that preferences set while the scenes are destroyed are saved too.
    Preferences::Save();
}

void Player::OpenHeadless() {
    const ScreenMetrics phone;
    const Vector2Int size = options_.size.value_or(Vector2Int{phone.width, phone.height});
    // An offscreen window doesn't measure the screen, so the metrics are set here.
    ShowPhoneOfSize(size, options_.notch);
    Device::OverrideReachability(NetworkReachability::NotReachable);
    Web::Confine();
    if (options_.TakesScreenshots()) OpenWindow(Window::Kind::Offscreen, size);
}

void Player::OpenOnDesktop() {
    OpenWindow(Window::Kind::OnDesktop, options_.size);
    audio_.emplace();
}

void Player::OpenWindow(Window::Kind kind, std::optional<Vector2Int> size) {
    // Its thread is joined when this scope ends, even if opening the window throws.
    const HeadStart headStart;
    window_.emplace(kind, size, options_.notch);
}

void Player::Play() {
    QuitOnInterrupt();
    SceneLoader::Load(options_.scene);
    Application::NotifyFocus(true);

    // Taken after loading, so that the first frame doesn't count the load as elapsed time.
    frameStart_ = std::chrono::steady_clock::now();
    while (!IsOver()) {
        if (options_.isHeadless)
            PlayFrame(FixedStep);
        else
            PlayFrameOnDesktop();
    }
    if (!options_.finalScreenshot.empty()) Rendering::SaveScreenshot(options_.finalScreenshot);
    Application::NotifyQuit();
}

bool Player::IsOver() const {
    if (options_.isHeadless && Application::HasFailed()) return true;
    // An empty LastFrame equals no frame number, so such a run goes on until something else ends
    // it.
    return isInterrupted || Application::IsQuitRequested() || frame_ == options_.LastFrame();
}

void Player::PlayFrameOnDesktop() {
    // At 60 frames a second this is 0.97 / 60 s, about 16.2 ms, after the start of the last frame
    // that was shown.
    const auto pictureDue = lastPicture_ + Seconds(ShareOfFrameToSleep / FrameRate());
    if (!Application::TakeHurriedFrame()) std::this_thread::sleep_until(pictureDue);
    // Also runs while the game rests, so that a long pause isn't handed to the first frame after
    // it.
    const double elapsedSeconds = BeginFrame();
    window_->TakeEvents();

    const bool rests = Application::IsPaused() && !Application::RunsInBackground();
    audio_->Suspend(rests);
    if (rests) return window_->WaitForEvent();

    rumble_.Advance(elapsedSeconds);
    // A hurried frame that starts too early runs without a picture. It leaves lastPicture_ alone,
    // so the next picture still comes on time.
    Rendering::ShowsScreen(frameStart_ >= pictureDue);
    PlayFrame(options_.hasFixedStep ? FixedStep : elapsedSeconds);
    if (!Rendering::ShowsScreen()) return;
    lastPicture_ = frameStart_;
    window_->Swap();
}

int Player::FrameRate() const {
    return Application::TargetFrameRate() > 0 ? Application::TargetFrameRate() : window_->RefreshRate();
}

double Player::BeginFrame() {
    const auto lastStart = std::exchange(frameStart_, std::chrono::steady_clock::now());
    return Seconds(frameStart_ - lastStart).count();
}

void Player::PlayFrame(double elapsedSeconds) {
    // Raised first, so the first frame is number 1, as scripts count.
    options_.script.Act(++frame_);
    RunFrame(elapsedSeconds);
    for (const std::string& file : options_.script.ScreenshotsOf(frame_))
        Rendering::SaveScreenshot(file);
}

} // namespace Engine
