#pragma once
#include "engine/object/Component.hpp"

class ResourcesCargo;
class VillageManager;

enum class TypeVillageCargo : int { None, Corn, Tomato, Aloe };
ENUM_NAMES(TypeVillageCargo, None, Corn, Tomato, Aloe)

/// Stands on the object of a stockpile, and says which crop villagers bring there.
class VillageCargo final : public Component {
public:
    DESCRIBED(VillageCargo);
    TypeVillageCargo GetTypeVillageCargo() const { return _typeVillageCargo; }
    ResourcesCargo* Cargo() const;

private:
    TypeVillageCargo _typeVillageCargo = TypeVillageCargo::None;
};

/// Places for more villagers, such as tents. They count only while this component is enabled.
class VillagePlace final : public Component {
public:
    DESCRIBED(VillagePlace);

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int _places = 0;

    Ref<VillageManager> _village;
};

enum class VillageMovePointType : int { TraderShop, TechStation };
ENUM_NAMES(VillageMovePointType, TraderShop, TechStation)

/// A place to which villagers can be sent. They find the place by the collider on the same object.
class VillageMovePoint final : public Component {
public:
    DESCRIBED(VillageMovePoint);
    VillageMovePointType Type() const { return _type; }
    Ref<SceneObject> MovePoint() const { return _movePoint; }

private:
    VillageMovePointType _type = VillageMovePointType::TraderShop;
    Ref<SceneObject> _movePoint;
};
