#include "runtime/render/Batch.h"

#include <cstddef>

#include "runtime/render/Shaders.h"

namespace {

// The limit of 16-bit indexes.
constexpr std::size_t MOST_QUADS = 65536 / 4;

enum Attribute { PLACE, TEXEL, WEIGHTS, OFFSETS, SHARPNESS };
constexpr const char* ATTRIBUTES[] = {"place", "texel", "weights", "offsets", "sharpness"};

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
    program.id = makeProgram(needs, ATTRIBUTES);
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

// Sets the GL state of the batch.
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
