/*
 * Ties an SDL window with an OpenGL ES 3 context to the engine. On the desktop, TakeEvents runs
 * once a frame: it carries out what the game has requested, turns the waiting events into touches,
 * keys and notifications, and feeds the acceleration. MeasureScreen passes the window's size on as
 * the metrics of a phone. Positions travel as shares of the window, because its units and the
 * Screen's pixels may differ. An offscreen window only gives the graphics something to draw into.
 */
#include "engine/app/Window.h"

#include "engine/app/Application.h"
#include "engine/base/Exceptions.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"

#include <SDL.h>

#include <algorithm>

namespace Engine {
namespace {

// In density-independent points, of which there are 160 to the inch.
constexpr float PhoneWidth = 360;
constexpr float NotchHeight = 36;
constexpr float HomeBarHeight = 16;

constexpr float ShareOfDesktopHeight = 0.88f;
constexpr Vector2Int SmallestSize{180, 320};
constexpr int UsualRefreshRate = 60;
constexpr float GravitiesOfAShake = 3;

[[noreturn]] void Fail(const std::string& what) {
    // SDL keeps only its latest error, so this has to be called before anything else in SDL fails.
    throw InvalidOperationException(what + ": " + SDL_GetError());
}

Vector2Int SizeThatSuitsTheDesktop() {
    const ScreenMetrics phone;
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) != 0) return {phone.width, phone.height};
    // Never taller than the default phone. A usable height of 1000 gives 880, and with a phone of
    // 720x1280 a width of 880 * 720 / 1280 = 495.
    const int height = std::min(phone.height, int(float(desktop.h) * ShareOfDesktopHeight));
    return {height * phone.width / phone.height, height};
}

SDL_Window* OpenWindow(Vector2Int size) {
    // These attributes only count for windows created after they are set.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    SDL_Window* window =
        SDL_CreateWindow(Application::ProductName().c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                         size.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("Could not open a window");
    SDL_SetWindowMinimumSize(window, SmallestSize.x, SmallestSize.y);
    return window;
}

std::optional<EditKey> EditKeyOf(const SDL_Keysym& key) {
    // A key that is none of these four goes on to the second switch, so Ctrl with an arrow still
    // moves like the arrow alone.
    if (key.mod & KMOD_CTRL) {
        switch (key.sym) {
        case SDLK_a: return EditKey::SelectAll;
        case SDLK_c: return EditKey::Copy;
        case SDLK_x: return EditKey::Cut;
        case SDLK_v: return EditKey::Paste;
        }
    }
    switch (key.sym) {
    case SDLK_BACKSPACE: return EditKey::Backspace;
    case SDLK_DELETE: return EditKey::Delete;
    case SDLK_LEFT: return EditKey::Left;
    case SDLK_RIGHT: return EditKey::Right;
    case SDLK_HOME: return EditKey::Home;
    case SDLK_END: return EditKey::End;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return EditKey::Enter;
    // Ordinary characters arrive as SDL_TEXTINPUT events instead.
    default: return std::nullopt;
    }
}

// From shares of the window, counted from its top, to the Screen's pixels.
Vector2 ScreenPointAt(float shareX, float shareY) {
    // The Screen's y grows upwards: a quarter down from the top of 1280 pixels is 960.
    return Scale(Screen::Size(), {shareX, 1 - shareY});
}

} // namespace

void ShowPhoneOfSize(Vector2Int size, Notch notch) {
    // Uses the shorter side, so the density stays the same when the phone is turned. A width of
    // 720 gives density 2, a notch of 72 pixels and a home bar of 32.
    const float density = float(std::min(size.x, size.y)) / PhoneWidth;
    const Edges insets{.bottom = std::round(HomeBarHeight * density), .top = std::round(NotchHeight * density)};
    Screen::Metrics({size.x, size.y, notch == Notch::With ? insets : Edges{}, density * Screen::DpiAtDensityOne});
}

