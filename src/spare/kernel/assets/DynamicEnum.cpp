/*
 * Supplies the texts of the referenced asset, or a one-entry list when no asset is set.
 */
#include "spare/kernel/assets/DynamicEnum.hpp"

DESCRIBE(DynamicEnum) { FIELDS(_values); }
DESCRIBE(DynamicEnumReference) { FIELDS(_value, _enums); }

std::vector<std::string> DynamicEnumReference::GetValuesFromAsset() const
{
    return _enums ? _enums->GetValues() : std::vector<std::string>{"null"};
}
