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

    /// Returns no picture for `None` or a role that is not listed. The latter is logged as an error.
    SMHInfo GetInfo(SMHType type) const;

private:
    std::vector<SMHInfo> _typeInfos;
};
ENUM_NAMES(CustomSMHService::SMHType, None, Farmer, Plumber)
