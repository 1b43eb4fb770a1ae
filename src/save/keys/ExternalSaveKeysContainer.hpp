#pragma once
#include "save/keys/SaveKeysContainer.hpp"

/// Knows the keys of the records that all scenes share. Their components register the keys themselves.
class ExternalSaveKeysContainer final : public Object, public SaveKeysContainer {
public:
    ExternalSaveKeysContainer();
    bool HasSave(std::string_view key) const override;
    void Write(const ISaveable& saveable, std::string_view key, const std::string& record,
               std::string_view category) override;
};
