#include "buildings/OwnLevels.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "upgrades/UpgradeHelpers.hpp"

/// Stores the harvest, and brings in more while the player is away. It saves nothing: the module of its panel calls
/// `LevelUp` again at each start.
class FarmCabin final : public Component, public IUP_AdditionalInfo {
public:
    DESCRIBED(FarmCabin);

    void LevelUp()
    {
        ++_level;
        _cornOffline->SetLevel(_level);
        _tomatoOffline->SetLevel(_level);
        _cargoCorn->LevelUp();
        _cargoTomato->LevelUp();
    }

    std::vector<AdditionalInfo> InitAdditionalInfos() override
    {
        return {RoomOf(_cargoCorn, "corn cargo", _cornIcon), RoomOf(_cargoTomato, "tomato cargo", _tomatoIcon)};
    }

private:
    /// A stockpile that is switched off comes with the next level: it holds 0 now, and then as much as at its first
    /// level.
    static AdditionalInfo RoomOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon)
    {
        AdditionalInfo row = OwnLevels::MaxOf(cargo, std::move(key), icon);
        row.onGetCurrentValue = [cargo, now = row.onGetCurrentValue] { return cargo->Owner().IsActive() ? now() : 0; };
        row.onGetNextValue = [cargo, next = row.onGetNextValue] {
            return cargo->Owner().IsActive() ? next() : AtLevel(cargo->Config()->LevelsList(), 0);
        };
        return row;
    }

    Ref<ResourcesCargo> _cargoCorn, _cargoTomato;
    Ref<Sprite> _cornIcon, _tomatoIcon;
    Ref<OfflineEarningsModule> _cornOffline, _tomatoOffline;

    int _level = 0;
};
DESCRIBE(FarmCabin)
{
    FIELDS(_cargoCorn, _cargoTomato, _cornIcon, _tomatoIcon, _cornOffline, _tomatoOffline);
    OPERATIONS(LevelUp);
}
