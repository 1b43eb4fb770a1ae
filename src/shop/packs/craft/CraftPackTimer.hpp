#pragma once
#include "kernel/services/IService.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include <optional>

class CraftPackSequenceConfig;
class UICraftPackPopup;

/// Opens the craft pack's popup once in a run, some time after its start. After that it only notes when another showing
/// is due, and a place at home asks for it. The timers run from the start after the one that switched the popup on.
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
    // Seconds of the loop
    float _bufferLoopTime = 0;                    ///< counted so far
    float _saveTime = 0;                          ///< from earlier runs
    std::optional<PopupQueueElementTag> _waitTag; ///< reserves the screen while the first timer runs
};
