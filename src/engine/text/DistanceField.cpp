/*
 * Turns a glyph's outline into a picture of distances. The constructor fits a box with a margin
 * around the outline, then passes each segment to KeepNearer, which keeps the smallest squared
 * distance per texel, and to MarkCrossings, which notes where rows cross it. A last pass sums the
 * crossings for the sign and maps distances through LevelAt. Contours must be closed, or the sums
 * would not come back to 0.
 */
#include "engine/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr int Reach = DistanceField::TexelsOutside;

// In texels, where texel (x, y) has its middle at (x, y).
struct Edge {
    float x0, y0, x1, y1;
};

void KeepNearer(const Edge& edge, int width, int height, float* squaredDistances) {
    const float dx = edge.x1 - edge.x0, dy = edge.y1 - edge.y0;
    // The lower limit keeps an edge of no length from dividing by zero; it then counts as its
    // starting point.
    const float inverseLength = 1 / std::max(dx * dx + dy * dy, 1e-12f);
    const int firstX = std::max(0, static_cast<int>(std::min(edge.x0, edge.x1)) - Reach);
    const int lastX = std::min(width - 1, static_cast<int>(std::max(edge.x0, edge.x1)) + Reach + 1);
    const int firstY = std::max(0, static_cast<int>(std::min(edge.y0, edge.y1)) - Reach);
    const int lastY = std::min(height - 1, static_cast<int>(std::max(edge.y0, edge.y1)) + Reach + 1);
    for (int y = firstY; y <= lastY; ++y) {
        float* row = squaredDistances + y * width;
        for (int x = firstX; x <= lastX; ++x) {
            const float along = ((x - edge.x0) * dx + (y - edge.y0) * dy) * inverseLength;
            // Beyond the ends, the end itself is nearest: for an edge from (0, 0) to (10, 0),
            // texel (12, 3) gets along 1.2, cut to 1, and the squared distance 4 + 9 = 13.
            const float nearest = along < 0 ? 0 : along > 1 ? 1 : along;
            const float awayX = x - edge.x0 - nearest * dx, awayY = y - edge.y0 - nearest * dy;
            const float squared = awayX * awayX + awayY * awayY;
            row[x] = squared < row[x] ? squared : row[x];
        }
    }
}

// Summed along a row, the crossings tell which texels the contours wind around.
void MarkCrossings(const Edge& edge, int width, int* crossings) {
    const int direction = edge.y1 > edge.y0 ? 1 : -1;
    // The lower end counts and the upper doesn't, so a contour passing through a corner is counted
    // once there, and a level edge, which would divide by zero below, has no rows.
    for (int y = std::ceil(std::min(edge.y0, edge.y1)); y < std::max(edge.y0, edge.y1); ++y) {
        const float x = edge.x0 + (y - edge.y0) / (edge.y1 - edge.y0) * (edge.x1 - edge.x0);
        crossings[y * width + static_cast<int>(std::ceil(x))] += direction;
    }
}

} // namespace

float DistanceField::LevelAt(float distance) {
    // On the outline itself this gives 13 / 18, about 0.72.
    return std::clamp((TexelsOutside - distance * TexelsPerEm) * LevelsPerTexel, 0.f, 1.f);
}

DistanceField::DistanceField(std::span<const OutlineSegment> outline, float addedWeight) {
    if (outline.empty()) return;
    Vector2 low = outline.front().from, high = low;
    for (const OutlineSegment& segment : outline) {
        low = Min(low, segment.to);
        high = Max(high, segment.to);
    }
    left = static_cast<int>(std::floor(low.x * TexelsPerEm)) - Reach;
    bottom = static_cast<int>(std::floor(low.y * TexelsPerEm)) - Reach;
    width = static_cast<int>(std::ceil(high.x * TexelsPerEm)) + Reach - left;
    height = static_cast<int>(std::ceil(high.y * TexelsPerEm)) + Reach - bottom;

    // Stands for 26 texels, beyond both ends of the levels, since KeepNearer leaves far texels
    // untouched.
    std::vector<float> squaredDistances(width * height, 4 * Reach * Reach);
    std::vector<int> crossings(width * height);
    const Vector2 firstTexel(left + 0.5f, bottom + 0.5f);
    for (const OutlineSegment& segment : outline) {
        const Vector2 from = segment.from * TexelsPerEm - firstTexel, to = segment.to * TexelsPerEm - firstTexel;
        const Edge edge{from.x, from.y, to.x, to.y};
        KeepNearer(edge, width, height, squaredDistances.data());
        MarkCrossings(edge, width, crossings.data());
    }

    levels.resize(width * height);
    // Needs no reset per row: closed contours cross a row upwards as often as downwards.
    int winding = 0;
    for (int texel = 0; texel < width * height; ++texel) {
        winding += crossings[texel];
        const float distance = std::sqrt(squaredDistances[texel]) / TexelsPerEm;
        levels[texel] = static_cast<uint8_t>(LevelAt((winding == 0 ? distance : -distance) - addedWeight) * 255 + 0.5f);
    }
}

} // namespace Engine
