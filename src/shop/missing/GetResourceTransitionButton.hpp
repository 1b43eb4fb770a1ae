#pragma once
#include "engine/object/Component.hpp"
#include "items/inventory/InventoryCollection.hpp"
#include <optional>

class Element;
class GemsCurrencyConfig;
class IGetResourceTransitionButton;
class Image;

/// A button that opens the list of missing resources. Stands on a panel that has a buy button: the panel is its holder.
/// Shown while the player lacks something that he could get for a video or gems.
class GetResourceTransitionButton final : public Component {
public:
    DESCRIBED(GetResourceTransitionButton);
    static constexpr int order = -1;
    /// For developers: shows the button even where the recipe does not allow it.
    static bool& ForceEnabled();
    /// The quest action `EnableGetResource` sets this, but nothing reads it: each recipe decides whether there is an
    /// offer.
    static bool& IsActivated();

    void OnClick();
    void OnUpdateContent(); ///< updates the button a moment later; as its panel opens, also at once
    void UpdateContent(const IInventory& recipeCollection, const IInventory& playerInventory);
    void SetButtonState(bool show);

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    /// The authored size and position of the holder's button.
    struct Place {
        Vector2 size, position;
    };
    void Refresh();

    bool _disableOriginal = false; ///< hides the holder's button while this one is shown
    Ref<Element> _originalButton, _transitionButton;
    /// One for each entry of the price. Shown while the player lacks that item.
    std::vector<Ref<Image>> _resourcesIcons;
    Ref<GemsCurrencyConfig> _currencyConfig;
    // Where this button goes if the holder allows it to move, in units
    float _narrowWidth = 100; ///< it goes below a buy button that is narrower than this, and beside a wider one
    float _stepDown = 45;     ///< how far it goes below the buy button
    float _roomBeside = 77;   ///< how much narrower the buy button becomes, to make room beside it

    Ref<IGetResourceTransitionButton> _iGetResourceTransitionButton;
    InventoryCollection _recipe;
    std::optional<Place> _cache;
    bool _state = true; ///< whether the button is shown
    bool _hasJustOpened = false;
};
