/*
 * Keeps a link's place in the world up to date and tells the surfaces which region has changed
 * whenever it appears, moves or goes.
 */
#include "engine/navigation/NavigationLink.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/object/Live.hpp"

DESCRIBE(NavigationLink) { FIELDS(_start, _end, _isTwoWay, _area); }

void NavigationLink::OnEnabled()
{
    AllLive<NavigationLink>().push_back(this);
    Place();
}

void NavigationLink::OnDisabled()
{
    std::erase(AllLive<NavigationLink>(), this);
    NavigationSurface::MarkChangedInAll(GetBounds());
}

void NavigationLink::SetEnds(Vector3 start, Vector3 end)
{
    _start = start;
    _end = end;
    Place();
}

void NavigationLink::Place()
{
    // Ends that are set earlier are only stored; `OnEnabled` places them.
    if (!IsLive()) return;
    // `GetBounds` reads `_placed`, so the old region must be marked before the new place
    // overwrites it. Equal ends mean that nothing was placed yet.
    if (_placed.start != _placed.end) NavigationSurface::MarkChangedInAll(GetBounds());
    _placed = {Owner().ToWorld(_start), Owner().ToWorld(_end), _isTwoWay, _area};
    NavigationSurface::MarkChangedInAll(GetBounds());
}

Bounds NavigationLink::GetBounds() const
{
    return Bounds::FromCorners(Min(_placed.start, _placed.end), Max(_placed.start, _placed.end));
}
