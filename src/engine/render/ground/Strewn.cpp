/*
 * Scatters litter over a ground, square by square, with one chain of random numbers running
 * through all squares. `StrewLitter` stores the generator's state in each patch before `Strew`
 * uses a copy of it, and hands the state that comes back to the next patch. A single patch can
 * therefore be strewn again later without its neighbours. Each patch gets two lists, one for the
 * ground as it is and one for the ground once watered.
 */
#include "engine/render/ground/Strewn.hpp"
#include "engine/math/Noise.hpp"
#include <random>

static bool Suits(const Ground& ground, const Ground::Litter& litter, Vector2 place, float green)
{
    const auto isBetween = [](float value, Vector2 limits) { return value >= limits.x && value <= limits.y; };
    // Shifts the place where the noise is read: a density of 0.25 moves it by 25, while patchy
    // kinds of equal density share their patches.
    const Vector2 ownPatches{litter.density * 100, 0}; // kinds of another density grow elsewhere
    if (litter.isPatchy && Noise(place * 0.45f + ownPatches) < 0.62f) return false;
    return isBetween(green, litter.green) && isBetween(ground.GetCover(GroundCover::Trodden, place), litter.trodden);
}

static constexpr float patchSize = 10; // metres

std::vector<StrewnPatch> StrewLitter(const Ground& ground)
{
    constexpr float highest = 1; // metres
    constexpr Vector2 texels = Vector2{patchSize, patchSize} * Ground::texelsPerMetre;
    std::vector<StrewnPatch> patches;
    std::minstd_rand random(1);
    const Vector2 half = ground.GetSize() / 2;
    // Squares may reach past the border: a ground 25 m wide gets columns at -12.5, -2.5 and 7.5,
    // the last ending at 17.5. `Strew` drops what falls outside.
    for (float z = -half.y; z < half.y; z += patchSize)
        for (float x = -half.x; x < half.x; x += patchSize) {
            const Vector3 corner = ground.Owner().GetPosition() + Vector3{x, 0, z};
            patches.push_back({.texels = {(Vector2{x, z} + half) * Ground::texelsPerMetre, texels},
                               .bounds = Bounds::FromCorners(corner, corner + Vector3{patchSize, highest, patchSize}),
                               .random = random});
            random = patches.back().Strew(ground);
        }
    return patches;
}

std::minstd_rand StrewnPatch::Strew(const Ground& ground)
{
    constexpr float margin = 0.5f; // metres
    constexpr float damp = 0.35f;  // from this share on, something is built there, and nothing grows through its floor
    constexpr float paved = 0.65f; // from this share on, no watering turns it green
    things.clear();
    watered.clear();
    std::minstd_rand chance = random;
    const auto between = [&](float low, float high) {
        return low + (high - low) * float(chance()) / float(chance.max());
    };
    const bool isWatered = ground.GetWatering().greenRadius > 0;
    const Vector2 half = ground.GetSize() / 2, corner = texels.position / Ground::texelsPerMetre - half;
    for (const Ground::Litter& litter : ground.GetLitter())
        for (int left = int(litter.density * patchSize * patchSize); left > 0; --left) {
            const Vector2 place{between(corner.x, corner.x + patchSize), between(corner.y, corner.y + patchSize)};
            // All five random numbers of a try are drawn before anything is rejected. Drawing them
            // after a `continue` would make the later things jump whenever the cover changes.
            const float turn = between(0, 360), size = between(0.75f, 1.25f), bright = between(0.93f, 1.07f);
            const bool isOnGround = std::abs(place.x) < half.x - margin && std::abs(place.y) < half.y - margin;
            if (!isOnGround || ground.GetCover(GroundCover::Damp, place) >= damp) continue;
            const float green = ground.GetCover(GroundCover::Green, place);
            const bool staysBare = ground.GetCover(GroundCover::Paved, place) >= paved;
            // Watering is taken to make the place fully green, except on paving, which keeps the
            // green it has.
            const float wateredGreen = staysBare ? green : 1;
            const bool suitsNow = Suits(ground, litter, place, green);
            const bool suitsWatered = isWatered && Suits(ground, litter, place, wateredGreen);
            if (!suitsNow && !suitsWatered) continue;
            const Vector3 position = ground.Owner().GetPosition() + Vector3{place.x, -ground.GetDepth(place), place.y};
            const Thing thing{litter.model.Get(),
                              Matrix4::Pose(position, Quaternion::Euler({0, turn, 0}), {size, size, size}),
                              {.factor = {bright, bright, bright}}};
            // A thing can be in both lists, at the same pose. A kind that needs a green of at
            // least 0.5 is only in `watered` where the ground has 0.1 now.
            if (suitsNow) things.push_back(thing);
            if (suitsWatered) watered.push_back(thing);
        }
    return chance;
}
