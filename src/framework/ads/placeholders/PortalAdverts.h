/*
 * Declares one adapter per portal and empty components for the formats that go with them. The
 * adapters override nothing but their dependencies and otherwise behave as AAdverts does. The
 * formats derive from Component alone, so a search for an advert interface does not find them,
 * while objects that carry them keep their shape.
 */
#pragma once
// The adapters of web games portals. Outside a web build their components implement no format, so they offer nothing.

#include "framework/ads/adapters/AAdverts.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

// IDependencyOwner is a virtual base, so a class that reaches it by more than one path still holds
// a single one.
class CrazyGamesAdverts : public AAdverts, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<CrazyGamesAdverts>& type);

    TypeSet GetDependencies() const override;
};

class PokiAdverts : public AAdverts, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<PokiAdverts>& type);

    TypeSet GetDependencies() const override;
};

class SpellSyncAdverts : public AAdverts, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<SpellSyncAdverts>& type);

    TypeSet GetDependencies() const override;
};

class LaggedAdverts : public AAdverts {
public:
    static void Describe(TypeBuilder<LaggedAdverts>& type);
};

class CrazyBannerController : public Component {
public:
    static void Describe(TypeBuilder<CrazyBannerController>& type);

    enum class Size { Leaderboard_728x90, Medium_300x250, Mobile_320x50, Main_Banner_468x60, Large_Mobile_320x100 };

private:
    // Kept as a setting that data can fill; nothing in this class reads it.
    Size BannerSize_ = Size::Leaderboard_728x90;
};

class CrazyGamesBannerAds : public Component {};
class CrazyGamesInterstitialAds : public Component {};
class CrazyGamesRewardedVideoAds : public Component {};
class PokiInterstitialAds : public Component {};
class PokiRewardedVideoAds : public Component {};
class SpellSyncInterstitialAds : public Component {};
class SpellSyncRewardedVideoAds : public Component {};
class LaggedInterstitialAds : public Component {};
class LaggedRewardedVideoAds : public Component {};

} // namespace Qorv
