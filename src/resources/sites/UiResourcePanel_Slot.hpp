#pragma once
#include "engine/object/Component.hpp"
#include <optional>

class CommonItem;
class Image;
class Sprite;
class Text;

/// One item with its amount on a `UiResourcePanel`.
class UiResourcePanel_Slot final : public Component {
public:
    DESCRIBED(UiResourcePanel_Slot);

    void SetActive(bool value) { Owner().SetActive(value); }
    void SetDefaultState();
    /// Shows an empty slot, which only fills its place on the board.
    void SetEmptyState();
    void ContentUpdate(const CommonItem& item, int count);
    void SetCount(int count);
    /// The sprite of its background.
    Ref<Sprite> GetSprite() const;
    void SetSprite(const Ref<Sprite>& sprite);

    // `Play` fades the amount to red, `Stop` fades it back to its usual colour.
    void TextBounceColorRed_Play();
    void TextBounceColorRed_Stop();
    void TextBounceColor_Reset(); ///< gives the amount its usual colour at once

protected:
    void OnWake() override;

private:
    void FadeLabelTo(Color color);

    // Authored
    Ref<Image> _icon;
    Ref<Text> _label;
    Ref<Sprite> _emptySprite;

    std::optional<Color> _labelStartColor; ///< the usual colour of the amount; empty until the slot has woken
};
