#pragma once
// A version of the game in four parts, and the ways to write one: as text, and as the number that app stores count.

#include "engine/Engine.h"

#include <compare>

namespace Qorv {

class VersionFormat {
public:
    static void Describe(TypeBuilder<VersionFormat>& type);

    VersionFormat() = default;
    VersionFormat(int depth, std::string prefix, std::string leadingZeros)
        : Depth(depth), Prefix(std::move(prefix)), LeadingZeros(std::move(leadingZeros)) {}

    int Depth = 3; // How many parts are written.
    std::string Prefix;
    std::string LeadingZeros = "003"; // One digit for each part: its least width.
};

class BundleCodeFormat {
public:
    static void Describe(TypeBuilder<BundleCodeFormat>& type);

    BundleCodeFormat() = default;
    BundleCodeFormat(int patchDigits, int minorDigits) : PatchDigits_(patchDigits), MinorDigits_(minorDigits) {}

    int PatchDigits() const { return PatchDigits_; }
    int MinorDigits() const { return MinorDigits_; }

private:
    int PatchDigits_ = 3;
    int MinorDigits_ = 3;
};

// Whatever carries a version. Texts, codes and comparisons all follow from the four parts.
class IVersion {
public:
    enum class Category { Major, Minor, Patch, Build };

    virtual ~IVersion() = default;

    virtual int Major() const = 0;
    virtual void Major(int major) = 0;
    virtual int Minor() const = 0;
    virtual void Minor(int minor) = 0;
    virtual int Patch() const = 0;
    virtual void Patch(int patch) = 0;
    virtual int Build() const = 0;
    virtual void Build(int build) = 0;

    std::string GetString(int depth, std::string_view prefix, std::string_view zeros) const;
    std::string GetString(const VersionFormat& format) const;
    // "1.2.3.4"
    std::string ToBaseString() const { return GetString(4, "", ""); }

    // Major, minor and patch as one number, with up to three digits for each of the last two.
    int GetCode(int patchDigits, int minorDigits) const;
    int GetCode(const BundleCodeFormat& format) const { return GetCode(format.PatchDigits(), format.MinorDigits()); }

    // -1, 0 or 1, by the parts up to the named one.
    int CompareTo(const IVersion& other, Category mostSpecificCategory = Category::Build) const;
    bool Equals(const IVersion& other) const { return CompareTo(other) == 0; }
    int GetHashCode() const;
};

class Version final : public IVersion {
public:
    static constexpr std::int64_t MAJOR_MULT = 10'000'000'000, MINOR_MULT = 10'000'000, PATCH_MULT = 10'000;
    static const Version ZERO_VERSION;

    static void Describe(TypeBuilder<Version>& type);

    Version() = default;
    Version(int major, int minor, int patch, int build) : Major_(major), Minor_(minor), Patch_(patch), Build_(build) {}
    explicit Version(const IVersion& other) : Version(other.Major(), other.Minor(), other.Patch(), other.Build()) {}

    // Missing parts are 0; one that is no number throws.
    static Version FromBaseString(std::string_view text);
    // From major × MAJOR_MULT + minor × MINOR_MULT + patch × PATCH_MULT + build.
    static Version FromCode(std::int64_t code);

    int Major() const override { return Major_; }
    void Major(int major) override { Major_ = major; }
    int Minor() const override { return Minor_; }
    void Minor(int minor) override { Minor_ = minor; }
    int Patch() const override { return Patch_; }
    void Patch(int patch) override { Patch_ = patch; }
    int Build() const override { return Build_; }
    void Build(int build) override { Build_ = build; }

    Version WithMajor(int major) const { return {major, Minor_, Patch_, Build_}; }
    Version WithMinor(int minor) const { return {Major_, minor, Patch_, Build_}; }
    Version WithPatch(int patch) const { return {Major_, Minor_, patch, Build_}; }
    Version WithBuild(int build) const { return {Major_, Minor_, Patch_, build}; }

    bool operator==(const Version& other) const { return Equals(other); }
    std::strong_ordering operator<=>(const Version& other) const { return CompareTo(other) <=> 0; }
    std::string ToString() const { return ToBaseString(); }

private:
    int Major_ = 0;
    int Minor_ = 0;
    int Patch_ = 0;
    int Build_ = 0;
};

} // namespace Qorv
