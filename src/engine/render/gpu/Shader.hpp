#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Matrix4.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/object/Object.hpp"
#include "engine/render/PictureQuality.hpp"
#include <map>
#include <string>
#include <vector>

/// A program for the graphics card, compiled when it is first used: at the latest some frames after the start, since
/// the `Renderer` sees to that. Needs a current graphics context.
///
/// Both stages stand in one file of "content/shaders/", each behind `#ifdef VERTEX` or `#ifdef FRAGMENT`. Values that
/// the vertex stage hands to the fragment stage are declared once, as `VARYING`. `#include "light.glsl"` takes in
/// another file. `SHADOWS` is the quality of the shadows; when it changes, the program is compiled anew.
class Shader final : public Object {
public:
    /// `switches` are defined in both stages.
    explicit Shader(std::string file, std::vector<std::string> switches = {});
    ~Shader() override;
    std::string DebugName() const override { return _file; }

    bool IsCompiled() const;
    void Use();
    // To be called after `Use`. Names that the shader does not need are ignored.
    void Set(const char* name, int value);
    void Set(const char* name, float value);
    void Set(const char* name, Vector2 value);
    void Set(const char* name, const Color& value);
    void Set(const char* name, const Matrix4& value);

private:
    void Compile();
    void BindInputs();
    unsigned CompileStage(unsigned stage, const std::string& source) const;
    int Find(const char* name);

    const std::string _file;
    const std::vector<std::string> _switches;
    unsigned _program = 0;
    ShadowQuality _shadows{};                        ///< the quality for which the program was compiled
    std::map<std::string, int, std::less<>> _places; ///< where the program keeps each value, by the value's name
};
