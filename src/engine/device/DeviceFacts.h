#pragma once
// What the system tells about the machine, for diagnostics and for choosing a language.

#include <string>

namespace Engine {

enum class DeviceType { Unknown, Handheld, Console, Desktop };
enum class BatteryStatus { Unknown, Charging, Discharging, NotCharging, Full };

struct BatteryState {
    BatteryStatus status = BatteryStatus::Unknown;
    float level = -1; // 0 to 1 when it is known.
};

namespace DeviceFacts {

std::string OperatingSystem();
std::string Name();
std::string Model();
DeviceType Type();
std::string Processor();
int ProcessorCount();
int MemoryMegabytes();
BatteryState Battery();

// The user's first choice, such as "pt-BR" or "ja"; "en" when the system names none.
std::string Language();

// 32 hexadecimal digits, drawn once for each installation. They tell nothing about the machine.
std::string UniqueID();

} // namespace DeviceFacts
} // namespace Engine
