#pragma once
#include "ui/popups/PopupKinds.hpp"

class AudioSource;

/// Shows how much of something the player got, such as "+3". If he soon gets more of it, the number grows.
class CountIconPopup final : public Popup, public ITextPopup, public IImagePopup {
public:
    DESCRIBED(CountIconPopup);

    /// Adds `value` to the icon's count and shows the sum. The count starts again at 0 when nothing was added for
    /// `delay` seconds.
    void SetValue(float value, const Ref<Sprite>& icon, float delay);
    static void ResetCount(const Ref<Sprite>& icon);
    /// The icon's place in the row of popups, from 0. For an icon that is not being counted: the next free place.
    static int GetIndexOfCountData(const Ref<Sprite>& icon);

    void RunPopup(float duration, Vector2 scale) override;
    Ref<Text> GetText() const override { return popupText; }
    Ref<Text> GetText2() const override { return popupText2; }
    Ref<Image> GetImage() const override { return imageIcon; }

private:
    Ref<Text> popupText, popupText2;
    Ref<Image> imageIcon;
    Ref<AudioSource> PickUpSound; ///< may be missing
};
