#include "runtime/render/Batch.h"

#include <fmt/format.h>

#include <cstddef>
#include <cstdlib>
#include <string>

#include "runtime/platform/Log.h"

namespace {

// What 16 bits can number.
constexpr std::size_t MOST_QUADS = 65536 / 4;

enum Attribute { PLACE, TEXEL, WEIGHTS, OFFSETS, SHARPNESS };
constexpr const char* ATTRIBUTES[] = {"place", "texel", "weights", "offsets", "sharpness"};

// Colours have their alpha multiplied in.
constexpr const char* CORNER_SHADER = R"(
attribute vec2 place, texel, sharpness;
attribute vec4 weights, offsets;
uniform vec4 screen;
uniform vec2 page;
varying vec4 source, weight;
varying vec3 offset;

void main() {
    gl_Position = vec4(place * screen.xy + screen.zw, 0.0, 1.0);
    source = vec4(texel, sharpness / 256.0);
#if !SMOOTHING && !MIXTURE
    source.xy /= page;
#endif
    weight = weights / 4096.0;
#if !LIMITS && !MIXTURE
    weight.rgb *= weight.a;
#endif
    offset = offsets.rgb / 4096.0;
})";

// Offsets count by alpha, and a channel is limited to it.
constexpr const char* PIXEL_SHADER = R"(
precision highp float;
varying vec4 source, weight;
varying vec3 offset;
uniform sampler2D pixels;
uniform vec2 page;
uniform mat3 mixture;
uniform vec4 repeated;

void main() {
    vec2 texel = source.xy;
#if MIXTURE
    texel = repeated.xy + mod(texel - repeated.xy, repeated.zw);
#endif
#if SMOOTHING
    // The texture mixes neighbours over the width of a texel; here they mix only over a pixel of the screen.
    vec2 border = floor(texel + 0.5);
    texel = border + clamp((texel - border) * source.zw, -0.5, 0.5);
#endif
#if MIXTURE
    texel = clamp(texel, repeated.xy + 0.5, repeated.xy + repeated.zw - 0.5);
#endif
#if SMOOTHING || MIXTURE
    texel /= page;
#endif
    vec4 color = texture2D(pixels, texel);
#if MIXTURE
    color.rgb = mixture * color.rgb;
#endif
#if LIMITS || MIXTURE
    gl_FragColor = vec4(clamp(color.rgb * weight.rgb + offset * color.a, 0.0, color.a), color.a) * weight.a;
#else
    gl_FragColor = color * weight;
#endif
})";

// What the shaders are told of a batch's needs.
std::string definitions(int needs) {
    return fmt::format("#define SMOOTHING {}\n#define LIMITS {}\n#define MIXTURE {}\n", needs & Batch::SMOOTHING,
                       needs & Batch::LIMITS, needs & Batch::MIXTURE);
}

[[noreturn]] void fail(const std::string& fault) {
    warn("OpenGL ES 2 does not work here: " + fault);
    std::exit(1);
}

void attachShader(GLuint program, GLenum kind, const std::string& source) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char log[512] = "no context";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        fail(log);
    }
    glAttachShader(program, shader);
    glDeleteShader(shader);
}

void setAttribute(Attribute attribute, int count, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, count, type, GL_FALSE, sizeof(Batch::Corner), reinterpret_cast<void*>(offset));
}

}  // namespace

Batch::Batch() {
    renew();
}

Batch::~Batch() {
    for (const Program& program : _programs)
        glDeleteProgram(program.id);
    glDeleteBuffers(1, &_corners);
    glDeleteBuffers(1, &_indices);
}

Batch::Program Batch::compile(int needs) {
    Program program;
    program.id = glCreateProgram();
    attachShader(program.id, GL_VERTEX_SHADER, definitions(needs) + CORNER_SHADER);
    attachShader(program.id, GL_FRAGMENT_SHADER, definitions(needs) + PIXEL_SHADER);
    for (GLuint i = 0; i < std::size(ATTRIBUTES); ++i)
        glBindAttribLocation(program.id, i, ATTRIBUTES[i]);
    glLinkProgram(program.id);
    GLint linked = 0;
    glGetProgramiv(program.id, GL_LINK_STATUS, &linked);
    if (!linked)
        fail("the shaders do not fit together");
    program.screen = glGetUniformLocation(program.id, "screen");
    program.page = glGetUniformLocation(program.id, "page");
    program.mixture = glGetUniformLocation(program.id, "mixture");
    program.repeated = glGetUniformLocation(program.id, "repeated");
    return program;
}

void Batch::renew() {
    _programs = {};
    std::vector<GLushort> indices;
    for (std::size_t quad = 0; quad < MOST_QUADS; ++quad)
        for (int corner : {0, 1, 2, 2, 3, 0})
            indices.push_back(GLushort(quad * 4 + corner));
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(GLushort)), indices.data(),
                 GL_STATIC_DRAW);
    glGenBuffers(1, &_corners);
    glBindBuffer(GL_ARRAY_BUFFER, _corners);
    setAttribute(PLACE, 2, GL_FLOAT, offsetof(Corner, x));
    setAttribute(TEXEL, 2, GL_FLOAT, offsetof(Corner, u));
    setAttribute(WEIGHTS, 4, GL_SHORT, offsetof(Corner, weights));
    setAttribute(OFFSETS, 4, GL_SHORT, offsetof(Corner, offsets));
    setAttribute(SHARPNESS, 2, GL_SHORT, offsetof(Corner, sharpness));
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_SCISSOR_TEST);
}

void Batch::setTarget(const Target& target) {
    flush();
    _texture = nullptr;
    _target = target;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glViewport(0, 0, target.width, target.height);
    setClip({0, 0, double(target.width), double(target.height)});
}

void Batch::clear(std::optional<Color> color) {
    Color fill = color.value_or(0);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(float(redOf(fill)) / 255, float(greenOf(fill)) / 255, float(blueOf(fill)) / 255, color ? 1 : 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
}

void Batch::setClip(const Rectangle& clip) {
    if (clip == _clip)
        return;
    flush();
    _clip = clip;
}

Batch::Quad& Batch::add(Texture& texture, int needs, const std::optional<Special>& special) {
    if (&texture != _texture || special != _special || _quads.size() == MOST_QUADS) {
        flush();
        _texture = &texture;
        _special = special;
    }
    _needs |= needs;
    return _quads.emplace_back();
}

// Tells the graphics card what holds for the whole batch.
void Batch::apply() {
    Program& program = _programs[_needs];
    if (program.id == 0)
        program = compile(_needs);
    glUseProgram(program.id);
    _texture->bind(_needs & SMOOTHING);
    float down = _target.screen ? -2 : 2;
    glUniform4f(program.screen, 2.f / float(_target.width), down / float(_target.height), -1, -down / 2);
    glUniform2f(program.page, float(_texture->width), float(_texture->height));
    if (_special) {
        glUniformMatrix3fv(program.mixture, 1, GL_FALSE, _special->mixture.data());
        glUniform4fv(program.repeated, 1, _special->repeated.data());
    }
    int bottom = _target.screen ? _target.height - int(_clip.bottom()) : int(_clip.y);
    glScissor(int(_clip.x), bottom, int(_clip.width), int(_clip.height));
}

void Batch::flush() {
    if (_quads.empty())
        return;
    apply();
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_quads.size() * sizeof(Quad)), _quads.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, GLsizei(_quads.size() * 6), GL_UNSIGNED_SHORT, nullptr);
    ++counts.draws;
    counts.quads += int(_quads.size());
    _quads.clear();
    _needs = 0;
}
