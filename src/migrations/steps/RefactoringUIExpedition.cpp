/*
 * Carries three properties from the record of the former map screen over to two service records:
 * the preset goes to the tutorial service, the open locations and the location to enter go to the
 * map service. Each target record first gets a default to build on, then the properties are copied
 * into it one by one. One copy that succeeds is enough to report a change.
 */
#include "migrations/steps/RefactoringUIExpedition.hpp"
#include "save/migration/StoredRecord.hpp"

namespace {

constexpr std::string_view UIExpedition_SaveKey = "expedition_map_tutorial_save";
constexpr std::string_view ExpeditionTutorialService_SaveKey = "expedition_tutorial_service";
constexpr std::string_view ExpeditionMapService_SaveKey = "expedition_map_service";
constexpr std::string_view Preset_PropertyKey = "preset";
constexpr std::string_view UIExpeditionOpenLocations_PropertyKey = "openLocations";
constexpr std::string_view UIExpeditionEnterLocations_PropertyKey = "enterLocation";
constexpr std::string_view ExpeditionMapServiceOpenLocations_PropertyKey = "locationsType";
constexpr std::string_view ExpeditionMapServiceEnterLocations_PropertyKey = "locationType";

// The records as they were when this step was written, whatever becomes of their classes.
constexpr std::string_view ExpeditionTutorialServiceBaseSave = R"({
    "preset": { "enable": false, "location": 0, "instantOpenLocations": [], "showFingerOnButton": false,
                "lockInput": false, "cameraToLocation": false, "replayTutorial": false, "enableFadePanel": false,
                "fadePanelShowDelay": 0.0 },
    "locationType": 0, "locationsType": [] })";
constexpr std::string_view ExpeditionMapServiceBaseSave = R"({
    "isNeedShowNewFeatureWindow": false,
    "model": { "TitleString": { "text": "", "localizationKey": "", "addStartText": "" },
               "TitleNameString": { "text": "", "localizationKey": "", "addStartText": "" },
               "FeatureSprite": { "instanceID": 0 }, "FeatureBackgroundSprite": { "instanceID": 0 },
               "DescriptionString": { "text": "", "localizationKey": "", "addStartText": "" },
               "DescriptionString2": { "text": "", "localizationKey": "", "addStartText": "" },
               "delayList": [], "includePartsList": [], "iconSlots": [] },
    "startLocation": 0, "openLocations": [] })";

}

MigrationAction::MigrationStatus RefactoringUIExpedition::Run(Json& document, Result&)
{
    StoredRecord screen = StoredRecord::External(document, UIExpedition_SaveKey);
    // Has to come before the copying, which dereferences the content of this record.
    if (!screen) return MigrationStatus::SKIP;

    bool isWritten = false;
    // Shared by all the copies below; it catches `screen` and `isWritten` by reference, so each
    // success is seen at the end.
    const auto copy = [&](std::string_view fromKey, StoredRecord& to, std::string_view toKey) {
        // Returns before `Store`, so a property that could not be copied does not cause the target
        // to be written.
        if (!TryReplaceProperty(*screen.Content(), *to.Content(), fromKey, toKey)) return;
        to.Store();
        isWritten = true;
    };

    StoredRecord tutorial = StoredRecord::External(document, ExpeditionTutorialService_SaveKey);
    // Must stand before `copy`, which dereferences the target's content and so needs one even if
    // the save has no such record.
    tutorial.UseDefault(ExpeditionTutorialServiceBaseSave);
    copy(Preset_PropertyKey, tutorial, Preset_PropertyKey);

    StoredRecord map = StoredRecord::External(document, ExpeditionMapService_SaveKey);
    map.UseDefault(ExpeditionMapServiceBaseSave);
    copy(UIExpeditionOpenLocations_PropertyKey, map, ExpeditionMapServiceOpenLocations_PropertyKey);
    copy(UIExpeditionEnterLocations_PropertyKey, map, ExpeditionMapServiceEnterLocations_PropertyKey);
    // These are the members that the map service reads.
    copy(UIExpeditionOpenLocations_PropertyKey, map, "openLocations");
    // The location to enter changes its name here from `enterLocation` to `startLocation`, as in
    // the default record above, while the list of open locations keeps its own.
    copy(UIExpeditionEnterLocations_PropertyKey, map, "startLocation");
    return AppliedIf(isWritten);
}
