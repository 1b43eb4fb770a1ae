/*
 * Lists the search settings shared by the conditions derived from `OverlapTask`.
 */
#include "villagers/tasks/places/OverlapTask.hpp"

DESCRIBE(OverlapTask) { FIELDS(FirstResult, Radius, Capacity, Mask, Tag); }
