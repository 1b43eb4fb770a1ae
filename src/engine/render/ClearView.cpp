/*
 * Fades high models that block the view from the eye to the subject, along with the high parts of
 * their houses. `Update` first collects the houses that hide him, then moves the opacity of each
 * visual in the shared `Scenery` one step towards clear or solid. Only opacities below 1 are
 * stored, so `GetOpacity` answers 1 for whatever it doesn't find.
 */
#include "engine/render/ClearView.hpp"
#include "engine/Engine.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/ground/GroundPatch.hpp"
#include "engine/render/ground/WateredLooks.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/time/Time.hpp"

namespace {

struct Sight {
    Vector3 from, to;
};

bool Crosses(const Sight& sight, const Bounds& bounds)
{
    // Each axis narrows the stretch of the way that may lie in the box. On a way from x = 0 to 10,
    // a box from 4 to 6 leaves the shares 0.4 to 0.6. If the way doesn't move along an axis, the
    // division by 0 gives infinities: they leave the stretch as it is between the box's sides and
    // empty it outside them.
    float enters = 0, leaves = 1; // shares of the way
    for (const auto axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
        const float way = sight.to.*axis - sight.from.*axis, toMiddle = bounds.center.*axis - sight.from.*axis;
        const float one = (toMiddle - bounds.extents.*axis) / way, other = (toMiddle + bounds.extents.*axis) / way;
        enters = std::max(enters, std::min(one, other));
        leaves = std::min(leaves, std::max(one, other));
    }
    return enters <= leaves;
}

bool Crosses(const Sight& sight, Vector3 a, Vector3 b, Vector3 c)
{
    const Vector3 normal = Cross(b - a, c - a), way = sight.to - sight.from;
    if (Dot(normal, a - sight.from) * Dot(normal, a - sight.to) > 0) return false; // both ends lie on one side
    a = a - sight.from, b = b - sight.from, c = c - sight.from;
    // Each product tells on which side of an edge the way passes. Equal signs mean that it goes
    // through the triangle, whichever way round the corners run; a 0, right on an edge, counts as
    // well.
    const float ab = Dot(way, Cross(a, b)), bc = Dot(way, Cross(b, c)), ca = Dot(way, Cross(c, a));
    return std::min({ab, bc, ca}) >= 0 || std::max({ab, bc, ca}) <= 0;
}

bool Crosses(const Sight& sight, const ModelRenderer& thing)
{
    // Takes the two ends into the model's space, which spares turning every corner of the mesh
    // into a place in the world.
    const Matrix4 toModel = thing.Owner().GetWorldMatrix().Inverse();
    const Sight local{toModel.TransformPoint(sight.from), toModel.TransformPoint(sight.to)};
    const Mesh& mesh = WateredLooks::Choose(*thing.GetModel(), thing.Owner().GetPosition()).GetMesh();
    const auto corner = [&](std::size_t i) { return mesh.vertices[mesh.indices[i]].position; };
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3)
        if (Crosses(local, corner(i), corner(i + 1), corner(i + 2))) return true;
    return false;
}

/// Leaves out people, animals and thin posts, too. `foot`: height of the ground on which he stands.
bool IsHigh(const Visual& visual, float foot)
{
    constexpr float high = 2.2f, thin = 0.4f; // metres, square metres
    const Bounds& bounds = visual.GetBounds();
    const Vector3 size = bounds.Size();
    // A post 3 m high and 0.5 m wide on both sides covers 0.25 square metres and is left out.
    if (bounds.Max().y < foot + high || (size.y > high && size.x * size.z < thin)) return false;
    const auto* const thing = dynamic_cast<const ModelRenderer*>(&visual);
    return thing && thing->GetModel() && thing->GetGroundShade() != GroundShade::Moving;
}

bool Hides(const Visual& visual, Vector3 eye, const SceneObject& subject)
{
    constexpr float heights[] = {0.2f, 1, 1.6f}; // of his feet, chest and head
    const Vector3 foot = subject.GetPosition();
    if (!IsHigh(visual, foot.y) || visual.Owner().IsChildOf(subject)) return false;
    // `IsHigh` lets only a `ModelRenderer` with a model pass, so this cast and the later use of
    // its model rely on that test coming first.
    const auto& thing = static_cast<const ModelRenderer&>(visual);
    const auto isBetween = [&](float height) {
        const Sight sight{eye, foot + Vector3::up * height};
        return Crosses(sight, thing.GetBounds()) && Crosses(sight, thing);
    };
    // One hidden height is enough. Things whose own material is already transparent don't count.
    return std::ranges::any_of(heights, isBetween) && thing.material.GetChange().factor.a == 1;
}

/// The uppermost object that has components, as those above only sort the houses. What stands below a `GroundPatch`,
/// such as a tree, is a house of its own.
const SceneObject* FindHouse(const SceneObject& part)
{
    const SceneObject* house = &part;
    for (const SceneObject* above = part.GetParent(); above; above = above->GetParent()) {
        if (above->GetComponent<GroundPatch>()) break;
        if (!above->GetComponents().empty()) house = above;
    }
    return house;
}

}

void ClearView::Update(Vector3 eye)
{
    constexpr float clear = 0.25f, fadeTime = 0.25f; // seconds
    const double now = Time::Real();
    // A whole fade from 1 to 0.25 takes `fadeTime`: a frame of 1/60 second changes the opacity by
    // 0.05. At the first call the elapsed time is infinite, so things turn clear at once.
    const float change = float(now - std::exchange(_lastPicture, now)) / fadeTime * (1 - clear);
    const std::vector<Visual*>& visuals = Engine::Get().Shared<Scenery>().GetVisuals();
    std::vector<const SceneObject*> houses; // that hide him
    if (subject)
        for (const Visual* visual : visuals)
            if (Hides(*visual, eye, *subject)) houses.push_back(FindHouse(visual->Owner()));

    // The map is built anew each time, so visuals that have left the scenery drop out, and so do
    // those that are solid again.
    const std::unordered_map<const Visual*, float> before = std::exchange(_opacities, {});
    if (houses.empty() && before.empty()) return;
    for (const Visual* visual : visuals) {
        const auto isPartOf = [&](const SceneObject* house) { return visual->Owner().IsChildOf(*house); };
        // Without a subject `houses` is empty, so this test must stay ahead of the use of
        // `subject`.
        const bool isInTheWay =
            !houses.empty() && IsHigh(*visual, subject->GetPosition().y) && std::ranges::any_of(houses, isPartOf);
        const auto known = before.find(visual);
        const float old = known == before.end() ? 1 : known->second;
        const float opacity = isInTheWay ? std::max(old - change, clear) : std::min(old + change, 1.0f);
        if (opacity < 1) _opacities.emplace(visual, opacity);
    }
}

float ClearView::GetOpacity(const Visual& visual) const
{
    const auto known = _opacities.find(&visual);
    return known == _opacities.end() ? 1 : known->second;
}
