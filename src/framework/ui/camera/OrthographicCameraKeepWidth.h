#pragma once
// Has its camera show the same width of the world on every screen. As the height then varies, it can also move the
// camera so that one line of the view stays where it is.

#include "framework/ui/responsive/AResponsiveBehaviour.h"

namespace Qorv {

class OrthographicCameraKeepWidth : public AResponsiveBehaviour {
public:
    enum class OffsetMode : std::uint8_t { LockBottom, LockTop, LockRelative };

    static void Describe(TypeBuilder<OrthographicCameraKeepWidth>& type);

    // Reads as the width that is shown, with the multiplier on a wide screen.
    float OrthographicWidth() const { return OrthographicWidth_ * (IsScreenWidescreen() ? WidescreenMultiplier_ : 1); }
    void OrthographicWidth(float width) { Change(OrthographicWidth_, width); }
    bool IsScreenWidescreen() const;
    float WidescreenMultiplier() const { return WidescreenMultiplier_; }
    void WidescreenMultiplier(float multiplier) { Change(WidescreenMultiplier_, multiplier); }

    bool LockYOffset() const { return LockYOffset_; }
    void LockYOffset(bool locks) { Change(LockYOffset_, locks); }
    OffsetMode Mode() const { return OffsetMode_; }
    void Mode(OffsetMode mode) { Change(OffsetMode_, mode); }
    // The local height of the line that stays.
    float YOffset() const { return YOffset_; }
    void YOffset(float offset) { Change(YOffset_, offset); }
    // For LockRelative: where in the view that line is, from 0 at the bottom to 1 at the top.
    float CameraRelativeYLock() const { return CameraRelativeYLock_; }
    void CameraRelativeYLock(float share) { Change(CameraRelativeYLock_, share); }

    void UpdateCamera();

protected:
    void OnResolutionChanged(Vector2Int currentScreenSize) override { UpdateCamera(); }

private:
    template <class T> void Change(T& setting, T value) {
        setting = value;
        UpdateCamera();
    }
    float LockedShareOfHeight() const;

    float OrthographicWidth_ = 5;
    float WidescreenAspectRatioThreshold_ = 1;
    float WidescreenMultiplier_ = 1;
    bool LockYOffset_ = false;
    OffsetMode OffsetMode_ = OffsetMode::LockBottom;
    float YOffset_ = 0;
    float CameraRelativeYLock_ = 0;
};

} // namespace Qorv
