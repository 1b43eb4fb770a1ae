#pragma once
#include "engine/time/Sequence.hpp"
#include "hud/coming_soon/ComingSoonData.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "ui/UIElement.hpp"

class Button;
class Image;
class InventoryCollection;
class Text;
class UIResourceSlots;

/// Announces something that can't be played yet, perhaps with a gift. From the moment it is asked to show, saves count
/// the gift as the player's.
class ComingSoonWindow final : public UIElement {
public:
    DESCRIBED(ComingSoonWindow);

    struct View {
        std::vector<Ref<SceneObject>> _parts; ///< in the order of their entrance; a "Reward part" needs a gift
        Ref<Text> _titleText, _descriptionText, _descriptionText2;
        Ref<Image> _featureImage;
        Ref<Button> _okButton, _claimButton;
        Ref<UIResourceSlots> _slots;
        DESCRIBED(View);
    };

    /// A new window of the scene's loader.
    static void LoadAndShow(const ComingSoonData& data);

    using UIElement::Show;
    void Show(const ComingSoonData& data);
    void Claim();

private:
    void Appear();
    void PlayEntrance();
    void CountUnderWay(InventoryCollection& underWay);
    void Collect();

    View _view;

    ComingSoonData _data;
    Sequence _sequence;
    bool _isGiftOwed = false;
    PopupQueueElementTag _tag{"coming soon window"}; ///< no offer comes between, or on top
};
