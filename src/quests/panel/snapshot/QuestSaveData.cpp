/*
 * Converts what the quest panel shows into a plain record and back. From reduces the sprite to its
 * name and each requirement to its saved text and class name. ToQuestInfo and CreateRequirements
 * go the other way, looking up the names in the icon collection and among the stored types.
 */
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "quests/panel/requirements/IRequirement.hpp"
#include "quests/panel/snapshot/QuestIconsCollection.hpp"

DESCRIBE(QuestSaveData) { FIELDS(ConditionInfoSerialized, QuestInfoSerialized, QuestScenePath); }
DESCRIBE(QuestSerializedInfo::RequirementData) { FIELDS(Json, Type); }
DESCRIBE(QuestSerializedInfo)
{
    FIELDS(text, localizedKeyQuest, localizedKeyResource, iconKey, fontSize, fontSizeMin, requirements,
           showProgressBar);
}

QuestSerializedInfo QuestSerializedInfo::From(const QuestInfo& info, const ShowData& data)
{
    std::vector<RequirementData> requirements;
    // The stored name is the key by which CreateRequirements finds the class again, and that class
    // must be the one that reads the text.
    for (const auto& requirement : data.requirements)
        requirements.push_back({requirement->Save(), requirement->GetType().storedName});
    return {.text = info.text,
            .localizedKeyQuest = info.localizationKeyQuest,
            .localizedKeyResource = info.localizationKeyResource,
            .iconKey = info.sprite ? info.sprite->name : "",
            .fontSize = info.fontSize,
            .fontSizeMin = info.fontSizeMin,
            .requirements = std::move(requirements),
            .showProgressBar = info.showProgressBar};
}

QuestInfo QuestSerializedInfo::ToQuestInfo() const
{
    // Without the collection, or without an icon of that name, the sprite is null and the other
    // fields are filled all the same.
    const Ref icons = RootDatabase::Get<QuestIconsCollection>();
    return {.text = text,
            .localizationKeyQuest = localizedKeyQuest,
            .localizationKeyResource = localizedKeyResource,
            .sprite = icons ? icons->FindIcon(iconKey) : nullptr,
            .spriteBackground = {},
            .fontSize = fontSize,
            .fontSizeMin = fontSizeMin,
            .showProgressBar = showProgressBar};
}

std::vector<std::shared_ptr<IRequirement>> QuestSerializedInfo::CreateRequirements() const
{
    std::vector<std::shared_ptr<IRequirement>> created;
    for (const RequirementData& saved : requirements) {
        const TypeInfo* type = TypeInfo::FindStored(saved.Type);
        // The cast below needs a type that can be created and is an IRequirement, so this check
        // must come first.
        if (!type || !type->create || !type->IsA(typeid(IRequirement))) {
            Log::Error("No requirement of a quest: " + saved.Type);
            continue;
        }
        // `emplace_back` returns the new shared pointer, so Load fills the object that is already
        // in the list.
        created.emplace_back(static_cast<IRequirement*>(type->create()), EndOwned)->Load(saved.Json);
    }
    return created;
}
