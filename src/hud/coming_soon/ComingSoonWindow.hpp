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

/// Announces something that can't be played yet, perhaps with a gift. The gift is the player's as soon as `Show` is
/// called, even if he closes the game before he claims it.
class ComingSoonWindow final : public UIElement {
public:
    DESCRIBED(ComingSoonWindow);

    struct View {
        /// In the order in which they pop in. Parts named "Reward part" only appear with a gift.
        std::vector<Ref<SceneObject>> _parts;
        Ref<Text> _titleText, _descriptionText, _descriptionText2;
        Ref<Image> _featureImage;
        Ref<Button> _okButton, _claimButton;
        Ref<UIResourceSlots> _slots;
        DESCRIBED(View);
    };

    /// Makes a new window and shows it.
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
    PopupQueueElementTag _tag{"coming soon window"}; ///< keeps offers from opening until this window has closed
};
