#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "spare/ui/previews/ISkin.hpp"

/// Shows the model of a skin in a window: an item, or a character with what he wears. Needs a camera that draws the
/// layer "UI" into the window's picture.
class PreviewsHandler final : public Component {
public:
    DESCRIBED(PreviewsHandler);
    bool previewShowed = false;

    // These ignore null, and skins of the wrong type or without a preview.
    void SetItemPreview(const ISkin* skin);
    void SetCharacterPreview(const ISkin* skin);
    /// Puts the skin onto the character, in place of what he wears in that slot.
    void SetWearPreview(const ISkin* skin, int wearSlot);
    void ClearPreview();

    void SelectPreviewAnimation(ISkinType skinType);
    void ShowPreviewAnimation(ISkinType skinType);
    void RunIdlePreviewAnimation(ISkinType skinType);
    void HidePreviewAnimation();

private:
    struct Worn {
        Ref<SceneObject> preview;
        Ref<const ISkin> skin;
    };
    static SceneObject& Instantiate(const ISkin& skin, SceneObject& holder, Vector3 degrees, float scale);
    SceneObject* GetFigure() const; ///< who wears the skins; may be none
    void RemovePreview();
    void Dress();
    void StopIdling();

    Ref<SceneObject> previewHolder, previewWearHolder;
    Ref<SceneObject> previewRays;       ///< rays that turn behind the picture
    Ref<SceneObject> previewWearTarget; ///< wears the skins while no character is shown; may be missing
    int maxWearSlots = 0;

    Ref<SceneObject> currentPreview, _character; ///< `_character`: the current preview, if it is one
    std::vector<Worn> currentWears;
    std::optional<Vector3> _holderAtRest;
    Tween _growth; ///< the latest change of a holder's size
};
