#pragma once
#include "engine/object/Component.hpp"
#include "trade/post/NpcActions.hpp"

/// Stands on the same object as the seller's animator. Knows his tools, and turns the calls from his animations into
/// events.
class SellerView final : public Component, public NpcActions::INpcView {
public:
    DESCRIBED(SellerView);
    Event<> onResourceTake, onAnimEnds;

    void OnResourceTake() { onResourceTake(); }
    void OnAnimEnds() { onAnimEnds(); }
    void OnExtracionEvent() { onVoxelExtraction(); }

    void PlayHitFx(ExtractableResource&) override {} ///< does nothing: nodes show their hits themselves
    Ref<SceneObject> GetTool(Tool tool) const override { return tool == Tool::FishRod ? _fishRod : _defaultTool; }

private:
    Ref<SceneObject> _defaultTool, _fishRod; ///< may be none
};
