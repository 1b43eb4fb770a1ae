#pragma once
#include "engine/object/Component.hpp"
#include "items/inventory/InventoryCollection.hpp"
#include <optional>

class Element;
class GemsCurrencyConfig;
class IGetResourceTransitionButton;
class Image;

/// Stands beside the buy button of an `IGetResourceTransitionButton` while the player lacks something of its price that
/// can be had for videos or gems, and opens the list of that.
class GetResourceTransitionButton final : public Component {
public:
    DESCRIBED(GetResourceTransitionButton);
    static constexpr int order = -1;
    /// For developers: also where the recipe does not allow it.
    static bool& ForceEnabled();
    /// On from the start. Each recipe decides about its offer, whatever this says.
    static bool& IsActivated();

    void OnClick();
    void OnUpdateContent(); ///< a moment later
    void UpdateContent(const IInventory& recipeCollection, const IInventory& playerInventory);
    void SetButtonState(bool show);

protected:
    void OnWake() override;
    void OnEnabled() override { OnUpdateContent(); }

private:
    /// Where the holder's button stands, as it is authored.
    struct Place {
        Vector2 size, position;
    };
    void Refresh();

    bool _disableOriginal = false; ///< it takes the place of the holder's button
    Ref<Element> _originalButton, _transitionButton;
    std::vector<Ref<Image>> _resourcesIcons; ///< one for each entry of the price
    Ref<GemsCurrencyConfig> _currencyConfig;
    // Units, for a holder that lets it change the places
    float _narrowWidth = 100; ///< beside a narrower button there is no room
    float _stepDown = 45;     ///< without room it stands so far below the holder's button
    float _roomBeside = 77;   ///< with room the holder's button gives up so much at its left

    Ref<IGetResourceTransitionButton> _iGetResourceTransitionButton;
    InventoryCollection _recipe;
    std::optional<Place> _cache;
    bool _state = true; ///< shown
};
