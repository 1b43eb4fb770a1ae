/*
 * Moves things that keep their pose out of the queue and into one buffer of vertices in world
 * space. `Merge` looks up each plain instance by mesh and exact pose: those with a copy leave
 * their batch, the others are counted until they have rested long enough to be copied. `Show` then
 * joins the triangles of the copies found in this frame. The queue only points to the buffer, so
 * this object must outlive its use.
 */
#include "engine/render/painters/RestingThings.hpp"
#include "engine/render/Mesh.hpp"
#include <algorithm>
#include <utility>

void RestingThings::Merge(DrawQueue& queue)
{
    constexpr std::size_t worthItsOwnCall = 24; // things of one model; their copies would only fill the room
    MakeRoom();
    // Only things met in this frame get a new count, so whatever moves or is missing for a frame
    // starts again.
    _restedBefore = std::exchange(_rested, {});
    std::vector<Copy> copies;
    for (DrawQueue::Batch& batch : queue.solid) {
        if (batch.hasJoints || batch.instances.size() >= worthItsOwnCall) continue;
        std::erase_if(batch.instances, [&](const MeshInstance& instance) {
            const bool isPlain = instance.factor == Color{} && instance.added == Color{0, 0, 0, 0};
            const std::optional<Copy> copy = isPlain ? FindCopy({batch.mesh, instance.pose}) : std::nullopt;
            if (copy) copies.push_back(*copy);
            return copy.has_value();
        });
    }
    std::erase_if(queue.solid, [](const DrawQueue::Batch& batch) { return batch.instances.empty(); });
    Show(std::move(copies));
    if (!_shown.empty()) queue.resting = &*_buffer;
}

std::optional<RestingThings::Copy> RestingThings::FindCopy(const Thing& thing)
{
    constexpr int framesToRest = 20;
    if (const auto known = _firstVertices.find(thing); known != _firstVertices.end())
        return Copy{known->second, thing.first};
    const int rested = _rested[thing] = _restedBefore[thing] + 1;
    // The copy is written in the 20th frame but used from the next one on; until then the queue
    // still draws the thing.
    if (rested >= framesToRest && _usedRoom + thing.first->vertices.size() <= room) WriteCopy(thing);
    return {};
}

void RestingThings::WriteCopy(const Thing& thing)
{
    const auto& [mesh, rows] = thing;
    const auto place = [&rows = rows](Vector3 v, float w) {
        const auto dot = [&](const auto& row) { return row[0] * v.x + row[1] * v.y + row[2] * v.z + row[3] * w; };
        return Vector3{dot(rows[0]), dot(rows[1]), dot(rows[2])};
    };
    std::vector<Vertex> vertices = mesh->vertices;
    for (Vertex& vertex : vertices) {
        vertex.position = place(vertex.position, 1);
        // With a `w` of 0 the position does not shift the direction.
        vertex.normal = place(vertex.normal, 0).Normalized();
    }
    if (!_buffer) _buffer.emplace(room);
    _buffer->WriteVertices(_usedRoom, vertices);
    _firstVertices.emplace(thing, std::uint32_t(_usedRoom));
    _usedRoom += vertices.size();
}

void RestingThings::Show(std::vector<Copy> copies)
{
    // Sorted, so that another order in the queue does not count as a change.
    std::ranges::sort(copies);
    // While nothing has ever rested, both lists are empty, and this return comes before `_buffer`
    // is used.
    if (copies == _shown) return;
    _shown = std::move(copies);
    std::size_t count = 0;
    for (const Copy& copy : _shown) count += copy.mesh->indices.size();
    _indices.resize(count);
    auto next = _indices.begin();
    for (const Copy& copy : _shown)
        for (const std::uint32_t index : copy.mesh->indices) *next++ = copy.firstVertex + index;
    _buffer->SetTriangles(_indices);
}

/// Begins anew when the room is nearly full, and mostly of what is out of view or has moved on.
void RestingThings::MakeRoom()
{
    if (_usedRoom < room * 9 / 10) return;
    std::size_t shown = 0;
    for (const Copy& copy : _shown) shown += copy.mesh->vertices.size();
    if (shown > room / 2) return;
    // From here on no old copy is found, so `Show` drops their triangles in the same `Merge`,
    // before new copies overwrite the vertices. All things must rest anew.
    _firstVertices.clear();
    _usedRoom = 0;
}
