#pragma once
#include "engine/object/Component.hpp"
#include "items/inventory/InventoryCollection.hpp"
#include <optional>

class Element;
class GemsCurrencyConfig;
class IGetResourceTransitionButton;
class Image;

/// A button that opens the list of missing resources. Shown on a panel with a buy button (the holder) while the player
/// lacks something that he could get for a video or gems.
class GetResourceTransitionButton final : public Component {
public:
    DESCRIBED(GetResourceTransitionButton);
    static constexpr int order = -1;
    /// For developers: shows the button even where the recipe does not allow it.
    static bool& ForceEnabled();
    /// Has no effect: each recipe decides whether there is an offer.
    static bool& IsActivated();

    void OnClick();
    void OnUpdateContent(); ///< updates the button a moment later
    void UpdateContent(const IInventory& recipeCollection, const IInventory& playerInventory);
    void SetButtonState(bool show);

protected:
    void OnWake() override;
    void OnEnabled() override { OnUpdateContent(); }

private:
    /// The authored size and position of the holder's button.
    struct Place {
        Vector2 size, position;
    };
    void Refresh();

    bool _disableOriginal = false; ///< hides the holder's button while this one is shown
    Ref<Element> _originalButton, _transitionButton;
    std::vector<Ref<Image>> _resourcesIcons; ///< one for each entry of the price
    Ref<GemsCurrencyConfig> _currencyConfig;
    // In units; only used when the holder allows the two buttons to move
    float _narrowWidth = 100; ///< if the holder's button is narrower than this, this button goes below it
    float _stepDown = 45;     ///< how far below it
    float _roomBeside = 77;   ///< else the holder's button gets narrower by this, and this button stands beside it

    Ref<IGetResourceTransitionButton> _iGetResourceTransitionButton;
    InventoryCollection _recipe;
    std::optional<Place> _cache;
    bool _state = true; ///< whether the button is shown
};
