/*
 * Turns the command line into one Options value. Parse offers each name to TryReadSwitch first and
 * otherwise hands it to ReadValue together with the next argument; the readers below split that
 * value at its separators and fill a field or add to the script. They report mistakes as
 * FormatException, which Parse turns into an ArgumentException that names the option. A field
 * keeps the last value given, while entries of the script add up.
 */
#include "engine/app/Options.h"

#include "engine/app/DebugCommands.h"
#include "engine/base/NumberText.h"
#include "engine/base/Strings.h"

#include <algorithm>

namespace Engine {

// Written by hand, so a change to the names below or to the defaults in Options has to be made
// here too.
const std::string_view Options::Usage = R"(Usage: two-gates [OPTION]...

  --headless            no display, sound or network; 60 frames to a second of game time, as fast as they come
  --fixed-step          that same step in a window, where a seed and a script then give the same game
  --frames N            end after N frames
  --screenshot FILE     write the last frame as a PNG
  --scene ID            start with this scene instead of scenes/boot
  --size WxH            the screen's pixels (headless: 720x1280)
  --notch               give the screen a notch and a home bar
  --seed N              seed the random source
  --clock [-][D.]H:M    move the calendar clock by that much, to see timers and new days
  --check-assets        load every asset, list all mistakes and end

A script, by frame number from 1. Points are pixels from the top left, as in a screenshot.
Without --frames, a headless run ends with its script.

  --tap F:X,Y           press in frame F, release in the next
  --drag F-G:X,Y:X,Y    press in frame F, move evenly, release in frame G; also a long press
  --wheel F:X,Y:N       turn the wheel by N notches over a point; negative scrolls down
  --type F:TEXT         type into the text field that is being edited
  --enter F             the enter key
  --back F              the back key
  --pause F             go to the background and come back
  --do F:COMMAND        one of the commands below
  --screenshot F:FILE   write frame F as a PNG

In a window, Escape is the back key, and holding F2 shakes the phone.
The exit status is 0, 1 if the start or the check of the assets failed, and 2 for a wrong option.
)";

