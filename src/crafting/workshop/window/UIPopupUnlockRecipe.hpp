#pragma once
#include "engine/object/Component.hpp"
#include "save/scenes/SceneReference.hpp"

class Image;
class Sprite;
class Text;
class UICraftTable;

/// Announces a new recipe of the workshop, or a finished craft. Does nothing while the workshop's window is open.
class UIPopupUnlockRecipe final : public Component {
public:
    DESCRIBED(UIPopupUnlockRecipe);

    /// Stays for `delay` seconds; with `waitInputToHide`, these begin only at the player's next touch.
    /// `greenBackground`: announces a finished craft, not a new recipe.
    void Show(const Ref<Sprite>& icon, float delay, bool waitInputToHide, bool greenBackground);
    void Hide();
    bool IsNeedShowCompleteCraft() const;

private:
    Ref<Image> _icon, _backgroundImage;
    Ref<Text> _label;
    std::vector<Ref<Sprite>> _backgrounds;                ///< the usual background, then the green one
    std::vector<SceneReference> _scenesCompleteCraftShow; ///< the scenes in which finished crafts are announced
    Ref<UICraftTable> _uiCraftTable;
};
