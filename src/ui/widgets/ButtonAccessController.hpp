#pragma once
#include "engine/object/Component.hpp"

class Button;
class ButtonAttention;
class Image;
class Sprite;
class Text;

/// Switches a button between its usual look and the look of a button that can't be used now.
class ButtonAccessController final : public Component {
public:
    DESCRIBED(ButtonAccessController);
    struct ImageToSet {
        Ref<Image> image;
        Ref<Sprite> normalSprite, disabledSprite;
        DESCRIBED(ImageToSet);
    };
    struct TextToSet {
        Ref<Text> text;
        Color normalTextColor, disableTextColor;
        DESCRIBED(TextToSet);
    };

    void SetButtonState(bool active);
    bool GetCurrentState() const { return buttonState; }
    static bool HasIntenetConnection();
    /// Stores the sprite that each image shows now as its `normalSprite`.
    void GetNormalSpritesFromImages();
    /// Replaces both sprites of one image. They appear at the next `SetButtonState`.
    void SetSprites(std::size_t image, const Ref<Sprite>& normal, const Ref<Sprite>& disabled);
    Ref<Button> GetButton() const { return button; }

protected:
    void OnEnabled() override;

private:
    bool disableIfNoInternet = false; ///< looked up whenever the button appears or changes its state
    std::vector<ImageToSet> imagesToSet;
    std::vector<TextToSet> textToSet;
    Ref<Button> button;
    Ref<ButtonAttention> buttonAnimation; ///< may be missing

    bool buttonState = true;
    bool _isAskedFor = true; ///< the last `SetButtonState`; without a connection it has to wait for the next opening
};
