#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "spots/IActorWorkPlace.hpp"

/// The house of a craft station, where somebody is busy while a craft runs.
class StationHouse : public Component, public IActorWorkPlace {
public:
    DESCRIBED(StationHouse);

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return _craftStationData && _craftStationData->Process().CountProcess() > 0; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return true; }

protected:
    explicit StationHouse(CraftStationEnumType type) : _type(type) {}
    void OnWake() override { _craftStationData = CraftStationBehaviour::Find(_type); }

    Ref<CraftStationInstanceData> _craftStationData;

private:
    CraftStationEnumType _type;
};
DESCRIBE(StationHouse) {}

class Lab final : public StationHouse {
public:
    DESCRIBED(Lab);
    Lab() : StationHouse(CraftStationEnumType::Laboratory) {}

    void Show()
    {
        if (_craftStationData) CraftStationBehaviour::ShowPopup(*_craftStationData, /*enableRadioImage*/ false);
    }
};
DESCRIBE(Lab) { OPERATIONS(Show); }

/// Its machine welds while a craft runs.
class TechStationBuilding final : public StationHouse {
public:
    DESCRIBED(TechStationBuilding);
    TechStationBuilding() : StationHouse(CraftStationEnumType::TechStation) {}

protected:
    void OnFrame() override
    {
        if (InProgress() == _inProgress) return;
        auto* const machine = _craftStationParent->GetComponentInChildren<Animator>();
        if (!machine) return;
        _inProgress = !_inProgress;
        _inProgress ? machine->PlayClip(*_animationCraftClip) : machine->StopClip();
        if (auto* const sparks = machine->Owner().GetComponentInChildren<ParticleSystem>())
            _inProgress ? sparks->Play() : sparks->Stop();
    }

private:
    /// Once the house stands, the machine is below this, and the sparks are below the machine.
    Ref<SceneObject> _craftStationParent;
    Ref<AnimationClip> _animationCraftClip;

    bool _inProgress = false; ///< whether the machine is seen to work
};
DESCRIBE(TechStationBuilding) { FIELDS(_craftStationParent, _animationCraftClip); }

/// Only marks the trader's house.
class TraderShopBuilding final : public Component {
public:
    DESCRIBED(TraderShopBuilding);
};
DESCRIBE(TraderShopBuilding) {}
