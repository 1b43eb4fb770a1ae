#pragma once
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "shop/rewards/GameplayRewardType.hpp"
#include "ui/UIElement.hpp"

class GoldPackSequenceConfig;
class SingleIconFlyAnimation;
class UiActiveIapsPanel;
class UiGoldPackView;

/// The cards of the gold packs in the shop. While the player has the tool of a pack, the pack's card stands among the
/// active purchases instead.
class UiGoldPacksList final : public UIElement {
public:
    DESCRIBED(UiGoldPacksList);

    void InitViews();

protected:
    void OnWake() override;
    void OnEnabled() override { InitViews(); }

private:
    UiGoldPackView* GetOrCreateView(GameplayRewardType type);
    void OnUpdateStateRequest(UiGoldPackView& view);
    void UpdateViewState(UiGoldPackView& view);
    void SortViews() const;

    Ref<GoldPackSequenceConfig> _sequenceConfig;
    std::vector<GameplayRewardType> _typesOrder; ///< the tools that get a card, in the order of the cards
    EngineSerializedDictionary<GameplayRewardType, Ref<UiGoldPackView>> _viewByType;
    Ref<SceneObject> _activeStateRoot;
    int _siblingsOffsetInActiveState = 0; ///< number of entries above these cards in the list of active purchases
    Ref<UiActiveIapsPanel> _activeIapsPanel;
    Ref<SingleIconFlyAnimation> _activateAnimation;

    EngineSerializedDictionary<GameplayRewardType, Ref<UiGoldPackView>> _spawnedViews;
};
