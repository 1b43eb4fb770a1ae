#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"

class Animator;
class ChestDrop;
class CommonItem;
class GameplayReward;
class GoldChestConfig;
class GoldChestSpawnService;
class ParticleSystem;
class ShowComponent;

/// The chest that pops up now and then, and opens for a video. The better the pickaxe, the more coins it holds.
class GoldChestRV final : public Component {
public:
    DESCRIBED(GoldChestRV);
    /// The chest of the reward to which the object belongs; none when there is none.
    static GoldChestRV* FindFor(const SceneObject& object);

    Event<> onSpawn, onHide;

    void TrySpawn();
    void RewardAdButton_OnClick(); ///< for a plain button: it shows a video first
    void ReceiveReward();
    void Hide(); ///< after a while

    SceneObject& View() const { return *_view; }
    std::string UpdateCoins() const { return "+" + std::to_string(CountCoins()); }

protected:
    void OnWake() override;

private:
    int CountCoins() const;
    Animator& GetAnimator() const;
    Routine Idle();

    Ref<CommonItem> _item; ///< the coin
    Ref<GoldChestConfig> _config;
    Ref<GameplayReward> _reward; ///< its duration is 0
    Ref<SceneObject> _view;
    Ref<ParticleSystem> _fxOpen;
    Ref<ShowComponent> _showChestRadius, _showPopupRadius;
    Ref<ChestDrop> _chestDrop;

    Ref<GoldChestSpawnService> _spawnService;
    RoutineId _idle = 0;
};
