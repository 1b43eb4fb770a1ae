#pragma once
#include "engine/render/ground/LooseSand.hpp"
#include "engine/render/painters/MeshPainter.hpp"

/// Draws patches of loose sand. Needs a current graphics context.
class SandPainter {
public:
    /// Draws into the picture or the shadow map, as the queue says.
    void Draw(const DrawQueue& queue, MeshPainter& meshes);

private:
    struct Patch {
        explicit Patch(const LooseSand& sand);
        Ref<const LooseSand> sand;
        MeshBuffer mesh;
        Texture heights;
        int version = -1;
    };
    Patch& Find(const LooseSand& sand);

    std::vector<std::unique_ptr<Patch>> _patches;
    Shader _shader{"loosesand.glsl"}, _shadowShader{"loosesand.glsl", {"ONLY_DEPTH"}};
};