namespace {

// Holds for either side: 8192 is still accepted, 8193 is not.
constexpr int LargestScreenSide = 8192;

// Refuses zero and negative numbers. For frames this matters because the Player raises its counter
// before it asks the script, so nothing set for frame 0 would ever run.
int ParsePositive(std::string_view text) {
    const int number = Parse<int>(text);
    if (number < 1) throw FormatException("The number must be 1 or more.");
    return number;
}

// Splits at the first separator.
std::pair<std::string_view, std::string_view> Halves(std::string_view text, char separator) {
    // Later separators stay in the second half: "5:rotate:twice" gives "5" and "rotate:twice".
    const std::size_t at = text.find(separator);
    if (at == text.npos) throw FormatException(Format("'{0}' is missing.", std::string(1, separator)));
    // Both halves are views into the caller's text, so whatever outlives the parsing has to be
    // copied, as ReadType does.
    return {text.substr(0, at), text.substr(at + 1)};
}

Vector2 ParsePoint(std::string_view text) {
    const auto [x, y] = Halves(text, ',');
    return {Parse<float>(x), Parse<float>(y)};
}

Vector2Int ParseSize(std::string_view text) {
    const auto [width, height] = Halves(text, 'x');
    const Vector2Int size{ParsePositive(width), ParsePositive(height)};
    // Both sides are at least 1 by now, so testing the larger one is enough.
    if (std::max(size.x, size.y) > LargestScreenSide) throw FormatException("No screen is that large.");
    return size;
}

void ReadScreenshot(Options& options, std::string_view value) {
    const std::size_t colon = value.find(':');
    // Only a number of 1 or more before the first colon counts as a frame. "5:a.png" is a picture
    // of frame 5, while "shots:a.png" and "0:a.png" are taken whole as the name of the final
    // picture.
    if (int frame = 0; colon != value.npos && TryParse(value.substr(0, colon), frame) && frame > 0)
        options.script.AddScreenshot(frame, std::string(value.substr(colon + 1)));
    else
        options.finalScreenshot = value;
}

void ReadTap(Options& options, std::string_view value) {
    const auto [frame, point] = Halves(value, ':');
    // "5:10,20" becomes a drag from frame 5 to frame 6 with both ends at 10,20, for which AddDrag
    // adds no moves.
    options.script.AddDrag(ParsePositive(frame), ParsePositive(frame) + 1, ParsePoint(point), ParsePoint(point));
}

void ReadDrag(Options& options, std::string_view value) {
    // "2-4:100,80:200,80" falls apart into "2-4" and "100,80:200,80", and each of these is then
    // split once more.
    const auto [frames, points] = Halves(value, ':');
    const auto [first, last] = Halves(frames, '-');
    const auto [from, to] = Halves(points, ':');
    // With "5-5" the press and the release would fall into the same frame.
    if (ParsePositive(last) <= ParsePositive(first)) throw FormatException("It must end after it began.");
    options.script.AddDrag(ParsePositive(first), ParsePositive(last), ParsePoint(from), ParsePoint(to));
}

void ReadWheel(Options& options, std::string_view value) {
    const auto [frame, rest] = Halves(value, ':');
    const auto [point, notches] = Halves(rest, ':');
    // Notches are read as a float, so parts of a notch and negative turns both work.
    options.script.AddWheel(ParsePositive(frame), ParsePoint(point), Parse<float>(notches));
}

void ReadType(Options& options, std::string_view value) {
    // Only the first colon separates, so the text itself may contain colons.
    const auto [frame, text] = Halves(value, ':');
    options.script.AddText(ParsePositive(frame), std::string(text));
}

void ReadCommand(Options& options, std::string_view value) {
    const auto [frame, command] = Halves(value, ':');
    // The command is parsed now and only run in its frame, so a misspelt one already stops the
    // start.
    options.script.AddAction(ParsePositive(frame), DebugCommands::Parse(command));
}

// Returns false, with the options untouched, for a name that is no switch; Parse then treats it as
// an option with a value.
bool TryReadSwitch(Options& options, std::string_view name) {
    if (name == "--help")
        options.showsHelp = true;
    else if (name == "--check-assets")
        options.checksAssets = true;
    else if (name == "--headless")
        options.isHeadless = true;
    else if (name == "--fixed-step")
        options.hasFixedStep = true;
    else if (name == "--notch")
        options.notch = Notch::With;
    else
        return false;
    return true;
}

void ReadValue(Options& options, std::string_view name, std::string_view value) {
    if (name == "--frames")
        options.frames = ParsePositive(value);
    else if (name == "--seed")
        options.seed = Parse<int>(value);
    else if (name == "--clock")
        options.clockOffset = Parse<TimeSpan>(value);
    else if (name == "--scene")
        options.scene = value;
    else if (name == "--size")
        options.size = ParseSize(value);
    else if (name == "--screenshot")
        ReadScreenshot(options, value);
    else if (name == "--tap")
        ReadTap(options, value);
    else if (name == "--drag")
        ReadDrag(options, value);
    else if (name == "--wheel")
        ReadWheel(options, value);
    else if (name == "--type")
        ReadType(options, value);
    else if (name == "--do")
        ReadCommand(options, value);
    else if (name == "--enter")
        options.script.AddEnter(ParsePositive(value));
    else if (name == "--back")
        options.script.AddBack(ParsePositive(value));
    else if (name == "--pause")
        options.script.AddPause(ParsePositive(value));
    else
        throw FormatException("There is no such option.");
    // Options that take any text, such as --scene, have accepted an empty value above and are
    // caught here. As this check comes last, an unknown name without a value is still reported as
    // unknown.
    if (value.empty()) throw FormatException("It needs a value.");
}

} // namespace

Options Options::Parse(std::span<const std::string> arguments) {
    Options options;
    for (std::size_t index = 0; index < arguments.size(); ++index) {
        const std::string& name = arguments[index];
        if (TryReadSwitch(options, name)) continue;
        // Steps on to the value, or makes it empty if the arguments have ended, which ReadValue
        // refuses. The value may begin with a dash, as in "--clock -1:30".
        const std::string value = ++index < arguments.size() ? arguments[index] : "";
        try {
            ReadValue(options, name, value);
        } catch (const FormatException& error) {
            // Without a value the joined text would end in a space, hence the trimming.
            throw ArgumentException(
                Format("Cannot read '{0}': {1}", Strings::Trim(name + " " + value), error.Message()));
        }
    }
    // Can only be judged after the loop, because the options come in any order. A script also
    // gives a last frame, so "--headless --tap 5:1,1 --screenshot a.png" passes and ends with
    // frame 6.
    if (options.isHeadless && !options.finalScreenshot.empty() && !options.LastFrame())
        throw ArgumentException("A headless run needs --frames to know which frame is the last.");
    return options;
}

// Empty in a window without --frames, which then plays on beyond the end of its script until
// somebody quits.
std::optional<int> Options::LastFrame() const {
    return frames || !isHeadless ? frames : script.LastFrame();
}

// A headless Player opens a window and graphics only if this is true.
bool Options::TakesScreenshots() const {
    return !finalScreenshot.empty() || script.HasScreenshots();
}

} // namespace Engine