// Reads the choice back from the metrics, so that it survives each new measuring of the window.
Notch NotchOfScreen() {
    return Screen::Metrics().insets == Edges{} ? Notch::Without : Notch::With;
}

Window::VideoSystem::VideoSystem(Kind kind) {
    // This priority also wins over a driver that is set in the environment.
    if (kind == Kind::Offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // Leaves interrupts to the Player's own handler.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // Otherwise a touch would also arrive as a mouse event and count twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // The click that brings the window to the front also counts as a press in the game.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("Could not start the video system");

    // Without a display the library falls back on this driver, and the player would wait for a window for ever.
    if (kind == Kind::OnDesktop && SDL_GetCurrentVideoDriver() == std::string_view("offscreen")) {
        // A constructor that throws gets no destructor call, so the library is shut down by hand.
        SDL_Quit();
        throw InvalidOperationException("There is no display. Start the game on a desktop, or with --headless.");
    }
}

Window::VideoSystem::~VideoSystem() {
    SDL_Quit();
}

Window::Window(Kind kind, std::optional<Vector2Int> size, Notch notch)
    : video_(kind), window_(OpenWindow(size ? *size : SizeThatSuitsTheDesktop()), SDL_DestroyWindow),
      context_(SDL_GL_CreateContext(window_.get()), SDL_GL_DeleteContext) {
    if (!context_) Fail("Could not get an OpenGL ES 3 context");
    // Headless, the Player has already set the metrics, and nothing is swapped.
    if (kind == Kind::Offscreen) return;
    // Makes Swap wait for the display, which sets the pace after the Player's slightly shorter
    // sleep.
    SDL_GL_SetSwapInterval(1);
    MeasureScreen(notch);
}

void Window::TakeEvents() {
    FollowRequests();
    for (SDL_Event event; SDL_PollEvent(&event);)
        Take(event);
    FeedShaking();
}

void Window::WaitForEvent() {
    // Short enough for an interrupt from the terminal, which is no event, to be noticed.
    constexpr int LongestWaitMilliseconds = 200;
    // With a null pointer the event stays in the queue, where the next TakeEvents finds it.
    SDL_WaitEventTimeout(nullptr, LongestWaitMilliseconds);
}

void Window::Swap() {
    SDL_GL_SwapWindow(window_.get());
}

int Window::RefreshRate() const {
    SDL_DisplayMode mode;
    const bool isKnown = SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window_.get()), &mode) == 0;
    // SDL reports 0 for an unknown rate, and the Player divides by this number.
    return isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : UsualRefreshRate;
}

void Window::FollowRequests() {
    // Acts only when the wish and SDL's state differ.
    if (Input::WantsText() != bool(SDL_IsTextInputActive()))
        (Input::WantsText() ? SDL_StartTextInput : SDL_StopTextInput)();
    (Screen::StaysAwake() ? SDL_DisableScreenSaver : SDL_EnableScreenSaver)();
    if (Application::TakeBackgroundRequest()) SDL_MinimizeWindow(window_.get());
    // Measuring sets both widths together, so they differ only after the game itself has changed
    // the Screen.
    if (Screen::Width() != measuredSize_.x) TurnWithScreen();
}

// The desktop has the last word on the size, and may take its time.
void Window::TurnWithScreen() {
    Vector2Int size;
    SDL_GetWindowSize(window_.get(), &size.x, &size.y);
    // Width and height are swapped on purpose: this is the turn.
    SDL_SetWindowSize(window_.get(), size.y, size.x);
    // Measures at once, so that the widths agree again and the next frame doesn't turn the window
    // back. If the desktop changes the size later, its event brings another measuring.
    MeasureScreen(NotchOfScreen());
}

