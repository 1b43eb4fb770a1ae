#pragma once
#include "engine/object/Component.hpp"
#include "save/scenes/SceneReference.hpp"

class Image;
class Sprite;
class Text;
class UICraftTable;

/// Announces that the workshop has a new recipe or has finished a craft, unless its window is open.
class UIPopupUnlockRecipe final : public Component {
public:
    DESCRIBED(UIPopupUnlockRecipe);

    /// `greenBackground`: a craft has finished. `delay` and `waitInputToHide`: see `CraftNews`.
    void Show(Sprite* icon, float delay, bool waitInputToHide, bool greenBackground);
    void Hide();
    bool IsNeedShowCompleteCraft() const;

private:
    Ref<Image> _icon, _backgroundImage;
    Ref<Text> _label;
    std::vector<Ref<Sprite>> _backgrounds;                ///< the usual background, then the green one
    std::vector<SceneReference> _scenesCompleteCraftShow; ///< the scenes in which finished crafts are announced
    Ref<UICraftTable> _uiCraftTable;
};
