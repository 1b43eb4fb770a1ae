#pragma once
#include "kernel/services/IService.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include <optional>

class CraftPackSequenceConfig;
class UICraftPackPopup;

/// Opens the craft pack's popup from time to time. In each run of the game it first opens when the first timer has run
/// out. Then the second timer runs. When that has run out, the popup opens the next time that the player comes home, or
/// enters a place at home that calls `LoopShow`. The timers do not start in the scene in which the offer becomes
/// available, but in the next one.
class CraftPackTimer final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(CraftPackTimer);

    void Init() override;
    void OnDisable() override;
    void OnEnableCraftPack();
    /// Opens the popup if a showing is due and nothing else holds the screen.
    void LoopShow();

private:
    struct OfRun {
        bool _isFirstShow = false; ///< the first timer has fired
        bool _isLoopShow = false;  ///< a showing is due
    };
    static OfRun& Run();
    void Update();
    void UpdateFirstTimer();
    void UpdateLoopTimer();
    void ResetLoopTimestamp();

    Ref<CraftPackSequenceConfig> _config;

    Ref<UICraftPackPopup> _uiStarterPackPopup;
    bool _activateTimer = false;
    double _timestampFirst = 0, _timestampLoop = 0;
    // Seconds that count towards the next showing
    float _bufferLoopTime = 0;                    ///< all that have passed so far
    float _saveTime = 0;                          ///< those that had passed before this scene
    std::optional<PopupQueueElementTag> _waitTag; ///< reserves the screen while the first timer runs
};
