/*
 * Finds the entry for a villager's role in a list; the first match wins.
 */
#include "quests/search/CustomSMHService.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(CustomSMHService::SMHInfo) { FIELDS(type, icon); }
DESCRIBE(CustomSMHService) { FIELDS(_typeInfos); }

CustomSMHService::SMHInfo CustomSMHService::GetInfo(SMHType type) const
{
    // Having no role is a normal request, so it returns before the error below.
    if (type == SMHType::None) return {};
    for (const SMHInfo& info : _typeInfos)
        if (info.type == type) return info;
    Log::Error("Не выставлен тип! " + TextOfKey(type), this);
    return {};
}
