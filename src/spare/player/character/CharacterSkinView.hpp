#pragma once
#include "engine/object/Component.hpp"

class ModelRenderer;

/// Shows one of several looks of a character.
class CharacterSkinView final : public Component {
public:
    DESCRIBED(CharacterSkinView);
    std::vector<Ref<SceneObject>> SkinObjects;
    Event<ModelRenderer*> OnSkinChange; ///< passes the renderer of the current skin

    int GetSkinsCount() const { return int(SkinObjects.size()); }
    /// The number of the first skin that is active; 0 when none is.
    int GetSelectedSkinId() const;
    /// Shows the skin with this number, or none if there is no such skin.
    void SetSelectedSkinId(int id);
    /// `overrideIndex`: the skin to show; -1 = the next skin, and after the last skin the first.
    void SetNextSkin(int overrideIndex = -1);

private:
    Ref<SceneObject> _currentSkin;
};
