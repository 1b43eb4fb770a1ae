#pragma once
#include "engine/object/Component.hpp"

class BoxCollider;

enum class EnterType : int {
    Default = 0,
    Kitchen = 16,
    WaterPump = 32,
    Farm = 33,
    RadioTower = 34,
    TraderShop = 35,
    Lab = 36,
    ATV = 37,
    Bulldozer = 38,
    TechStation = 39,
    BotanyTable = 40
};
ENUM_NAMES(EnterType, Default, Kitchen, WaterPump, Farm, RadioTower, TraderShop, Lab, ATV, Bulldozer, TechStation,
           BotanyTable)

/// The place to which the player leads rescued villagers. A ring marks it while a villager is on his way there.
class VillageEnter final : public Component {
public:
    DESCRIBED(VillageEnter);

    EnterType GetEnterType() const { return _enterType; }
    void AddVillager(SceneObject* villager);
    void RemoveVillager(SceneObject* villager);
    void SetZone(bool enable);

protected:
    void OnWake() override;

private:
    EnterType _enterType = EnterType::Default;
    Ref<BoxCollider> _enterArea;
    Ref<SceneObject> _spriteZone; ///< the ring

    bool _enable = true;
    std::vector<Ref<SceneObject>> _villagers;
};
