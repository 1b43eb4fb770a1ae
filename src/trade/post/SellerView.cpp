/*
 * Registers the seller's tools and the three operations his animations call.
 */
#include "trade/post/SellerView.hpp"

DESCRIBE(SellerView)
{
    FIELDS(_defaultTool, _fishRod);
    OPERATIONS(OnResourceTake, OnAnimEnds, OnExtracionEvent);
}
