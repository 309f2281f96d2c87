/*
 * Turns versions into texts, store codes, hashes and orderings, and reads them back from text or a
 * packed number. The IVersion methods work only through the virtual getters, so they serve every
 * implementation alike. Most go through PartsOf, which fixes the order from major to build.
 */
#include "framework/core/versions/Version.h"

#include "engine/base/Numbers.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

#include <algorithm>
#include <array>

namespace Qorv {
namespace {

using Parts = std::array<int, 4>;

Parts PartsOf(const IVersion& version) {
    return {version.Major(), version.Minor(), version.Patch(), version.Build()};
}

// Clamps to 0 to 3 digits: 5 gives 1000, and -1 gives 1, which leaves no room at all.
int RoomForDigits(int digits) {
    constexpr int PowersOfTen[] = {1, 10, 100, 1000};
    return PowersOfTen[std::clamp(digits, 0, 3)];
}

} // namespace

REGISTER_ENUM(IVersion::Category, Major, Minor, Patch, Build);

void VersionFormat::Describe(TypeBuilder<VersionFormat>& type) {
    type.Field("Depth", &VersionFormat::Depth);
    type.Field("Prefix", &VersionFormat::Prefix);
    type.Field("LeadingZeros", &VersionFormat::LeadingZeros);
}

void BundleCodeFormat::Describe(TypeBuilder<BundleCodeFormat>& type) {
    type.Field("PatchDigits", &BundleCodeFormat::PatchDigits_).Saved();
    type.Field("MinorDigits", &BundleCodeFormat::MinorDigits_).Saved();
}

std::string IVersion::GetString(int depth, std::string_view prefix, std::string_view zeros) const {
    const Parts parts = PartsOf(*this);
    std::string text(prefix);
    for (int index = 0; index < std::min(depth, 4); ++index) {
        if (index > 0) text += '.';
        // Parts beyond the end of zeros get width 0. The width is a minimum: with '2', 5 becomes
        // 05 while 123 stays whole.
        const int width = index < std::ssize(zeros) ? zeros[index] - '0' : 0;
        text += Strings::PadLeft(ToText(parts[index]), width, '0');
    }
    return text;
}

std::string IVersion::GetString(const VersionFormat& format) const {
    return GetString(format.Depth, format.Prefix, format.LeadingZeros);
}

// Version 1.2.3 with 3 and 3 digits gives (1 * 1000 + 2) * 1000 + 3 = 1002003. A part too big for
// its room carries into the next: with 2 patch digits and 1 minor digit, 1.2.112 and 1.3.12 both
// give 1312. Build does not count.
int IVersion::GetCode(int patchDigits, int minorDigits) const {
    return (Major() * RoomForDigits(minorDigits) + Minor()) * RoomForDigits(patchDigits) + Patch();
}

int IVersion::CompareTo(const IVersion& other, Category mostSpecificCategory) const {
    const Parts own = PartsOf(*this), others = PartsOf(other);
    for (int index = 0; index < 4; ++index) {
        if (own[index] != others[index]) return own[index] < others[index] ? -1 : 1;
        // Stops after the named part has been compared. The cast relies on Category listing the
        // parts in the order of PartsOf.
        if (index == static_cast<int>(mostSpecificCategory)) break;
    }
    return 0;
}

int IVersion::GetHashCode() const {
    return ((((Major() * 397) ^ Minor()) * 397) ^ Patch()) * 397 ^ Build();
}

const Version Version::ZERO_VERSION;

void Version::Describe(TypeBuilder<Version>& type) {
    type.Field("Major", &Version::Major_).Was("major").Saved("Maj");
    type.Field("Minor", &Version::Minor_).Was("minor").Saved("Min");
    type.Field("Patch", &Version::Patch_).Was("patch").Saved("P");
    type.Field("Build", &Version::Build_).Was("build").Saved("B");
}

Version Version::FromBaseString(std::string_view text) {
    const std::vector<std::string> pieces = Strings::Split(text, ".");
    Parts parts{};
    // Pieces after the fourth are not even parsed. Each is read as 64 bits and then narrowed, so
    // 3000000000 throws instead of wrapping.
    for (std::size_t index = 0; index < std::min(pieces.size(), parts.size()); ++index)
        parts[index] = Numbers::NarrowChecked(Parse<std::int64_t>(pieces[index]));
    return {parts[0], parts[1], parts[2], parts[3]};
}

// Each remainder strips the higher parts: 120340560078 gives 12, then 340560078 gives 34, 560078
// gives 56, and 78 is left as build.
Version Version::FromCode(std::int64_t code) {
    return {static_cast<int>(code / MAJOR_MULT), static_cast<int>(code % MAJOR_MULT / MINOR_MULT),
            static_cast<int>(code % MINOR_MULT / PATCH_MULT), static_cast<int>(code % PATCH_MULT)};
}

} // namespace Qorv
