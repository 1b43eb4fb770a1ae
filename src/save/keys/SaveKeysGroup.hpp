#pragma once
#include "engine/object/Component.hpp"

/// Gives all templates below it one dynamic key.
class SaveKeysGroup final : public Component {
public:
    DESCRIBED(SaveKeysGroup);
    static constexpr int order = -110;

    void Init();

protected:
    void OnWake() override;

private:
    std::string _groupKey;
    bool _manualInit = false; ///< someone calls `Init`
};
