#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "save/ISaveable.hpp"
#include <limits>

class CommonItem;
class OfflineEarningsCondition;
class OfflineEarningsConfig;
class ResourcesCargo;

/// Lets a place work while the game is closed or in the background. When the player comes back, it takes the input from
/// one stockpile and puts the goods into another, as many as the time, the input and the room allow.
class OfflineEarningsModule final : public Component, public ISaveable {
public:
    DESCRIBED(OfflineEarningsModule);
    static constexpr int order = std::numeric_limits<int>::max();
    struct CargoSettings {
        Ref<CommonItem> resource;
        Ref<ResourcesCargo> cargo;
        DESCRIBED(CargoSettings);

        int count = 0; ///< how many units one batch takes or gives at the present level
    };
    struct SaveData {
        std::string timestamp; ///< the next start makes the goods for the time since this moment
        int level = 0;
        bool IsSound() const;
        DESCRIBED(SaveData);
    };

    /// Ignores a level below the present one. A level beyond the last row counts as the last row.
    void SetLevel(int level);
    void ResetLevel();
    float CraftPerSecond() const { return _craftPerSecond; }
    /// For developers: makes the goods as if the player had been away for so many seconds.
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
    std::vector<std::shared_ptr<OfflineEarningsCondition>> _conditions; ///< goods are made only if all of these are met
    /// True: makes the goods out of nothing. For a place that needs input, set `_useInput` instead.
    bool GenerateOffline = false;
    bool _useInput = false;
    CargoSettings _input, _output;

    int _level = 0;
    float _craftPerSecond = 0;
    /// True: the goods for the time while the game was closed have been made.
    bool _isOnLoadApplyOfflineEarnings = false;
    std::string _awaySince; ///< the time at which the player left; empty once the goods since then are made
    Tween _return;          ///< until they are
};
