#pragma once
#include "resources/stock/AmountData.hpp"
#include "resources/stock/CargoGrid.hpp"

/// The record of a stockpile.
struct ResourcesCargoSaveData {
    DESCRIBED(ResourcesCargoSaveData);
    /// One object of the stockpile.
    struct ResourceSlot {
        std::string resource; ///< name of the item
        CargoCell pos;
        AmountData amountData;
        DESCRIBED(ResourceSlot);
    };
    std::vector<ResourceSlot> slots;
    bool resourcesGenerated = false; ///< true once `fullAtStart` has filled the stockpile
};
