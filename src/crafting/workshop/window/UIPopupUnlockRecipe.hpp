#pragma once
#include "engine/object/Component.hpp"
#include "save/scenes/SceneReference.hpp"

class Image;
class Sprite;
class Text;
class UICraftTable;

/// Tells that the workshop has a new recipe, or has finished a craft; not while its window is open.
class UIPopupUnlockRecipe final : public Component {
public:
    DESCRIBED(UIPopupUnlockRecipe);

    /// `greenBackground`: a craft has finished. See `CraftNews` for the rest.
    void Show(Sprite* icon, float delay, bool waitInputToHide, bool greenBackground);
    void Hide();
    bool IsNeedShowCompleteCraft() const;

private:
    Ref<Image> _icon, _backgroundImage;
    Ref<Text> _label;
    std::vector<Ref<Sprite>> _backgrounds;                ///< the usual one and the green one
    std::vector<SceneReference> _scenesCompleteCraftShow; ///< only there finished crafts are told
    Ref<UICraftTable> _uiCraftTable;
};
