#include "engine/object/Routines.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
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
        if (FindSolidColliders(Owner()).empty()) return SetEnabled(false);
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
    using Colliders = std::vector<Ref<Collider>>;

    void OnItemPlaced()
    {
        if (std::exchange(_isComplete, true) || _placeableItem->IsPlacedWithSaves()) return;
        ::StartRoutine(*this, LetPlayerOut()); // switched off meanwhile, it must still become solid
    }

    Routine LetPlayerOut()
    {
        constexpr float firstLook = 0.5f, nextLook = 0.3f; // seconds
        const Colliders own = FindSolidColliders(Owner());
        const auto* const player = DiNodeExternal::TryGet<SceneObject>("player-root-go");
        const Colliders players = player ? FindSolidColliders(*player) : Colliders();
        for (const Ref<Collider>& collider : own) collider->SetTrigger(true);
        co_await Seconds{firstLook};
        while (HasCollision(own, players)) co_await Seconds{nextLook};
        for (const Ref<Collider>& collider : own)
            if (collider) collider->SetTrigger(false);
    }

    /// Triggers push nobody, and must not become walls.
    static Colliders FindSolidColliders(const SceneObject& object)
    {
        Colliders solid;
        for (Collider* collider : object.GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly))
            if (!collider->IsTrigger()) solid.push_back(collider);
        return solid;
    }

    static bool HasCollision(const Colliders& own, const Colliders& others)
    {
        for (const Ref<Collider>& collider : own)
            for (const Ref<Collider>& other : others)
                if (collider && other && collider->Overlaps(*other)) return true;
        return false;
    }

    Ref<PlaceableItem> _placeableItem;
    bool _isComplete = false;
};
DESCRIBE(PlaceableItem_DisableCollidersIfPlayerInside_Behaviour) {}
