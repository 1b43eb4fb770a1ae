#pragma once
#include "engine/object/Component.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <array>
#include <optional>

class CharacterInventory;
class Collider;
class EventBus;
class ResourcesCargo;

/// Pours the player's items of the right kind into the nearest stockpile, ever faster while he stays.
class Player_Cargo_Interact final : public Component {
public:
    DESCRIBED(Player_Cargo_Interact);

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnPhysicsStep() override;
    void OnDisabled() override { _currentAccelerationTime = 0; }

private:
    ResourcesCargo* FindCargo();
    void Pour(ResourcesCargo& cargo, int count);

    // Authored
    Ref<CharacterInventory> _inventory;
    Vector2 _dropSpeedRange;               ///< seconds between portions: at first, and at full speed
    Vector2 _dropCountRange;               ///< units in a portion: at first, and at full speed
    float _timeForMaxDropAcceleration = 1; ///< seconds until full speed
    float _radius = 0;                     ///< metres
    LayerMask _mask;

    float _currentAccelerationTime = 0; ///< 0 = as at first, 1 = full speed
    float _timer = 0;                   ///< seconds until the next portion
    Ref<EventBus> _bus;
    std::optional<TapticBehaviour> _tapticBehaviour;
    std::array<Ref<Collider>, 100> _catched; ///< kept, so that no frame needs new memory
};
