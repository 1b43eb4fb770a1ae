#pragma once
#include "engine/render/DrawQueue.hpp"
#include <map>

/// Draws all things that have not moved for a while with one call, whatever their models. It finds these things by
/// itself, and copies them into one large mesh. Needs a current graphics context.
class RestingThings {
public:
    /// Takes all resting things out of the queue and puts one mesh in their place. To be called once a frame.
    void Merge(DrawQueue& queue);

private:
    using Thing = std::pair<const Mesh*, PoseRows>;
    struct Copy {
        std::uint32_t firstVertex;
        const Mesh* mesh;
        auto operator<=>(const Copy&) const = default;
    };
    /// None while the thing has not rested long enough, or when there is no room for its copy.
    std::optional<Copy> FindCopy(const Thing& thing);
    void WriteCopy(const Thing& thing);
    void Show(std::vector<Copy> copies);
    void MakeRoom();

    static constexpr std::size_t room = 400'000; ///< number of vertices that fit into `_buffer`
    std::optional<MeshBuffer> _buffer;           ///< made when the first thing rests, so that the game starts faster
    std::size_t _usedRoom = 0;
    std::map<Thing, std::uint32_t> _firstVertices;
    /// For how many frames each thing without a copy has stood still: up to this frame, and up to the frame before it.
    std::map<Thing, int> _rested, _restedBefore;
    std::vector<Copy> _shown;
    /// The triangles of `_shown`. A member, so that its megabytes are not allocated anew each time.
    std::vector<std::uint32_t> _indices;
};
