#pragma once
#include "engine/math/Rect.hpp"
#include "engine/render/Visual.hpp"

class Model;

/// What lies on the sand: each covers a share from 0 to 1 of every place.
enum class GroundCover { Green, Trodden, Damp };
ENUM_NAMES(GroundCover, Green, Trodden, Damp)

/// Flat ground around its object: sand, with grass, trodden paths and damp soil painted on it.
/// Places are x and z in the object's space; it is not turned.
class Ground final : public Visual {
public:
    DESCRIBED(Ground);

    /// Covers all places within the radius at least that much. Painting may go on while the game runs.
    void Paint(GroundCover cover, Vector2 center, float radius, float amount = 1);
    float GetCover(GroundCover cover, Vector2 place) const;

    struct Spot {
        GroundCover cover = GroundCover::Green;
        Vector2 center;
        float radius = 1;
        float amount = 1;
        DESCRIBED(Spot);
    };
    struct Path {
        std::vector<Vector2> points;
        float width = 3;
        DESCRIBED(Path);
    };
    /// Small things strewn over the ground, such as tufts of grass and pebbles.
    struct Litter {
        Ref<Model> model;
        float density = 1;        ///< on a square metre
        Vector2 green{0, 1};      ///< grows where the ground is between that and that green,
        Vector2 trodden{0, 0.3f}; ///< and between that and that trodden
        DESCRIBED(Litter);
    };

protected:
    void OnWake() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    // Authored
    Vector2 _size{80, 80}; ///< metres
    std::vector<Spot> _spots;
    std::vector<Path> _paths;
    std::vector<Litter> _litter;
};
