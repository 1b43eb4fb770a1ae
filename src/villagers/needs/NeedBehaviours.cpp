/*
 * Connects a villager's saved data with the frame loop: `Awake` looks up the data object in the
 * injected `DataContainer`, and `Update` then drains it. The behaviours just refer to the data and
 * keep no level themselves. Thirst and hunger ask for their data by type, while a wish is searched
 * for by its item, since one container can hold several wishes.
 */
#include "items/elements/CommonItem.hpp"
#include "kernel/services/Behaviour.hpp"
#include "kernel/services/IDiNode.hpp"
#include "save/data/DataContainer.hpp"
#include "villagers/needs/NeedMeters.hpp"

// In a villager's `BehaviourContainer` each of these lets one of his meters sink.

class ThirstBehaviour final : public Behaviour {
public:
    DESCRIBED(ThirstBehaviour);
    void Awake(Ref<IDiNode> injector) override { _data = &Ref(injector->Get<DataContainer>())->Ensure<ThirstData>(); }
    void Update() override { _data->UpdateThirst(); }

private:
    Ref<ThirstData> _data;
};
DESCRIBE(ThirstBehaviour) {}

class StarveBehaviour final : public Behaviour {
public:
    DESCRIBED(StarveBehaviour);
    void Awake(Ref<IDiNode> injector) override { _data = &Ref(injector->Get<DataContainer>())->Ensure<StarveData>(); }
    void Update() override { _data->UpdateStarve(); }

private:
    Ref<StarveData> _data;
};
DESCRIBE(StarveBehaviour) {}

class BuyDesireBehaviour final : public Behaviour {
public:
    DESCRIBED(BuyDesireBehaviour);
    void Awake(Ref<IDiNode> injector) override
    {
        // `Item` must be set before this runs, because it picks the data here and is not compared
        // again.
        _data = Ref(injector->Get<DataContainer>())->Find<BuyDesireData>([this](const BuyDesireData& data) {
            return data.DesireableItem == Item;
        });
    }
    void Update() override
    {
        if (_data) _data->UpdateDesire();
    }

private:
    Ref<CommonItem> Item;

    Ref<BuyDesireData> _data; ///< none when he has no wish for it
};
DESCRIBE(BuyDesireBehaviour) { FIELDS(Item); }
