/*
 * Raises a ring of wall pieces when one of the panels starts an upgrade, and lowers it when the
 * upgrade ends. `Init` hooks `Play` and `StopWitchFx` to the panels and makes one box collider,
 * which is switched on and off with the fence. `Play` gathers the pieces into `_walls`, fits the
 * box around them and lets the routine `Rise` lift them one by one. `Stop` empties `_walls` again,
 * so the list is filled only while a fence stands.
 */
#include "buildings/construction/ObjectPlacement.hpp"
#include "engine/data/Layers.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/Flat.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "sounds/world/WallAnimation.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// The fence that stands around a site while one of its panels works on a level. A box keeps the player out meanwhile.
class BuildingWallsHolder final : public Component {
public:
    DESCRIBED(BuildingWallsHolder);

    void Init()
    {
        // `_enable` is tested first, so a holder that is switched off doesn't count as
        // initialised. After the first full run, further calls do nothing, and the panels never
        // get a second subscription.
        if (!_enable || std::exchange(_isInit, true)) return;
        MakeCollider();
        for (const Ref<UpgradePanel>& panel : _panels) {
            panel->onUpgradeStartAction.Add(this, &BuildingWallsHolder::Play);
            panel->onUpgradeEndAction.Add(this, &BuildingWallsHolder::StopWitchFx);
        }
    }

    void Play()
    {
        if (!_enable) return;
        // A panel may start before this component has woken, and the box must exist below.
        Init();
        // New pieces must stand before `FindWalls` looks for them, and `EncloseWalls` needs the
        // list that it fills.
        if (!_dontSpawnNewWalls) _objectPlacement->PlaceObjects();
        FindWalls();
        Tween::KillAllOf(Owner());
        Owner().SetLocalScale(Vector3::one);
        EncloseWalls();
        _boxCollider->SetEnabled(true);
        // Ends a `Rise` that still runs from an earlier `Play`. Two of them would step through the
        // same list.
        StopAllRoutines();
        StartRoutine(Rise());
        if (_checkPlayerInside) _checkPlayerInside->StartCheck();
    }

    void Stop()
    {
        // Without `Init` there is no box to switch off.
        if (!_isInit) return;
        _boxCollider->SetEnabled(false);
        // A `Rise` left running would find the list empty after its wait and play the final sound.
        StopAllRoutines();
        // The list is emptied as it is read, so a second `Stop` reaches no piece twice. Pieces
        // that stood here from the start wait for the next `Play`; spawned ones are destroyed,
        // since `Play` makes new ones.
        for (const Ref<BuildingWall>& wall : std::exchange(_walls, {}))
            if (wall) wall->Stop(_dontSpawnNewWalls);
    }

    void StopWitchFx()
    {
        // Must be read before `Stop`, which switches the box off.
        const bool hasStood = _isInit && _boxCollider->IsEnabled(); // false for a level that a save replays
        Stop();
        if (hasStood && _endFx) _endFx->Play();
    }

    void FindWalls()
    {
        const auto found = Owner().GetComponentsInChildren<BuildingWall>(SceneObject::Search::ActiveOnly);
        _walls.assign(found.begin(), found.end());
    }

protected:
    void OnWake() override { Init(); }

private:
    void MakeCollider()
    {
        // The box is a sibling of this object, so the scale of this object doesn't change it. The
        // position and rotation are copied once, so it doesn't follow later moves.
        SceneObject& object = SceneObject::Create("wall collider", Owner().GetParent());
        object.SetLocalPosition(Owner().GetLocalPosition());
        object.SetLocalRotation(Owner().GetLocalRotation());
        // A negative result of the search becomes layer 0.
        object.layer = std::max(Layers::Find("Fence"), 0);
        _boxCollider = &object.AddComponent<BoxCollider>();
        _boxCollider->SetEnabled(false);
    }

    void EncloseWalls()
    {
        constexpr float height = 5;
        // Without pieces, the infinite start values below would end up in the box.
        if (_walls.empty()) return _boxCollider->SetBox({}, {});
        Vector3 least = Vector3::one * INFINITY, most = -least;
        for (const Ref<BuildingWall>& wall : _walls) {
            const Vector3 place = Flat(FindPlace(wall->Owner())); // it may still be sinking
            least = Min(least, place);
            most = Max(most, place);
        }
        // Pieces at (-2, 0, -1) and (2, 0, 1) give the middle (0, 0, 0) and the size (4, 5, 2).
        _boxCollider->SetBox((least + most) / 2, most - least + Vector3::up * height);
    }

    /// Pieces may stand in groups.
    Vector3 FindPlace(const SceneObject& piece) const
    {
        Vector3 place;
        // Climbs from the piece to this object and leaves out this object's own transform, which
        // the box has already. A piece at (1, 0, 0) in an unturned group at (0, 0, 3) with scale 2
        // gets (2, 0, 3). The piece must be a descendant, or the climb never meets its end.
        for (const SceneObject* part = &piece; part != &Owner(); part = part->GetParent())
            place = part->GetLocalPosition() + part->GetLocalRotation() * (part->GetLocalScale() * place);
        return place;
    }

    Routine Rise()
    {
        for (std::size_t i = 0; i < _walls.size(); ++i) {
            _walls[i]->Play();
            // With 0.1 seconds and 12 pieces, the last one starts after 1.1 seconds and the final
            // sound comes after 1.2.
            co_await Seconds{_stepDelay};
            if (_wallAnimation) _wallAnimation->PlayRandomSounds();
        }
        if (_wallAnimation) _wallAnimation->PlayWallSetFinal();
    }

    bool _enable = true;
    bool _dontSpawnNewWalls = false; ///< uses the walls that stand below it already
    Ref<ObjectPlacement> _objectPlacement;
    Ref<DisableCollidersIfPlayerInside> _checkPlayerInside; ///< may be missing, as may the effect and the sounds
    std::vector<Ref<UpgradePanel>> _panels;
    Ref<ParticleSystem> _endFx;
    float _stepDelay = 0.1f; ///< seconds from piece to piece
    Ref<WallAnimation> _wallAnimation;

    bool _isInit = false;
    Ref<BoxCollider> _boxCollider;
    std::vector<Ref<BuildingWall>> _walls;
};

DESCRIBE(BuildingWallsHolder)
{
    FIELDS(_enable, _dontSpawnNewWalls, _objectPlacement, _checkPlayerInside, _panels, _endFx, _stepDelay,
           _wallAnimation);
    OPERATIONS(Play, Stop, StopWitchFx);
}
