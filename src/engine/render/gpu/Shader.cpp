/*
 * Turns a shader file into a program for the graphics card and hands values to it. The constructor
 * only notes the file and its switches; `Use` compiles when there is no program yet or the quality
 * of the shadows has changed. `Compile` reads the file with its includes, builds both stages from
 * the same text, links them and connects the fixed inputs. A missing file, a failed stage or a
 * failed link ends in an exception that names the file.
 */
#include "engine/render/gpu/Shader.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include <epoxy/gl.h>
#include <fstream>

// Replaces each include by the text of the other file, and so on into the depth, so files must not
// include each other in a circle. Names count from the shaders folder, even inside an included
// file.
static std::string ReadShader(const std::string& file)
{
    std::ifstream stream(Folders::Content() / "shaders" / file);
    if (!stream) throw std::runtime_error("No shader " + file);
    std::string text, line;
    while (std::getline(stream, line)) {
        constexpr std::string_view include = "#include \"";
        const bool includes = line.starts_with(include);
        // In `#include "light.glsl"` the name starts at 10 and the last quote stands at 20, which
        // leaves 10 characters.
        text += includes ? ReadShader(line.substr(include.size(), line.rfind('"') - include.size())) : line + "\n";
    }
    return text;
}

Shader::Shader(std::string file, std::vector<std::string> switches)
    : _file(std::move(file)), _switches(std::move(switches))
{
    AllLive<Shader>().emplace_back(this);
}

Shader::~Shader()
{
    std::erase(AllLive<Shader>(), this);
    if (_program) glDeleteProgram(_program);
}

bool Shader::IsCompiled() const { return _program && _shadows == PictureQuality::Get().shadows; }

void Shader::Use()
{
    if (!IsCompiled()) Compile();
    glUseProgram(_program);
}

void Shader::Compile()
{
    if (_program) glDeleteProgram(_program);
    // Places belong to one linked program; the next one may number them differently.
    _places.clear();
    // Must come before the stages are compiled, since `CompileStage` writes this value into their
    // text.
    _shadows = PictureQuality::Get().shadows;
    const std::string source = ReadShader(_file);
    const unsigned stages[] = {CompileStage(GL_VERTEX_SHADER, source), CompileStage(GL_FRAGMENT_SHADER, source)};
    _program = glCreateProgram();
    for (const unsigned stage : stages) glAttachShader(_program, stage);
    glLinkProgram(_program);
    // The card keeps attached stages until the program itself is deleted, so this only gives up
    // our hold on them.
    for (const unsigned stage : stages) glDeleteShader(stage);

    GLint isLinked = 0;
    glGetProgramiv(_program, GL_LINK_STATUS, &isLinked);
    if (isLinked) return BindInputs();
    char message[1024];
    glGetProgramInfoLog(_program, sizeof message, nullptr, message);
    throw std::runtime_error("Shader " + _file + ": " + message);
}

void Shader::BindInputs()
{
    const unsigned frame = glGetUniformBlockIndex(_program, "Frame");
    if (frame != GL_INVALID_INDEX) glUniformBlockBinding(_program, frame, 0);
    // Values are set on the program in use. It remembers them, so the units of the samplers need
    // to be set only once after linking.
    glUseProgram(_program);
    for (int unit = 0; unit < int(std::size(TextureUnits::names)); ++unit) Set(TextureUnits::names[unit], unit);
}

unsigned Shader::CompileStage(unsigned stage, const std::string& source) const
{
    // The version has to come first in the text. OpenGL ES has no default precision for floats in
    // the fragment stage, nor for shadow samplers in either stage.
    std::string text = epoxy_is_desktop_gl() ? "#version 330 core\n"
                                             : "#version 300 es\n"
                                               "precision highp float;\n"
                                               "precision highp sampler2DShadow;\n";
    text +=
        stage == GL_VERTEX_SHADER ? "#define VERTEX\n#define VARYING out\n" : "#define FRAGMENT\n#define VARYING in\n";
    text += "#define SHADOWS " + std::to_string(int(_shadows)) + "\n";
    for (const std::string& name : _switches) text += "#define " + name + "\n";
    // Lets the compiler's messages count lines from the start of the source instead of from the
    // lines added above.
    text += "#line 1\n" + source;

    const unsigned shader = glCreateShader(stage);
    const char* const start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled) return shader;
    char message[1024];
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    throw std::runtime_error("Shader " + _file + ": " + message);
}

int Shader::Find(const char* name)
{
    const auto known = _places.find(name);
    // A name that the program lacks is remembered as -1, which OpenGL silently ignores when a
    // value is set. So each name is asked for only once per program.
    return known != _places.end() ? known->second : _places[name] = glGetUniformLocation(_program, name);
}

void Shader::Set(const char* name, int value) { glUniform1i(Find(name), value); }
void Shader::Set(const char* name, float value) { glUniform1f(Find(name), value); }
void Shader::Set(const char* name, Vector2 value) { glUniform2f(Find(name), value.x, value.y); }
void Shader::Set(const char* name, const Color& v) { glUniform4f(Find(name), v.r, v.g, v.b, v.a); }
void Shader::Set(const char* name, const Matrix4& value)
{
    // GL_FALSE: the values already lie column after column, as OpenGL expects them.
    glUniformMatrix4fv(Find(name), 1, GL_FALSE, value.values.data());
}
