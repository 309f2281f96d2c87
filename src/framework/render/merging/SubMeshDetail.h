#pragma once
// Where a merged mesh lies inside its container, and the identifiers by which callers know it.

#include "engine/Engine.h"

namespace Qorv {

// What an enqueue answers. The zero in an invalid one stands for "not merged".
class MergedMeshID {
public:
    static void Describe(TypeBuilder<MergedMeshID>& type);
    static constexpr MergedMeshID GetInvalid() { return {}; }

    constexpr MergedMeshID() = default;
    constexpr MergedMeshID(std::uint16_t groupID, std::uint32_t id) : groupId_(groupID), id_(id) {}

    constexpr std::uint16_t GroupID() const { return groupId_; }
    constexpr std::uint32_t ID() const { return id_; }
    constexpr bool IsValid() const { return groupId_ != 0 && id_ != 0; }
    constexpr bool operator==(const MergedMeshID&) const = default;
    std::string ToString() const { return Format("GID: {0}, ID: {1}", groupId_, id_); }

private:
    std::uint16_t groupId_ = 0;
    std::uint32_t id_ = 0;
};

// Two short numbers that together make a long one.
struct DoubleShortID {
    constexpr DoubleShortID(std::uint32_t id = 0) : ID(id) {}
    constexpr DoubleShortID(std::uint16_t subID1, std::uint16_t subID2) : ID(subID1 | std::uint32_t(subID2) << 16) {}

    constexpr std::uint16_t SubID1() const { return std::uint16_t(ID); }
    constexpr std::uint16_t SubID2() const { return std::uint16_t(ID >> 16); }
    constexpr bool operator==(const DoubleShortID&) const = default;

    std::uint32_t ID;
};

class SubMeshDetail : public Object {
public:
    // For callers that keep records of their own. Each goes back once, and comes out again as if it were new.
    static Ref<SubMeshDetail> GetMergedSubMeshInfo();
    void Dispose();

    void SetValues(DoubleShortID pathID, int vertexStart, int vertexCount, int indexStart, int indexCount,
                   int meshIndex);
    // The geometry goes at the next apply.
    void MarkForDeletion() { IsMarkedForDeletion = true; }

    Qorv::MergedMeshID MergedMeshID;
    DoubleShortID PathID; // For callers; the merge leaves it alone.
    int VertexStart = 0;
    int VertexCount = 0;
    int IndexStart = 0;
    int IndexCount = 0;
    int MeshIndex = 0; // Among the container's meshes.
    bool IsMerged = false;
    bool IsReleased = false;
    bool IsMarkedForDeletion = false;
};

} // namespace Qorv

template <> struct std::hash<Qorv::MergedMeshID> {
    std::size_t operator()(const Qorv::MergedMeshID& id) const noexcept {
        return id.ID() ^ std::uint32_t(id.GroupID()) << 24;
    }
};
