/*
 * Keeps the list of packs whose purchase is under way, and writes it to the save data after each
 * change. `Init` has to load the list first, or the next change would save a list without the
 * earlier purchases.
 */
#include "shop/packs/craft/CraftPackService.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveService.hpp"

DESCRIBE(CraftPackService) { FIELDS(_sequenceConfig); }

static constexpr std::string_view craftPacksKey = "craft-packs-service";

void CraftPackService::Init() { SaveService::GetExternalSaveData(craftPacksKey, _saveData); }
void CraftPackService::Save() const { SaveService::SetExternalSaveData(craftPacksKey, _saveData); }

// `purchaseType` serves the error message only. What gets recorded depends on `config` and the
// sequence.
void CraftPackService::SavePackForPurchase(const std::string& purchaseType, const PackConfig* config)
{
    if (!config)
        return Log::Error("CraftPacks Service не удалось сохранить данные покупки для purchaseID [" + purchaseType +
                          "]. Config = null");
    _saveData.Add(*_sequenceConfig, *config);
    Save();
}

void CraftPackService::RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config)
{
    _saveData.Remove(*_sequenceConfig, purchaseId, config);
    Save();
}

PackConfig* CraftPackService::GetConfigByPurchaseId(const std::string& purchaseId) const
{
    return _saveData.Find(*_sequenceConfig, purchaseId);
}
