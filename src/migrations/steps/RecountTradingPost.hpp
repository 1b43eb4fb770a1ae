#pragma once
#include "save/migration/MigrationAction.hpp"

/// Lets the quest of the trading post count anew what is there, if it was saved when it still had five conditions.
class RecountTradingPost final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
