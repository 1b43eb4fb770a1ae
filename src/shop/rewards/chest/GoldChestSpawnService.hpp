#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/services/IService.hpp"
#include "kernel/time/WaitStart.hpp"

/// Remembers when the gold chest last appeared. Found through `DiNodeExternal`.
class GoldChestSpawnService final : public IService, public IServiceInit {
public:
    DESCRIBED(GoldChestSpawnService);
    struct SaveData {
        float Time = 0;        ///< seconds that the cooldown lasts
        std::string TimeStamp; ///< when the cooldown started; empty = long ago
        bool IsSound() const { return Timestamps::IsSound(Time) && Timestamps::IsSound(TimeStamp); }
        DESCRIBED(SaveData);
    };

    void Init() override;
    float Cooldown() const { return float(_start.TimeLeft(_time)); } ///< seconds that are left
    bool IsReady() const { return Cooldown() <= 0; }
    void RunCooldown(float time);

private:
    void Save() const;

    WaitStart _start;
    float _time = 0; ///< seconds that the cooldown lasts
};
