#pragma once
#include "engine/object/Asset.hpp"
#include "save/document/GlobalSaveRecord.hpp"

/// Holds a save document: the one of the running game, or a preset with which developers start at some point of the
/// game.
class GlobalSaveConfig final : public Asset {
public:
    DESCRIBED(GlobalSaveConfig);
    GlobalSave Save;

    /// A copy with the same name and document. `Assets::Copy` would leave the document out.
    std::shared_ptr<GlobalSaveConfig> Copy() const;

private:
    void OnBeforeWrite() { _record = GlobalSaveRecord(Save); }
    void OnAfterRead() { Save = std::exchange(_record, {}).ToDocument(); }

    GlobalSaveRecord _record; ///< the form in which `Save` is written and read
};
