#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/Terrain.hpp"
#include "engine/object/Component.hpp"

/// Joins two places of the navigation mesh between which nobody can walk, such as the foot and the head of a ladder.
/// Each end must lie on a floor, within a metre of the mesh. The two ends must be less than one tile of the mesh apart:
/// 12.8 metres with the default cell size.
class NavigationLink final : public Component {
public:
    DESCRIBED(NavigationLink);

    /// `start` and `end` are in the object's space.
    void SetEnds(Vector3 start, Vector3 end);
    /// The link as it lies in the world.
    const Terrain::Link& GetPlaced() const { return _placed; }
    Bounds GetBounds() const;

protected:
    void OnEnabled() override;
    void OnMoved() override { Place(); }
    void OnDisabled() override;

private:
    void Place();

    Vector3 _start, _end; ///< in its object's space
    bool _isTwoWay = true;
    int _area = NavigationArea::link;

    Terrain::Link _placed{};
};
