/*
 * Finds the object stored for a panel type by scanning the links in order, so the first of several
 * duplicates wins.
 */
#include "upgrades/conditions/UPSMHLinkSearch.hpp"
#include <algorithm>

DESCRIBE(UPSMHLinkSearch::UPLink) { FIELDS(upType, keyReferenceObject); }
DESCRIBE(UPSMHLinkSearch) { FIELDS(_uPLinks); }

SceneObject* UPSMHLinkSearch::GetUPLink(UPEnumType UPType) const
{
    const auto link = std::ranges::find(_uPLinks, UPType, &UPLink::upType);
    return link == _uPLinks.end() ? nullptr : link->keyReferenceObject.Reference();
}
