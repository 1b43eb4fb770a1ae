/*
 * Draws each icon from its model once and keeps the result in one shared texture, where later
 * frames only look up its rectangle. For a new icon, `Find` picks a place, `DrawModel` draws the
 * model and its shadow into a studio of double size, and `Reduce` shrinks that into the place.
 * `GetTexture` belongs after a frame's calls of `Find`, which make the texture and use the studios
 * that `GetTexture` drops. A new icon leaves its own values in `meshes`, so `SetFrame` has to
 * follow before a scene is drawn.
 */
#include "engine/render/painters/IconPainter.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/render/Light.hpp"
#include "engine/render/PictureQuality.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/time/Time.hpp"
#include <epoxy/gl.h>

const Texture& IconPainter::GetTexture()
{
    _usual.studio.reset();
    _large.studio.reset();
    _texture.Bind(TextureUnits::Change);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_LOD, PictureQuality::Get().firstMipmap);
    return _texture;
}

Rect IconPainter::Find(const Icon& icon, MeshPainter& meshes, MeshShader& shader, ShadowPainter& shadows)
{
    if (!_texture.GetHandle())
        _texture = Texture(textureSize, textureSize, Texture::Format::Color, nullptr, Texture::Edge::Clamp, mipmaps);
    Shelf& shelf = icon.isLarge ? _large : _usual;
    if (!shelf.places.contains(&icon)) {
        const int place = shelf.FindFreePlace();
        if (!shelf.studio) shelf.studio = std::make_unique<Studio>(shelf.iconSize);
        DrawModel(icon, shelf.studio->framebuffer, meshes, shader, shadows);
        Reduce(shelf.studio->texture, shelf.GetPixels(place), icon);
        shelf.places[&icon].number = place;
    }
    Place& place = shelf.places[&icon];
    place.lastAsked = Time::Frame();
    const Rect pixels = shelf.GetPixels(place.number);
    return {pixels.position / textureSize, pixels.size / textureSize};
}

int IconPainter::Shelf::FindFreePlace()
{
    const int capacity = (textureSize / iconSize) * ((top - bottom) / iconSize);
    // An entry leaves only when its number goes straight to a new icon, so below capacity the size
    // is the first free number. The usual shelf holds 11 * 8 = 88 icons, the large one 3 * 1.
    if (int(places.size()) < capacity) return int(places.size());
    const auto oldest = std::ranges::min_element(places, {}, [](const auto& entry) { return entry.second.lastAsked; });
    return places.extract(oldest).mapped().number;
}

Rect IconPainter::Shelf::GetPixels(int place) const
{
    const int inLine = textureSize / iconSize;
    // Place 13 of the usual shelf: x = 13 % 11 * 184 = 368, y = 552 + 13 / 11 * 184 = 736.
    return {{float(place % inLine * iconSize), float(bottom + place / inLine * iconSize)},
            {float(iconSize), float(iconSize)}};
}

static void LightIcon(FrameValues& frame)
{
    Light light;
    light.toSun = {0.55f, 0.75f, 0.62f}; // from the upper left, before a model that looks at the viewer
    light.sky = {0.85f, 0.92f, 1.1f};
    light.bounce = {0.75f, 0.6f, 0.5f};
    light.exposure = 0.56f;
    light.saturation = 1.12f;
    frame.SetLight(light);
}

/// The part of the plane before the camera that the model covers.
static Bounds FindSilhouette(const Mesh& mesh, const Matrix4& view)
{
    // Starts at a real vertex, since bounds begun at the origin would always include it. The mesh
    // must not be empty.
    Bounds seen{view.TransformPoint(mesh.vertices.front().position), {}};
    for (const Vertex& vertex : mesh.vertices) seen.Encapsulate(view.TransformPoint(vertex.position));
    return seen;
}

void IconPainter::DrawModel(const Icon& icon, const Framebuffer& target, MeshPainter& meshes, MeshShader& shader,
                            ShadowPainter& shadows)
{
    constexpr float filled = 0.92f, headHeight = 1.46f, halfPortrait = 0.46f; // share; metres
    const Quaternion rotation = Quaternion::Euler({icon.fromAbove, 180 - icon.fromRight, 0});
    const Matrix4 view = Matrix4::Pose({}, rotation.Inverse());
    const Bounds seen = FindSilhouette(icon.model->GetMesh(), view);
    const Vector3 middle = icon.isPortrait ? view.TransformPoint({0, headHeight, 0}) : seen.center;
    // Extents of at most 0.46 give a half of 0.5, so the model fills 92% of the square.
    const float half = icon.isPortrait ? halfPortrait : std::max(seen.extents.x, seen.extents.y) / filled;
    const Matrix4 worldToClip = Matrix4::Orthographic(middle.x - half, middle.x + half, middle.y - half,
                                                      middle.y + half, seen.Min().z, seen.Max().z) *
                                view;

    FrameValues frame;
    LightIcon(frame);
    frame.worldToClip = worldToClip;
    frame.eye = rotation * (middle - Vector3{0, 0, 30});
    frame.hazeStart = 1000;
    // Must come before the loop: it also writes the shadow values into `frame`, which the picture
    // pass reads.
    const Matrix4 worldToSun = ShadowPainter::Aim(frame, rotation * middle, seen.extents.Length());
    // The shadow map has to be complete before the picture is drawn with it.
    for (const bool isPicture : {false, true}) {
        DrawQueue queue({isPicture ? DrawQueue::Purpose::Picture : DrawQueue::Purpose::Shadow,
                         isPicture ? worldToClip : worldToSun, frame.eye, rotation, INFINITY});
        const std::vector<Matrix4> joints(icon.model->GetJoints().size()); // at rest
        if (joints.empty())
            queue.Add(*icon.model, Matrix4{}, {});
        else
            queue.Add(*icon.model, joints, {});
        if (!isPicture) {
            shadows.Draw(queue, frame, meshes);
            continue;
        }
        target.Bind();
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        // Needed after the shadow pass, which has put the sun's matrix into the shared frame
        // values.
        meshes.SetFrame(frame);
        meshes.Draw(queue, shader);
        target.Resolve();
    }
}

void IconPainter::Reduce(const Texture& large, const Rect& pixels, const Icon& icon)
{
    constexpr float usualOutline = 0.02f, largeOutline = 0.008f; // shares of the icon
    const Framebuffer target(_texture);
    target.Bind();
    const int x = int(pixels.position.x), y = int(pixels.position.y), iconSize = int(pixels.size.x);
    // Limits the drawing to this icon's place, so that its neighbours stay as they are.
    glViewport(x, y, iconSize, iconSize);
    glDisable(GL_DEPTH_TEST);
    large.Bind(TextureUnits::Source);
    _shader.Use();
    _shader.Set("isPortrait", int(icon.isPortrait));
    _shader.Set("width", icon.isLarge ? largeOutline : usualOutline);
    _picture.Draw();
    glEnable(GL_DEPTH_TEST);
    // Places start at multiples of 8 pixels and their sizes are such multiples, too, so three
    // halvings never mix neighbours: 184 becomes 92, 46, 23.
    _texture.UpdateMipmaps(x, y, iconSize);
}
