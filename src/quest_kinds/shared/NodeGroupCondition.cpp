/*
 * Describes the fields that choose a group and its pass rule.
 */
#include "quest_kinds/shared/NodeGroupCondition.hpp"

DESCRIBE(NodeGroupCondition) { FIELDS(_useParent, _resourcesParent, _useKey, _keyParent, _isAny); }
