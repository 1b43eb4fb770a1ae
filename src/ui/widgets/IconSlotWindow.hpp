#pragma once

#include "ui/UIElement.hpp"

class Image;
class Sprite;
class Text;

struct IconSlotModel {
    Ref<Sprite> background = {}, icon = {}; ///< none = stays as it is
    std::string text = {};
    bool useBounce = false; ///< makes the text swell for a moment
    DESCRIBED(IconSlotModel);
};

/// The parts of an `IconSlotWindow`.
class IconSlotView {
public:
    DESCRIBED(IconSlotView);

    void SetBackgroundSprite(const Ref<Sprite>& sprite) const;
    void SetIconSprite(const Ref<Sprite>& sprite) const;
    void SetText(const std::string& text, bool useBounce) const;

private:
    Ref<Image> _background, _icon;
    Ref<Text> _text;
};

/// One icon on a background, with a short text such as a count.
class IconSlotWindow final : public UIElement {
public:
    DESCRIBED(IconSlotWindow);

    /// Shows the window. If it is shown already, only its content changes.
    void ShowWindow(const IconSlotModel& model);
    void HideWindow();

private:
    IconSlotView _view;
};
