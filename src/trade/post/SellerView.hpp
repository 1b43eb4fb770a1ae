#pragma once
#include "engine/object/Component.hpp"
#include "trade/post/NpcActions.hpp"

/// Stands beside the seller's animator: holds his tools, and reports the moments that his animations mark.
class SellerView final : public Component, public NpcActions::INpcView {
public:
    DESCRIBED(SellerView);
    Event<> onResourceTake, onAnimEnds;

    void OnResourceTake() { onResourceTake(); }
    void OnAnimEnds() { onAnimEnds(); }
    void OnExtracionEvent() { onVoxelExtraction(); }

    void PlayHitFx(ExtractableResource&) override {} ///< nodes show their hits themselves
    SceneObject* GetTool(Tool tool) const override { return (tool == Tool::FishRod ? _fishRod : _defaultTool).Get(); }

private:
    Ref<SceneObject> _defaultTool, _fishRod; ///< may be none
};
