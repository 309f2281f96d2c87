#include "engine/canvas/Sector.h"

#include <array>

namespace Engine {
namespace {

// Each cut adds at most one corner to a convex shape; the spare ones are for rounding.
struct Polygon {
    std::array<Vertex, 8> corners;
    int count = 0;

    void Add(const Vertex& corner) { corners[count++] = corner; }
};

Vector2 DirectionOf(float degrees) {
    return {std::cos(degrees * Math::Deg2Rad), std::sin(degrees * Math::Deg2Rad)};
}

Vertex Between(const Vertex& from, const Vertex& to, float t) {
    Vertex vertex = from;
    vertex.position = Lerp(from.position, to.position, t);
    vertex.uv = Lerp(from.uv, to.uv, t);
    return vertex;
}

Polygon KeepLeftOf(const Polygon& polygon, Vector2 point, Vector2 direction) {
    Polygon kept;
    for (int index = 0; index < polygon.count; ++index) {
        const Vertex& from = polygon.corners[index];
        const Vertex& to = polygon.corners[(index + 1) % polygon.count];
        const float fromSide = Cross(direction, from.position.XY() - point);
        const float toSide = Cross(direction, to.position.XY() - point);
        if (fromSide >= 0) kept.Add(from);
        if (fromSide * toSide < 0) kept.Add(Between(from, to, fromSide / (fromSide - toSide)));
    }
    return kept;
}

void AddFan(Geometry& geometry, const Polygon& polygon) {
    const int first = static_cast<int>(geometry.vertices.size());
    geometry.vertices.insert(geometry.vertices.end(), polygon.corners.begin(), polygon.corners.begin() + polygon.count);
    for (int corner = 2; corner < polygon.count; ++corner)
        geometry.AddTriangle(first, first + corner - 1, first + corner);
}

// A wedge of at most half a turn lies on one side of each of its two edges.
void AddWedge(Geometry& result, const Geometry& whole, Vector2 center, float from, float to) {
    for (std::size_t first = 0; first + 2 < whole.indices.size(); first += 3) {
        Polygon triangle;
        for (std::size_t corner = first; corner < first + 3; ++corner)
            triangle.Add(whole.vertices[whole.indices[corner]]);
        AddFan(result, KeepLeftOf(KeepLeftOf(triangle, center, DirectionOf(from)), center, -DirectionOf(to)));
    }
}

} // namespace

void CutToSector(Geometry& geometry, Vector2 center, float start, float sweep) {
    if (sweep >= 360) return;
    static Geometry whole; // Kept, since a running timer is cut anew in every frame.
    whole = geometry;
    geometry.Clear();
    AddWedge(geometry, whole, center, start, start + sweep / 2);
    AddWedge(geometry, whole, center, start + sweep / 2, start + sweep);
}

} // namespace Engine
