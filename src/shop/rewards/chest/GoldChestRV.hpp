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
    /// The chest of which `object` is a part; null if there is none.
    static GoldChestRV* FindFor(const SceneObject& object);

    Event<> onSpawn, onHide;

    void TrySpawn();
    void RewardAdButton_OnClick(); ///< shows the video, then opens the chest
    void ReceiveReward();
    void Hide(); ///< leaves the chest open for a moment, then hides it

    SceneObject& View() const { return *_view; }
    std::string UpdateCoins() const { return "+" + std::to_string(CountCoins()); }

protected:
    void OnWake() override;

private:
    int CountCoins() const;
    Animator& GetAnimator() const;
    Routine Idle();

    Ref<CommonItem> _item; ///< what the chest holds: coins
    Ref<GoldChestConfig> _config;
    Ref<GameplayReward> _reward; ///< must have a duration of 0, so that the cooldown starts at once
    Ref<SceneObject> _view;
    Ref<ParticleSystem> _fxOpen;
    Ref<ShowComponent> _showChestRadius, _showPopupRadius;
    Ref<ChestDrop> _chestDrop;

    Ref<GoldChestSpawnService> _spawnService;
    RoutineId _idle = 0;
};
