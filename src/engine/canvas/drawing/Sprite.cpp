/*
 * Lists the described fields of sprites and their layers; the includes complete the types that the
 * header only declares.
 */
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/canvas/drawing/Symbol.hpp"
#include "engine/render/RenderTexture.hpp"

DESCRIBE(SpriteLayer)
{
    FIELDS(left, right, top, bottom, height, colors, radius, rim, blur, rays, symbol, icon, picture);
}
DESCRIBE(Sprite) { FIELDS(_size, _layers); }
