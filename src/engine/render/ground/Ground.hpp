#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/render/Visual.hpp"

class Model;

/// What lies on the sand: each covers a share from 0 to 1 of every place.
enum class GroundCover { Green, Trodden, Damp };
ENUM_NAMES(GroundCover, Green, Trodden, Damp)

/// Flat ground around its object: sand, with grass, trodden paths and damp soil painted on it.
/// Places are x and z in the object's space; it is neither turned nor scaled.
class Ground final : public Visual {
public:
    DESCRIBED(Ground);
    static constexpr int texelsPerMetre = 10;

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

    /// Small things strewn where the ground suits them: tufts of grass, flowers, pebbles. They grow and go with it.
    struct Litter {
        Ref<Model> model;
        float density = 1;        ///< on a square metre
        Vector2 green{0, 1};      ///< between that and that green,
        Vector2 trodden{0, 0.3f}; ///< and between that and that trodden
        bool isPatchy = false;    ///< in some areas only
        DESCRIBED(Litter);
    };

    // For the renderer
    struct Texel {
        std::uint8_t covers[4]; ///< green, trodden, damp; the last is unused
    };
    struct CoverMap {
        int width = 0, height = 0;
        std::vector<Texel> texels; ///< rows from the lowest z on
        int version = 0;           ///< changes when something was painted
    };
    const CoverMap& GetCoverMap() const;
    Vector2 GetSize() const { return _size; }
    float GetHeight() const { return _height; }
    const std::vector<Litter>& GetLitter() const { return _litter; }

protected:
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    /// Along the line between both places.
    void Paint(GroundCover cover, Vector2 from, Vector2 to, float radius, float amount) const;

    // Authored
    Vector2 _size{80, 80}; ///< metres
    float _height = 3;     ///< above the desert that lies around it, metres; 0 = there is none
    std::vector<Spot> _spots;
    std::vector<Path> _paths;
    std::vector<Litter> _litter;

    mutable CoverMap _map; ///< made at first use: a run without a window may never need it
};
