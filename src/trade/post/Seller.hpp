#pragma once
#include "engine/object/Component.hpp"
#include "items/inventory/IResourceRecipient.hpp"
#include "kernel/search/ISelectTargetGo.hpp"
#include "kernel/states/Fsm.hpp"
#include <optional>

class Animator;
class NavigationAgent;
class ResourcesCargo;
class SellerView;
class ShopBase;

/// The man at the counter of the trading post, which sells only while he stands there. When a pile is empty, he walks
/// out, mines or picks up a load of the missing item, and fills the pile. His backpack is not saved: at each start he
/// is empty-handed.
class Seller final : public Component, public IResourceRecipient {
public:
    DESCRIBED(Seller);
    static constexpr int order = 1; ///< his stall must wake first, because it calls `ConnectToShop`
    enum class FarmType : int { PickUp, Mine };
    enum class State : int {
        None,
        Idle,
        SelectTarget,
        GoToTarget,
        PickUpItem,
        MineResource,
        Fishing,
        GoToCargo,
        GoToSellPoint
    };

    /// `capacity`: units that he carries.
    void ConnectToShop(const std::vector<Ref<ResourcesCargo>>& cargos, int capacity);
    bool ReadyToSell() const { return _readyToSell; }
    bool CanMovement() const;
    /// Always adds one unit, whatever `count` is: he only takes pickups of one unit.
    void AddResource(CommonItem& element, int count, const std::string& origin) override;
    /// For developers: writes into the log why he goes or stays.
    void Check();

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    /// A pile that he serves.
    struct SellCargo {
        Ref<ResourcesCargo> cargo;
        Ref<CommonItem> resourceToMine;
        FarmType farmType;
        std::unique_ptr<ISelectTargetGo> selectTarget;

        bool HasAvailableTargets() const { return selectTarget->HasAvailableTarget(); }
        bool IsEmpty() const; ///< also false while the pile has not loaded yet
        bool CanBeRefilled() const { return IsEmpty() && HasAvailableTargets(); }
    };

    void AddStates();
    void AddGatheringStates();
    void SelectTarget();
    void GoToTarget();
    void BendDown();
    void TakePickUp();
    void StopTaking();
    void Pack(CommonItem& item, int count);
    void WalkTo(Vector3 place);
    void Unload();
    void ArriveAtSellPoint();

    const SellCargo& Target() const { return _availableCargos.at(_target.value()); }
    bool IsReadyToWork() const;
    bool IsBackpackHasSpace() const;
    bool HasResources() const;
    bool HasCurrentTarget() const;
    bool HasErrand() const;
    bool HasNothingToDo() const;
    bool HasArrivedFor(FarmType work) const;

    Ref<SceneObject> _sellPoint, _lookPoint;
    Ref<ShopBase> _shop;
    std::vector<Ref<CommonItem>> _pickableObjects; ///< items that he picks up; he mines all others

    int _capacity = 0;
    std::vector<SellCargo> _availableCargos;
    std::optional<std::size_t> _target; ///< index of the pile that he is filling now
    std::optional<Fsm<State>> _fsm;
    bool _readyToSell = false;
    bool _pickupAnimation = false;                   ///< true while he bends down to pick something up
    float _selectTimeout = 0, _addResourceDelay = 0; ///< seconds
    Ref<NavigationAgent> _agent;
    Ref<Animator> _animator;
    Ref<SellerView> _view;
    Ref<ResourcesCargo> _backpackCargo;
};
ENUM_NAMES(Seller::State, None, Idle, SelectTarget, GoToTarget, PickUpItem, MineResource, Fishing, GoToCargo,
           GoToSellPoint)
