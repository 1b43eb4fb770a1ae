/*
 * Shows a skin by switching its object on and the others off. Which skin is selected is read back
 * from the objects, so switching one elsewhere counts too.
 */
#include "spare/player/character/CharacterSkinView.hpp"
#include "engine/render/ModelRenderer.hpp"

DESCRIBE(CharacterSkinView)
{
    FIELDS(SkinObjects, _currentSkin);
    OPERATIONS(SetSelectedSkinId, SetNextSkin);
}

int CharacterSkinView::GetSelectedSkinId() const
{
    const auto found = std::ranges::find_if(SkinObjects, [](const auto& skin) { return skin->IsActive(); });
    return found == SkinObjects.end() ? 0 : int(found - SkinObjects.begin());
}

void CharacterSkinView::SetSelectedSkinId(int id)
{
    for (int i = 0; i < GetSkinsCount(); ++i) {
        SkinObjects[i]->SetActive(i == id);
        if (i == id) _currentSkin = SkinObjects[i];
    }
    // Raised after the loop, when all objects have been switched.
    OnSkinChange(_currentSkin ? _currentSkin->GetComponent<ModelRenderer>() : nullptr);
}

void CharacterSkinView::SetNextSkin(int overrideIndex)
{
    const int next = GetSelectedSkinId() + 1;
    // Of three skins, 2 is followed by 0, as 3 is not below the count.
    SetSelectedSkinId(overrideIndex != -1 ? overrideIndex : next < GetSkinsCount() ? next : 0);
}
