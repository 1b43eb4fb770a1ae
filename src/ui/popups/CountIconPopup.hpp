#pragma once
#include "ui/popups/PopupKinds.hpp"

class AudioSource;

/// Tells how much of something came in: "+3". What follows soon is added up.
class CountIconPopup final : public Popup, public ITextPopup, public IImagePopup {
public:
    DESCRIBED(CountIconPopup);

    /// Adds to the icon's count, if the last addition is no longer ago than its `delay`, and shows it.
    void SetValue(float value, Sprite* icon, float delay);
    static void ResetCount(Sprite* icon);
    /// Its place among the icons that are being counted; the next free one for another icon.
    static int GetIndexOfCountData(const Sprite* icon);

    void RunPopup(float duration, Vector2 scale) override;
    Text* GetText() const override { return popupText.Get(); }
    Text* GetText2() const override { return popupText2.Get(); }
    Image* GetImage() const override { return imageIcon.Get(); }

private:
    Ref<Text> popupText, popupText2;
    Ref<Image> imageIcon;
    Ref<AudioSource> PickUpSound; ///< may be missing
};
