#pragma once
#include "crafting/shared/CraftStationEnumType.hpp"
#include "save/scenes/SceneReference.hpp"
#include "ui/UIElement.hpp"

class Image;
class Sprite;
class Text;

/// Tells the player that a station has a new recipe or has finished a craft. It disappears by itself.
class UICraftStationRecipePopup final : public UIElement {
public:
    DESCRIBED(UICraftStationRecipePopup);

    struct TypePopup {
        enum class Type : int { Unlock, CompleteCraft };
        Type type = Type::Unlock;
        std::string text, localizationKey = {};
        Ref<Sprite> background = {};
        DESCRIBED(TypePopup);
    };

    /// Shows a new popup for the usual time.
    static void Announce(CraftStationEnumType station, const TypePopup& typePopup, const Ref<Sprite>& icon);
    /// Shows the popup, or ends it at once if a station's window is open. `delay` and `waitInputToHide`: see
    /// `CraftNews`.
    void ShowPopup(const TypePopup& typePopup, const Ref<Sprite>& icon, float delay, bool waitInputToHide);
    bool IsNeedShowCompleteCraft() const;
    void OpenStation();

private:
    Ref<Image> _icon, _background;
    Ref<Text> _text;
    std::vector<SceneReference> _scenesCompleteCraftShow; ///< the scenes in which finished crafts are announced

    CraftStationEnumType _station{};
};
ENUM_NAMES(UICraftStationRecipePopup::TypePopup::Type, Unlock, CompleteCraft)
