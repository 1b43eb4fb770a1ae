#include "buildings/construction/ObjectPlacement.hpp"
#include "engine/data/Layers.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "sounds/world/WallAnimation.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// The fence that stands around a site while one of its panels works on a level. A box keeps the player out meanwhile.
class BuildingWallsHolder final : public Component {
public:
    DESCRIBED(BuildingWallsHolder);

    void Init()
    {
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
        Init();
        if (!_dontSpawnNewWalls) _objectPlacement->PlaceObjects();
        FindWalls();
        Tween::KillAllOf(Owner());
        Owner().SetLocalScale(Vector3::one);
        _boxCollider->SetEnabled(true);
        StopAllRoutines();
        StartRoutine(Rise());
        if (_checkPlayerInside) _checkPlayerInside->StartCheck();
    }

    void Stop()
    {
        if (!_isInit) return;
        _boxCollider->SetEnabled(false);
        StopAllRoutines();
        for (const Ref<BuildingWall>& wall : std::exchange(_walls, {}))
            if (wall) wall->Stop();
    }

    void StopWitchFx()
    {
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
        constexpr float height = 5;
        SceneObject& object = SceneObject::Create("wall collider", Owner().GetParent());
        object.SetLocalPosition(Owner().GetLocalPosition());
        object.layer = std::max(Layers::Find("Fence"), 0);
        const float width = _objectPlacement->ObjectWidth();
        const Vector2 cells = _objectPlacement->GridDimensions();
        _boxCollider = &object.AddComponent<BoxCollider>();
        _boxCollider->SetEnabled(false);
        _boxCollider->SetBox({}, {width * cells.x, height, width * (cells.y - 2)});
    }

    Routine Rise()
    {
        for (std::size_t i = 0; i < _walls.size(); ++i) {
            _walls[i]->Play();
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
