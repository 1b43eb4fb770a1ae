#pragma once
#include "engine/render/DrawQueue.hpp"
#include <map>

/// Draws all that has not moved for a while with one call, whatever its model. Nobody has to say what rests: a thing
/// that stands in the queue with the same pose and a plain look frame after frame is copied, placed as it is, into one
/// large mesh, of which each frame shows what its queue holds. Needs a current graphics context.
class RestingThings {
public:
    /// Takes them out of the solid things of the queue, and leaves it one mesh in their place. Once a frame.
    void Merge(DrawQueue& queue);

private:
    using Thing = std::pair<const Mesh*, PoseRows>;
    struct Copy {
        std::uint32_t firstVertex;
        const Mesh* mesh;
        auto operator<=>(const Copy&) const = default;
    };
    /// None while it has not rested long enough, or when there is no room for it.
    std::optional<Copy> FindCopy(const Thing& thing);
    void WriteCopy(const Thing& thing);
    void Show(std::vector<Copy> copies);
    void MakeRoom();

    static constexpr std::size_t room = 400'000; ///< vertices
    std::optional<MeshBuffer> _buffer;           ///< made when the first thing rests, which is after the start
    std::size_t _usedRoom = 0;
    std::map<Thing, std::uint32_t> _firstVertices;
    std::map<Thing, int> _rested, _restedBefore; ///< frames for which those without a copy have stood still
    std::vector<Copy> _shown;
    std::vector<std::uint32_t> _indices; ///< of their triangles; kept, as megabytes change in most frames of a walk
};
