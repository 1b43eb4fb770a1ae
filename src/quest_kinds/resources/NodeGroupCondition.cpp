/*
 * Lists the group fields here, so derived conditions leave them out.
 */
#include "quest_kinds/resources/NodeGroupCondition.hpp"

DESCRIBE(NodeGroupCondition) { FIELDS(_useParent, _resourcesParent, _useKey, _keyParent, _isAny); }
