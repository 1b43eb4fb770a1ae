/*
 * Names the states of an actor as tags and tests one list of tags against another. The test works
 * on plain lists, such as the tags that describe an effect; an actor's own counted tags are asked
 * through `GameplayAttributes`.
 */
#pragma once
#include "engine/object/Describe.hpp"
#include <algorithm>

/// What an actor does or is at the moment.
enum class GameplayTag : int {
    // Stands for "no tag": an effect with this stacking tag doesn't replace others.
    None = 0,
    Default = 1,
    CharacterIsMoving = 15000,
    CharacterNonSearchable = 1428,
    CharacterInAction = 1759,
    Character_PickUpAction = 3429432,
    CharacterExtractionResourceActive = 9324324,
    CharacterHasSuperPickAxe = 9324325,
    Died = 1111,
    UseBuffForEvaluateVar = 1250,
    ArrowDefault = 1332,
    CharacterLockRotation = 1215,
    DiggingSand_IsDigging = 1738,
    DiggingSand_LockDigging = 1231293,
    Monowheel = 3457308,
    StopExtraction = 3457309,
    PriorityToolsActivate = 19999,
    PickaxeActive = 20000,
    HooverActive = 20001,
    FlamethrowerActive = 20002,
    WateringCanActive = 20003
};
ENUM_NAMES(GameplayTag, None, Default, CharacterIsMoving, CharacterNonSearchable, CharacterInAction,
           Character_PickUpAction, CharacterExtractionResourceActive, CharacterHasSuperPickAxe, Died,
           UseBuffForEvaluateVar, ArrowDefault, CharacterLockRotation, DiggingSand_IsDigging, DiggingSand_LockDigging,
           Monowheel, StopExtraction, PriorityToolsActivate, PickaxeActive, HooverActive, FlamethrowerActive,
           WateringCanActive)

using GameplayTags = std::vector<GameplayTag>;

struct GameplayTagExtension {
    static bool HasAllTags(const GameplayTags& list, const GameplayTags& required)
    {
        // Order and duplicates don't matter, and an empty `required` gives true. With the list
        // {Died, Monowheel}, {Monowheel} passes and {Monowheel, Default} fails.
        return std::all_of(required.begin(), required.end(),
                           [&](GameplayTag tag) { return std::find(list.begin(), list.end(), tag) != list.end(); });
    }
};
