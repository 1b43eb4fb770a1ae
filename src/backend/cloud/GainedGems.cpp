/*
 * Keeps the count of gained gems as a record in the save's external data and turns it into the
 * object for upload.
 */
#include "backend/cloud/GainedGems.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/CloudNotes.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/backend/Digest.hpp"

DESCRIBE(GainedGems) { FIELDS(id, count, countBefore); }

static constexpr std::string_view gainedGemsKeyStart = "gems_gained_";

GainedGems GainedGems::Load()
{
    GainedGems gems;
    if (SaveService::GetExternalSaveData(CloudNotes::Gems, gems)) return gems;
    // A new count starts from the gems in hand: with 50, both numbers are 50. It is saved at once,
    // or the next call would make another id.
    const int count = SaveServicePrefs::GetCount("Ruby_value");
    gems = {Digest::MakeSecret(), count, count};
    gems.Save();
    return gems;
}

void GainedGems::Save() const { CloudNotes::Set(CloudNotes::Gems, WriteRecord(*this)); }

StorageObject GainedGems::ToObject() const
{
    return {std::string(CloudNames::PersistentData), std::string(gainedGemsKeyStart) + id,
            CloudNames::SimpleFormatValue(std::to_string(count), true)};
}

bool GainedGems::IsKey(std::string_view objectKey) { return objectKey.starts_with(gainedGemsKeyStart); }
