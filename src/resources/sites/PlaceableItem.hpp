#pragma once
#include "engine/object/Component.hpp"

class CraftableObject;

/// A thing in the world that appears when its build site is completed, or is there from the start.
class PlaceableItem final : public Component {
public:
    DESCRIBED(PlaceableItem);
    enum class PlaceableItemType {
        Craft, ///< placed when its site is complete
        Static ///< placed when it wakes
    };
    SceneEvent<> onInit;              ///< raised when the item wakes
    Event<PlaceableItem*> onShowItem; ///< raised when the item is enabled for the first time
    // Raised in this order when the item is placed
    Event<> onItemPlaced;
    SceneEvent<> onPlaced;
    /// Starts the `BuildCeremony` and passes it the item's models. Not raised when a save restores the item.
    SceneEvent<SceneObject*> onBuilt;

    void PlaceItem();
    void ShowItem() { Owner().SetActive(true); }
    void HideItem() { Owner().SetActive(false); }

    bool IsInit() const { return _isInit; }
    bool IsShowed() const { return _isShowed; }
    bool IsPlaced() const { return _isPlaced; }
    /// Whether its site was completed in an earlier run of the game.
    bool IsPlacedWithSaves() const;
    bool InstantPlace() const { return _placeableItemType == PlaceableItemType::Static; }
    PlaceableItemType GetPlaceableItemType() const { return _placeableItemType; }
    Ref<CraftableObject> GetCraftableObject() const { return _craftableObject; }
    Ref<SceneObject> GraphicRoot() const { return _graphicRoot; }

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    void ShowGraphic();

    // Authored
    PlaceableItemType _placeableItemType = PlaceableItemType::Craft;
    bool _disableGraphicOnPlace = false;   ///< hides the graphic when the item is placed, instead of showing it
    Ref<CraftableObject> _craftableObject; ///< its build site; a static item needs none
    Ref<SceneObject> _graphicRoot;

    bool _isInit = false, _isShowed = false, _isPlaced = false;
};
ENUM_NAMES(PlaceableItem::PlaceableItemType, Craft, Static)
