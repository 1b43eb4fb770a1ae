#pragma once
#include "kernel/services/IService.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/time/WaitStart.hpp"
#include <optional>

class CraftPackSequenceConfig;
class UICraftPackPopup;

/// Opens the craft pack's popup a while after each start of the game, and again when the player comes home much later.
/// `CraftPackSequenceConfig` has the times.
class CraftPackTimer final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(CraftPackTimer);

    void Init() override;
    void OnDisable() override;
    void OnEnableCraftPack();
    /// Opens the popup again if `TimerLoopShow` has passed since the last time, and no other window is in the way.
    void LoopShow();

private:
    struct OfRun {
        bool _isFirstShow = false; ///< true once the popup has opened for the first time
        bool _isLoopShow = false;  ///< true while the next popup is due, but has not opened yet
    };
    static OfRun& Run();
    void Update();
    void UpdateFirstTimer();
    void UpdateLoopTimer();
    void ResetLoopTimestamp();

    Ref<CraftPackSequenceConfig> _config;

    Ref<UICraftPackPopup> _uiStarterPackPopup;
    bool _activateTimer = false;
    WaitStart _timestampFirst, _timestampLoop;
    float _bufferLoopTime = 0;                    ///< seconds since the popup was last shown, over all scenes
    float _saveTime = 0;                          ///< the part of `_bufferLoopTime` that passed in earlier scenes
    std::optional<PopupQueueElementTag> _waitTag; ///< reserves the screen until the popup opens for the first time
};
