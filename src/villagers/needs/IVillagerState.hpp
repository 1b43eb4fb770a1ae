#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

class SceneObject;

/// The needs that villagers can get from a timer. Only sickness is used so far. Saves store the names.
enum class StateType : int { ThirstFromTimer, StarveFromTimer, BuyFromTimer, SickFromTimer };
ENUM_NAMES(StateType, ThirstFromTimer, StarveFromTimer, BuyFromTimer, SickFromTimer)

/// A need that the `VillagersStateService` can switch on and off.
class IVillagerState {
public:
    virtual ~IVillagerState() = default;
    virtual bool IsCanActivate() const = 0;
    virtual bool IsActivate() const = 0;
    virtual StateType GetStateType() const = 0;
    virtual void SetActivate(bool enable) = 0;
    virtual void SetCustomCondition(bool enable) = 0;
    virtual Event<bool>& OnChangeState() = 0;
};

class IVillagerStateContainer {
public:
    virtual ~IVillagerStateContainer() = default;
    virtual const std::string& Name() const = 0;
    /// Empty before the villager wakes.
    virtual std::vector<IVillagerState*> GetStates() const = 0;
};

/// What the `VillagersStateService` needs of a villager.
class IVillagerStateRoot {
public:
    virtual ~IVillagerStateRoot() = default;
    virtual SceneObject& Root() const = 0;
    virtual Ref<IVillagerStateContainer> GetVillagerStateContainer() const = 0;
    /// Whether he lives in the village. Inhabitants of the village get the need before all others.
    virtual bool IsCanActivate() const = 0;
    /// Called with true when he has been given a need: he then drops what he is doing.
    virtual void Activate(bool enable) = 0;
};
