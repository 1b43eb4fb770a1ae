#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class Animator;
class AudioSource;
class CommonItem;
class CountIconPopup;
class Image;
class OfflineEarningsModule;
class PipeAnimation;
class SmartActionObject;
class WaterCollector;

class WaterPumpConfig final : public Asset {
public:
    DESCRIBED(WaterPumpConfig);
    struct WaterPumpLevel {
        float extractionTime = 2; ///< seconds of one cycle
        int extractionCount = 10; ///< units that one cycle gives
        DESCRIBED(WaterPumpLevel);
    };
    const WaterPumpLevel& GetLevel(int level) const { return _levels.at(std::size_t(level)); }

private:
    std::vector<WaterPumpLevel> _levels;
};

/// A pump that pours water into a `WaterCollector` while somebody stands at its spot. The pump and its pipes must be
/// built first. The collector stands on a parent object.
class WaterPump final : public Component, public IActorWorkPlace {
public:
    DESCRIBED(WaterPump);
    /// Whether the last to work here was a villager. If so, the pump also works while the game is closed.
    bool IsPlumberActive = false;

    bool IsActive() const; ///< whether the pump is built
    bool IsPathComplete() const;
    bool IsWork() const { return _IsWorking; }
    SceneObject* WorkSlot() const;
    /// Does nothing while somebody else has the pump.
    void SetCharacter(SceneObject* actor);
    void SetWaterPumpAnimation(Animator* animation);

    // Called by scenes and animation clips
    void BuildPipes();
    void PlayUiPopupAnimation();

    void SetActive(SceneObject* actor) override;
    bool InProgress() const override { return _IsWorking; }
    bool IsComplete() const override;
    bool IsBuilded() const override { return false; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void SetUsable(bool isUsable);
    void UpdateAvailability();
    void SetWorking(bool isWorking);
    void Pump();

    // Authored
    Ref<WaterPumpConfig> _config;
    Ref<SceneObject> _fx;      ///< shown while the pump can be used
    Ref<SceneObject> _UITimer; ///< shown while somebody pumps
    Ref<Image> _fillTimer;
    Ref<PipeAnimation> _pipeAnimation; ///< may be none
    Ref<SceneObject> _pipesParent;     ///< its children carry the pieces of the pipe, each a `Building`
    Ref<SmartActionObject> _workSlot;
    Ref<CommonItem> _commonItem;
    Ref<OfflineEarningsModule> _offlineEarn;
    Ref<AudioSource> _startPouringSound, _waterSound, _hoseSound, _stopPouringSound;
    float _delayLoopSound = 0.5f; ///< seconds of pumping until the looping sounds begin
    int _refillBelow = 1;         ///< villagers stop at a full tank, and pump again when it holds fewer units than this
    int _currentLevel = 0;

    bool _IsCanInteract = false, _IsWorking = false;
    float _timer = 0; ///< seconds since the present cycle began
    RoutineId _loopsStart = 0;
    Ref<SceneObject> _character;
    Ref<WaterCollector> _collector;
    Ref<Animator> _pumpAnimation;
    std::optional<TapticBehaviour> _tapticBehaviour;
    std::vector<Ref<CountIconPopup>> _reuseList;
};
