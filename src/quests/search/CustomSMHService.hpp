#pragma once
#include "engine/object/Component.hpp"

class Sprite;

/// The pictures of the roles that villagers have. Found through `DiNodeExternal`.
class CustomSMHService final : public Component {
public:
    DESCRIBED(CustomSMHService);
    /// The role of a villager that a hint is about.
    enum class SMHType : int { None, Farmer, Plumber };
    struct SMHInfo {
        SMHType type = SMHType::None;
        Ref<Sprite> icon;
        DESCRIBED(SMHInfo);
    };

    /// Empty for `None`, and with an error in the log for a role that is not listed.
    SMHInfo GetInfo(SMHType type) const;

private:
    std::vector<SMHInfo> _typeInfos;
};
ENUM_NAMES(CustomSMHService::SMHType, None, Farmer, Plumber)
