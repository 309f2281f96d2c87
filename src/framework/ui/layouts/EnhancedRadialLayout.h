#pragma once
// Places its children on an arc around its pivot, each with a share of it by weight, and tells which lies at an angle.
// Angles are in degrees, counter-clockwise from straight up. Children that are inactive keep their share.

#include "engine/Engine.h"
#include "engine/layout/LayoutGroup.h"
#include "framework/utils/extensions/TextAnchorExtensions.h"

namespace Qorv {

// A child without one is given one.
class RadialLayoutElement : public UiComponent {
public:
    static void Describe(TypeBuilder<RadialLayoutElement>& type);

    // As the last pass left them: its share, and the middle of that.
    float CurrentArc() const { return currentArc_; }
    float CurrentAngle() const { return currentAngle_; }

protected:
    void OnEnable() override { SetLayoutDirty(); }
    void OnDisable() override { SetLayoutDirty(); }

private:
    friend class EnhancedRadialLayout;

    bool Covers(float angle) const;

    bool IgnoreLayout_ = false;
    float ElementWeight_ = 1;
    float currentArc_ = 0;
    float currentAngle_ = 0;
};

class EnhancedRadialLayout : public LayoutGroup {
public:
    static void Describe(TypeBuilder<EnhancedRadialLayout>& type);

    float Radius() const { return Radius_; }
    void Radius(float radius) { Change(Radius_, radius); }
    float ArcLength() const { return ArcLength_; }
    void ArcLength(float degrees) { Change(ArcLength_, degrees); }
    bool ReverseOrder() const { return ReverseOrder_; }
    const std::vector<Ref<RadialLayoutElement>>& Elements() const { return elements_; }

    // On a border, the earlier of the two. In reverse order the angle is mirrored first, which suits a wheel that turns
    // under a fixed pointer; the plain order suits a pointer that moves.
    Ref<RadialLayoutElement> GetElementAtAngle(float angle) const;
    bool TryGetElementAtAngle(float angle, Ref<RadialLayoutElement>& element) const {
        return bool(element = GetElementAtAngle(angle));
    }
    // Sets the elements upright, unless the layout turns them.
    void ResetElementAngle();

    void CalculateLayout(Axis) override { Arrange(); }
    void SetLayout(Axis) override {}

protected:
    void OnEnable() override;

private:
    void Change(float& field, float value);
    void Arrange();
    float AlignmentOffset(float firstArc) const;
    void Place(RadialLayoutElement& element, float angle) const;

    HorizontalAlignment RadialAlignment_ = HorizontalAlignment::Center;
    float Radius_ = 0;
    bool ReverseOrder_ = false;
    float AngleOffset_ = 0;
    bool RotateElements_ = false;
    float ElementAngleOffset_ = 0;
    float ArcLength_ = 360;

    std::vector<Ref<RadialLayoutElement>> elements_;
};

} // namespace Qorv
