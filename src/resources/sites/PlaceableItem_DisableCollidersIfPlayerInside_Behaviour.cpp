#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "resources/sites/PlaceableItem.hpp"

/// What is built around the player does not push him away: it becomes solid only once he has walked out of it. Stands
/// on the graphic of a placeable item.
class PlaceableItem_DisableCollidersIfPlayerInside_Behaviour final : public Component {
    using Self = PlaceableItem_DisableCollidersIfPlayerInside_Behaviour;

public:
    DESCRIBED(PlaceableItem_DisableCollidersIfPlayerInside_Behaviour);
    static constexpr int order = 1; ///< after the item

protected:
    void OnWake() override
    {
        if (FindSolidColliders().empty()) return SetEnabled(false);
        _placeableItem = Owner().GetComponentInParent<PlaceableItem>();
        if (_placeableItem) return;
        Log::Warning("PlaceableItem_DisableCollidersIfPlayerInside_Behaviour Not Found PlaceableItem", this);
        SetEnabled(false);
    }

    void OnEnabled() override
    {
        if (_placeableItem->IsPlaced())
            OnItemPlaced();
        else
            _placeableItem->onItemPlaced.Add(this, &Self::OnItemPlaced);
    }

    void OnDisabled() override
    {
        if (_placeableItem) _placeableItem->onItemPlaced.Remove(this, &Self::OnItemPlaced);
    }

private:
    void OnItemPlaced()
    {
        if (!IsLive() || std::exchange(_isComplete, true) || _placeableItem->IsPlacedWithSaves()) return;
        // Switched off meanwhile, it must still become solid.
        ::StartRoutine(*this, DisableCollidersIfPlayerInside::LetPlayerOut(FindSolidColliders()));
    }

    DisableCollidersIfPlayerInside::Colliders FindSolidColliders() const
    {
        return DisableCollidersIfPlayerInside::FindSolidColliders(Owner(), SceneObject::Search::ActiveOnly);
    }

    Ref<PlaceableItem> _placeableItem;
    bool _isComplete = false;
};
DESCRIBE(PlaceableItem_DisableCollidersIfPlayerInside_Behaviour) {}
