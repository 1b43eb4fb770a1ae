/*
 * Lets the three entries that hold a reference answer a `Request`: each says whether it serves the
 * kind asked for, and hands its object over through `result`.
 */
#include "items/elements/OptionalData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(OptionalData) { FIELDS(_name); }
DESCRIBE(Description) { FIELDS(_text); }
DESCRIBE(CountValue) { FIELDS(_count); }
DESCRIBE(SpriteRef) { FIELDS(_sprite); }
DESCRIBE(TemplateRef) { FIELDS(_sceneObject); }
DESCRIBE(ConfigAssetRef) { FIELDS(_scriptable); }

bool SpriteRef::CastType(const Request& request, Object*& result) const
{
    // Filled even when the kind is refused; the caller reads it only after true.
    result = _sprite.Get();
    return request.kind == Request::Picture;
}

bool TemplateRef::CastType(const Request& request, Object*& result) const
{
    // An empty reference or a missing part gives false here, so the search goes on to the next
    // entry.
    result = request.kind == Request::Part && _sceneObject ? request.findPart(*_sceneObject) : nullptr;
    return result;
}

bool ConfigAssetRef::CastType(const Request& request, Object*& result) const
{
    result = _scriptable.Get();
    return request.kind == Request::Configuration;
}
