#pragma once
#include "engine/math/Rect.hpp"
#include "engine/render/Visual.hpp"

class Model;

/// What can lie on the sand. At each place, every cover has a strength from 0 to 1.
enum class GroundCover { Green, Trodden, Damp, Paved };
ENUM_NAMES(GroundCover, Green, Trodden, Damp, Paved)

/// Flat ground around its object: sand, with grass, trodden paths, damp soil and paving painted on it. Places are x and
/// z in the object's space; the object must not be turned or scaled. The ground is only a picture: people walk on
/// colliders.
class Ground final : public Visual {
public:
    DESCRIBED(Ground);
    static constexpr int texelsPerMetre = 10;

    /// Gives the cover at least the strength `amount` everywhere within the radius.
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
        GroundCover cover = GroundCover::Trodden;
        std::vector<Vector2> points;
        float width = 3;
        float amount = 1;
        DESCRIBED(Path);
    };
    /// Adds a path as if it had been authored.
    void Add(Path path);

    /// A circle of damp sand, and a smaller circle of green ground inside it. Paved places stay as they are. Both
    /// circles may change in every frame.
    struct Watering {
        Vector2 center; ///< x and z in the world
        float dampRadius = 0, greenRadius = 0;
    };
    const Watering& GetWatering() const { return _watering; }
    void SetWatering(const Watering& watering);

    /// A rectangle that is sunk into the ground.
    struct Trench {
        Vector2 from, to; ///< the corners with the lowest and with the highest x and z
        float depth = 1;
        DESCRIBED(Trench);
    };
    /// The depth of the trench at this place; 0 outside and on its edge.
    float GetDepth(Vector2 place) const;

    /// A ridge of sand that the wind has heaped up.
    struct Dune {
        Vector2 center;
        Vector3 size{6, 1, 3}; ///< metres along its crest, upwards, and across the crest
        float turn = 0;        ///< degrees; at 0 the crest runs along x and its ends bend towards +z
        DESCRIBED(Dune);
    };
    void AddDune(const Dune& dune) { _dunes.push_back(dune); }

    /// Small things strewn where the ground suits them: tufts of grass, flowers, pebbles. They appear and vanish as the
    /// ground changes.
    struct Litter {
        Ref<Model> model;
        float density = 1;        ///< things on each square metre
        Vector2 green{0, 1};      ///< only lies where the strength of `GroundCover::Green` is between these two numbers
        Vector2 trodden{0, 0.3f}; ///< the same for `GroundCover::Trodden`
        bool isPatchy = false;    ///< lies in irregular patches instead of everywhere
        DESCRIBED(Litter);
    };

    // For the renderer
    struct Texel {
        std::uint8_t covers[4]; ///< the strengths (255 = 1), in the order of `GroundCover`
    };
    struct CoverMap {
        int width = 0, height = 0;
        std::vector<Texel> texels; ///< row after row, the lowest z first
        std::vector<Rect> changes; ///< where something was painted, in texels; grows each time
    };
    const CoverMap& GetCoverMap() const;
    Vector2 GetSize() const { return _size; }
    float GetHeight() const { return _height; }
    const std::vector<Trench>& GetTrenches() const { return _trenches; }
    const std::vector<Dune>& GetDunes() const { return _dunes; }
    const std::vector<Litter>& GetLitter() const { return _litter; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    void OnAfterRead() const;
    void Paint(const Path& path) const;
    /// Paints along the line between both places.
    void Paint(GroundCover cover, Vector2 from, Vector2 to, float radius, float amount) const;

    // Authored
    Vector2 _size{80, 80}; ///< metres
    float _height = 3;     ///< metres above the desert that lies around it; 0 = no desert
    std::vector<Spot> _spots;
    std::vector<Path> _paths;
    std::vector<Trench> _trenches;
    std::vector<Dune> _dunes;
    std::vector<Litter> _litter;

    Watering _watering;
    mutable CoverMap _map; ///< made at first use: a run without a window may never need it
};
