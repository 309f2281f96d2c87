/*
 * Gathers facts from the kernel, from files of the system and from SDL, asking anew on each call.
 * Where a source is silent, most functions fall back on a plain value instead of failing. Only
 * UniqueID keeps something: it draws a random number once and stores it in the preferences.
 */
#include "engine/device/DeviceFacts.h"

#include "engine/base/Finally.h"
#include "engine/base/Strings.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Enum.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <fstream>

namespace Engine::DeviceFacts {

REGISTER_ENUM(DeviceType, Unknown, Handheld, Console, Desktop);
REGISTER_ENUM(BatteryStatus, Unknown, Charging, Discharging, NotCharging, Full);

namespace {

constexpr const char* UniqueIDKey = "Device.UniqueID";
constexpr std::size_t UniqueIDBytes = 16;

utsname Kernel() {
    // Zeroed, so that the names are empty strings should the call fail.
    utsname kernel{};
    uname(&kernel);
    return kernel;
}

// The rest of the first line that starts with the label. Where the system keeps quiet, the processor's family serves.
std::string ReadFact(const char* file, std::string_view label) {
    // A file that can't be opened yields no lines, and the loop ends at once with the fallback.
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with(label)) return Strings::Trim(line.substr(label.size()));
    }
    return Kernel().machine;
}

} // namespace

std::string OperatingSystem() {
    const utsname kernel = Kernel();
    return std::string(kernel.sysname) + " " + kernel.release;
}

std::string Name() {
    return Kernel().nodename;
}

std::string Model() {
    // Every line starts with the empty label, so this takes the first one.
    return ReadFact("/sys/class/dmi/id/product_name", "");
}

DeviceType Type() {
    const std::string_view system = SDL_GetPlatform();
    // Only these two names are told apart; Console and Unknown are never returned.
    return system == "Android" || system == "iOS" ? DeviceType::Handheld : DeviceType::Desktop;
}

std::string Processor() {
    // The tab is part of the label in that file. Trimming then removes the space after the colon.
    return ReadFact("/proc/cpuinfo", "model name\t:");
}

int ProcessorCount() {
    return SDL_GetCPUCount();
}

int MemoryMegabytes() {
    return SDL_GetSystemRAM();
}

BatteryState Battery() {
    int percent = -1;
    const SDL_PowerState power = SDL_GetPowerInfo(nullptr, &percent);
    // The percentage stays negative when unknown, and so does the level; 37 becomes 0.37.
    const float level = percent < 0 ? -1 : float(percent) / 100;
    switch (power) {
    case SDL_POWERSTATE_CHARGING: return {BatteryStatus::Charging, level};
    case SDL_POWERSTATE_ON_BATTERY: return {BatteryStatus::Discharging, level};
    case SDL_POWERSTATE_CHARGED: return {BatteryStatus::Full, level};
    // No battery and an unknown state both give the defaults, Unknown and -1.
    default: return {};
    }
}

std::string Language() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    const Finally release([&] { SDL_free(locales); });
    // The list ends with an entry without a language, so an empty list shows as a null here. "C"
    // is the neutral locale and names no language.
    if (!locales || !locales->language || std::string_view(locales->language) == "C") return "en";
    return locales->country ? std::string(locales->language) + "-" + locales->country : locales->language;
}

std::string UniqueID() {
    if (!Preferences::HasKey(UniqueIDKey)) {
        Preferences::SetString(UniqueIDKey, Encoding::ToHex(Crypto::RandomBytes(UniqueIDBytes)));
        // Saved at once, so that the next run finds the same number even if nothing else saves the
        // preferences.
        Preferences::Save();
    }
    return Preferences::GetString(UniqueIDKey);
}

} // namespace Engine::DeviceFacts
