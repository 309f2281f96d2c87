/*
 * Lets an asset stand wherever an IVersion is read or changed, by forwarding the four parts to the
 * one Version it holds. Texts, codes and comparisons are inherited and read the parts through
 * these overrides.
 */
#pragma once
// A data asset that holds one version. The game manager's is that of the running build.

#include "framework/core/versions/Version.h"

namespace Qorv {

class GameVersion : public DataAsset, public virtual IVersion {
public:
    static void Describe(TypeBuilder<GameVersion>& type);

    // Qualified because Version alone names this accessor inside the class.
    const Qorv::Version& Version() const { return Version_; }
    void Version(const Qorv::Version& version) { Version_ = version; }
    // Copies the parts; later changes to other do not show here.
    void SetVersion(const IVersion& other) { Version_ = Qorv::Version(other); }

    int Major() const override { return Version_.Major(); }
    void Major(int major) override { Version_.Major(major); }
    int Minor() const override { return Version_.Minor(); }
    void Minor(int minor) override { Version_.Minor(minor); }
    int Patch() const override { return Version_.Patch(); }
    void Patch(int patch) override { Version_.Patch(patch); }
    int Build() const override { return Version_.Build(); }
    void Build(int build) override { Version_.Build(build); }

private:
    Qorv::Version Version_;
};

} // namespace Qorv
