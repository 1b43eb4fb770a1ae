#pragma once
#include "engine/object/Component.hpp"

class ModelRenderer;

/// Shows one of several looks of a character.
class CharacterSkinView final : public Component {
public:
    DESCRIBED(CharacterSkinView);
    std::vector<Ref<SceneObject>> SkinObjects;
    Event<ModelRenderer*> OnSkinChange; ///< with that of the current skin

    int GetSkinsCount() const { return int(SkinObjects.size()); }
    /// The number of the first skin that is active; 0 when none is.
    int GetSelectedSkinId() const;
    /// A number that no skin has hides all.
    void SetSelectedSkinId(int id);
    /// -1 = the next one, and after the last the first.
    void SetNextSkin(int overrideIndex = -1);

private:
    Ref<SceneObject> _currentSkin;
};
