#include "engine/object/Asset.hpp"
#include "engine/platform/Log.hpp"

/// A form for one key. Keys are kept by the publisher, so it only checks what was entered and empties itself.
class LocalizationAdd final : public Asset {
public:
    DESCRIBED(LocalizationAdd);
    void AddKey() { Submit(); }
    void UpdateKey() { Submit(); }
    void RemoveKey() { Submit(); }

private:
    void Submit()
    {
        if (_key.empty()) return Log::Info("Key = empty", this);
        if (_en.empty()) return Log::Info("En = empty", this);
        _key = _en = "";
    }

    std::string _key, _en;
};

DESCRIBE(LocalizationAdd)
{
    FIELDS(_key, _en);
    OPERATIONS(AddKey, UpdateKey, RemoveKey);
}
