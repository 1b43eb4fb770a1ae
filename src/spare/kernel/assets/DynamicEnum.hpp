#pragma once
#include "engine/object/Asset.hpp"

/// A list of texts to choose from.
class DynamicEnum final : public Asset {
public:
    DESCRIBED(DynamicEnum);
    const std::vector<std::string>& GetValues() const { return _values; }

private:
    std::vector<std::string> _values;
};

/// One text that was chosen from a `DynamicEnum`.
class DynamicEnumReference {
public:
    DESCRIBED(DynamicEnumReference);
    const std::string& GetValue() const { return _value; }
    /// All texts of the `DynamicEnum`. Without a `DynamicEnum`, the list contains only the text "null".
    std::vector<std::string> GetValuesFromAsset() const;

private:
    std::string _value;
    Ref<DynamicEnum> _enums;
};
