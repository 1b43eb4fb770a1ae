#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include <limits>

class CommonItem;
class OfflineEarningsCondition;
class OfflineEarningsConfig;
class ResourcesCargo;

/// Lets a place work while the game is closed or without focus: at the return it moves whole batches from one stockpile
/// to another, as many as the time, the input and the room allow.
class OfflineEarningsModule final : public Component, public ISaveable {
public:
    DESCRIBED(OfflineEarningsModule);
    static constexpr int order = std::numeric_limits<int>::max();
    struct CargoSettings {
        Ref<CommonItem> resource;
        Ref<ResourcesCargo> cargo;
        DESCRIBED(CargoSettings);

        int count = 0; ///< units of one batch, as the level has it
    };
    struct SaveData {
        std::string timestamp; ///< from when on the time has not been credited
        int level = 0;
        bool IsSound() const;
        DESCRIBED(SaveData);
    };

    /// The level never falls, and stops at the last row.
    void SetLevel(int level);
    void ResetLevel();
    float CraftPerSecond() const { return _craftPerSecond; }
    /// For developers: as if he had been away for so long.
    void DebugOfflineEarnings(float seconds) { Credit(std::abs(seconds)); }

    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void LoadSettings();
    bool UsesInput() const { return _useInput && _input.cargo; }
    bool AreStockpilesLoaded() const;
    void OnApplicationFocus(bool hasFocus);
    std::string FindObstacles() const;
    void CreditSince(const std::string& timestamp);
    void Credit(double seconds);
    int CountBatches(double seconds) const;

    // Authored
    Ref<OfflineEarningsConfig> _config;
    std::vector<std::shared_ptr<OfflineEarningsCondition>> _conditions; ///< all must hold
    bool GenerateOffline = false;                                       ///< from time alone
    bool _useInput = false;
    CargoSettings _input, _output;

    int _level = 0;
    float _craftPerSecond = 0;
    bool _isOnLoadApplyOfflineEarnings = false; ///< the time of the record has had its one chance
    std::string _awaySince;                     ///< of the record, then of each loss of focus; empty = he is here
};
