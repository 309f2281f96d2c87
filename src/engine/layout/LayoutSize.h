#pragma once
// How much room something asks for along one axis, and the arithmetic by which a line of such wishes shares out the
// room that there is: first everybody's minimum, then up to the preferred sizes, and the rest by flexibility.

namespace Engine {

struct LayoutSize {
    static constexpr float Unsaid = -1; // As is any other negative value.

    float min = Unsaid;
    float preferred = Unsaid;
    // Its weight when spare room is shared out. Unsaid takes none of that, but still stretches across a line; 0 does
    // neither.
    float flexible = Unsaid;

    static LayoutSize Fixed(float size) { return {size, size, 0}; }
    static LayoutSize Nothing() { return {0, 0}; }

    // Both one behind the other, and both side by side.
    LayoutSize FollowedBy(const LayoutSize& next) const;
    LayoutSize Beside(const LayoutSize& other) const;
    LayoutSize Padded(float padding) const;

    // The size that it takes when it has `room` to itself.
    float Within(float room) const;

    bool operator==(const LayoutSize&) const = default;
};

// Shares `room` among the members of a line, whose wishes add up to `total`.
class LineShare {
public:
    LineShare(const LayoutSize& total, float room);

    float Of(const LayoutSize& member) const;
    // What nobody takes; negative when the line overflows.
    float LeftOver() const { return leftOver_; }

private:
    float towardsPreferred_ = 1;
    float perFlexible_ = 0;
    float leftOver_ = 0;
};

} // namespace Engine