void Window::Take(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT: return Application::Quit();
    case SDL_APP_LOWMEMORY: return Application::NotifyLowMemory();
    case SDL_WINDOWEVENT: return TakeWindowEvent(event.window);
    case SDL_MOUSEMOTION: return TakeMouse(TouchPhase::Moved, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // Other buttons do nothing; the left one stands for the finger.
        if (event.button.button != SDL_BUTTON_LEFT) return;
        return TakeMouse(event.button.state ? TouchPhase::Began : TouchPhase::Ended, event.button.x, event.button.y);
    case SDL_MOUSEWHEEL: return Input::FeedWheel({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_FINGERDOWN: return TakeFinger(TouchPhase::Began, event.tfinger);
    case SDL_FINGERMOTION: return TakeFinger(TouchPhase::Moved, event.tfinger);
    case SDL_FINGERUP: return TakeFinger(TouchPhase::Ended, event.tfinger);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return TakeKey(event.key);
    case SDL_TEXTINPUT: return Input::FeedText(event.text.text);
    }
}

void Window::TakeWindowEvent(const SDL_WindowEvent& event) {
    switch (event.event) {
    // Keeps the notch, whose size is worked out anew for the new density.
    case SDL_WINDOWEVENT_SIZE_CHANGED: return MeasureScreen(NotchOfScreen());
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED: return Application::NotifyPause(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_RESTORED: return Application::NotifyPause(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED: return Application::NotifyFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST: return Application::NotifyFocus(false);
    }
}

void Window::TakeMouse(TouchPhase phase, int x, int y) {
    int width = 1, height = 1;
    // Mouse positions come in window units, which on a high-density display are larger than
    // pixels. Dividing by the size in the same units gives a share that holds for both.
    SDL_GetWindowSize(window_.get(), &width, &height);
    Input::FeedTouch(phase, ScreenPointAt(float(x) / float(width), float(y) / float(height)));
}

void Window::TakeFinger(TouchPhase phase, const SDL_TouchFingerEvent& event) {
    // A touch pad's fingers already move the mouse.
    if (SDL_GetTouchDeviceType(event.touchId) != SDL_TOUCH_DEVICE_DIRECT) return;

    // A finger's slot is its touch number and must not change while it is down. It looks for its
    // own slot, then for a free one, and then adds one. If fingers 7 and 9 hold slots 0 and 1 and
    // 7 is lifted, the next finger gets 0 and 9 keeps 1.
    auto place = std::ranges::find(fingers_, std::optional(event.fingerId));
    if (place == fingers_.end()) place = std::ranges::find(fingers_, std::optional<std::int64_t>());
    if (place == fingers_.end()) place = fingers_.emplace(place);
    *place = phase == TouchPhase::Ended ? std::nullopt : std::optional(event.fingerId);
    // The slot was emptied but not erased, so its index is still right for the end of a touch.
    Input::FeedTouch(phase, ScreenPointAt(event.x, event.y), int(place - fingers_.begin()));
}

void Window::TakeKey(const SDL_KeyboardEvent& event) {
    const bool isDown = event.state == SDL_PRESSED;
    if (event.keysym.sym == SDLK_ESCAPE || event.keysym.sym == SDLK_AC_BACK) {
        // Holding the key repeats SDL_KEYDOWN, but the game should see a single press.
        if (!event.repeat) (isDown ? Input::FeedBackPress : Input::FeedBackRelease)();
    } else if (const std::optional<EditKey> key = EditKeyOf(event.keysym); key && isDown) {
        // Repeats do pass here, so a held Backspace goes on deleting.
        Input::FeedKey(*key);
    }
}

void Window::FeedShaking() {
    const bool shakes = SDL_GetKeyboardState(nullptr)[SDL_SCANCODE_F2];
    // Changes sign with each call, so holding F2 throws the phone from side to side, frame by
    // frame. Without it only the steady pull of gravity along y is left.
    swing_ = -swing_;
    Input::FeedAcceleration({shakes ? swing_ * GravitiesOfAShake : 0, -1, 0});
}

void Window::MeasureScreen(Notch notch) {
    // Asks for the drawable's size, which is in pixels, and not for the window's, which may be in
    // larger units.
    SDL_GL_GetDrawableSize(window_.get(), &measuredSize_.x, &measuredSize_.y);
    ShowPhoneOfSize(measuredSize_, notch);
}

} // namespace Engine
