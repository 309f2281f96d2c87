/*
 * Builds the report in two steps. DefaultSet gathers the categories as lists of entries, each with
 * a title, a getter and a privacy flag; CreateReport then leaves out private entries unless asked
 * for them and calls the remaining getters. The lists are built anew for each report. A getter
 * that throws a standard exception spoils only its own row.
 */
#include "framework/core/diagnostics/SystemInformationService.h"

#include "engine/device/DeviceFacts.h"
#include "engine/device/Screen.h"
#include "engine/graphics/GraphicsDevice.h"
#include "framework/utils/collections/CollectionUtils.h"
#include "framework/utils/platform/PlatformUtils.h"

namespace Qorv::SystemInformationService {
namespace {

using Entries = std::vector<InfoEntry>;

// Shifting by 20 multiplies by 1,048,576, so 3 megabytes become 3,145,728 bytes. The 64-bit
// parameter matters: in 32 bits, 2,048 megabytes would already overflow.
std::string FromMegabytes(std::int64_t megabytes) {
    return GetBytesReadable(megabytes << 20);
}

// A lambda here is called only when the row's value is asked for, inside the try of
// InfoEntry::Value. A plain value, such as the device type, is worked out while the list is built,
// where an exception would end the whole report.
Entries SystemEntries() {
    return {
        {"Operating System", DeviceFacts::OperatingSystem},
        {"Device Name", DeviceFacts::Name, true},
        {"Device Type", ToString(DeviceFacts::Type())},
        {"Device Model", DeviceFacts::Model},
        {"CPU Type", DeviceFacts::Processor},
        {"CPU Count", DeviceFacts::ProcessorCount},
        {"System Memory", [] { return FromMegabytes(DeviceFacts::MemoryMegabytes()); }},
    };
}

// The engine is built with the game and has its version. It is started from a folder, outside any sandbox.
Entries EngineEntries() {
    return {
        {"Version", Application::Version},
        {"Debug", PlatformUtils::IsDebugBuild},
        {"System Language", DeviceFacts::Language},
        {"Platform", ToString(Application::Platform())},
        {"Install Mode", "Unknown"},
        {"Sandbox", "NotSandboxed"},
        {"Native Code", "Yes"},
        {"Application Version", Application::Version},
    };
}

Entries DisplayEntries() {
    return {
        {"Resolution", [] { return Format("{0}x{1}", Screen::Width(), Screen::Height()); }},
        {"DPI", Screen::Dpi},
        {"Fullscreen", false},
        {"Fullscreen Mode", "Windowed"},
        {"Orientation", [] { return ToString(Screen::Orientation()); }},
    };
}

std::string CurrentLevel() {
    return Format("{0} (Index: {1})", Scene::Active()->Name(),
                  CollectionUtils::IndexOf(Scene::Loaded(), Scene::Active()));
}

Entries RuntimeEntries() {
    return {
        {"Play Time", [] { return static_cast<float>(Time::UnscaledNow()); }},
        {"Level Play Time", [] { return static_cast<float>(Time::SinceSceneLoad()); }},
        {"Current Level", CurrentLevel},
        {"Quality Level", "Default (0)"},
    };
}

Entries FeatureEntries() {
    // These four features aren't probed; being a handheld stands for having them.
    const bool isHandheld = DeviceFacts::Type() == DeviceType::Handheld;
    return {
        {"Location", isHandheld}, {"Accelerometer", isHandheld}, {"Gyroscope", isHandheld}, {"Vibration", isHandheld},
        {"Audio", true},
    };
}

Entries GraphicsDeviceEntries(const GraphicsFacts& graphics) {
    return {
        {"Device Name", graphics.name},
        {"Device Vendor", graphics.vendor},
        {"Device Version", graphics.version},
        {"Graphics Memory", FromMegabytes(0)}, // OpenGL ES doesn't tell.
        {"Max Tex Size", graphics.maxTextureSize},
    };
}

// What the driver's version of OpenGL ES promises.
Entries GraphicsFeatureEntries(const GraphicsFacts& graphics) {
    // A driver at level 31 passes the first two tests and fails the third: it gets compute shaders
    // and multisampled textures, but no cubemap arrays, and "None" for copying textures.
    const bool es30 = graphics.level >= 30, es31 = graphics.level >= 31, es32 = graphics.level >= 32;
    return {
        {"UV Starts at top", false},
        {"Shader Level", graphics.level},
        {"Multi Threaded", false},
        {"Hidden Service Removal (GPU)", false},
        {"Uniform Array Indexing (Fragment Shaders)", es30},
        {"Shadows", es30},
        {"Raw Depth Sampling (Shadows)", es30},
        {"Motion Vectors", false},
        {"Cubemaps", es30},
        {"Image Effects", es30},
        {"3D Textures", es30},
        {"2D Array Textures", es30},
        {"3D Render Textures", es30},
        {"Cubemap Array Textures", es32},
        {"Copy Texture Support", es32 ? "Basic" : "None"},
        {"Compute Shaders", es31},
        {"Instancing", es30},
        {"Hardware Quad Topology", false},
        {"32-bit index buffer", es30},
        {"Sparse Textures", false},
        {"Render Target Count", graphics.maxDrawBuffers},
        {"Separated Render Targets Blend", es32},
        {"Multisampled Textures", es31 ? graphics.maxSamples : 0},
        {"Texture Wrap Mirror Once", InfoValue(0)},
        {"Reversed Z Buffer", false},
    };
}

OrderedMap<std::string, Entries> DefaultSet() {
    // Read once and handed to both graphics categories, so they describe the same device. Default
    // facts stand in when there is none.
    const GraphicsFacts graphics = GraphicsDevice::Current() ? GraphicsDevice::Current()->Facts() : GraphicsFacts();
    OrderedMap<std::string, Entries> categories;
    categories.Add("System", SystemEntries());
    // One reading serves both rows. Where the status is unknown the category is missing
    // altogether, so readers of the report must not count on it.
    if (const BatteryState battery = DeviceFacts::Battery(); battery.status != BatteryStatus::Unknown)
        categories.Add("Battery", Entries{{"Status", ToString(battery.status)}, {"Battery Level", battery.level}});
    categories.Add("Ormun", EngineEntries());
    categories.Add("Display", DisplayEntries());
    categories.Add("Runtime", RuntimeEntries());
    categories.Add("Features", FeatureEntries());
    categories.Add("Graphics - Device", GraphicsDeviceEntries(graphics));
    categories.Add("Graphics - Features", GraphicsFeatureEntries(graphics));
    return categories;
}

} // namespace

Report CreateReport(bool includePrivate) {
    Report report;
    for (const auto& [category, entries] : DefaultSet()) {
        // Made before the rows are filtered, so a category whose rows are all private would still
        // appear, empty.
        auto& rows = report[category];
        for (const InfoEntry& entry : entries)
            if (includePrivate || !entry.IsPrivate()) rows.Add(entry.Title(), entry.Value());
    }
    return report;
}

InfoValue InfoEntry::Value() const {
    try {
        return getter_();
    } catch (const std::exception& error) {
        // Only the type is given, not the message. Applied to the reference, typeid finds the type
        // that was thrown, such as IOException, and not std::exception.
        return Format("Error ({0})", TypeName(typeid(error)));
    }
}

} // namespace Qorv::SystemInformationService
