/*
 * Describes the stored `dictionary` of each concrete class. The class header only declares
 * sprites, materials, textures and particle systems, so their definitions are included here.
 */
#include "kernel/assets/AssetDictionary.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/particles/ParticleSystem.hpp"

DESCRIBE(SceneObjectDictionarySO) { FIELDS(dictionary); }
DESCRIBE(MaterialDictionarySO) { FIELDS(dictionary); }
DESCRIBE(ParticleSystemDictionarySO) { FIELDS(dictionary); }
DESCRIBE(SpriteDictionarySO) { FIELDS(dictionary); }
DESCRIBE(TextureDictionarySO) { FIELDS(dictionary); }
