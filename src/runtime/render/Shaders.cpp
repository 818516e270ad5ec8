/*
 * Builds the GL program for one combination of batch needs. The needs become preprocessor
 * definitions in front of one vertex and one pixel shader, so that a program contains just the
 * steps its batch needs. makeProgram() first tries a binary stored under a hash of the full
 * source; if there is none or the driver refuses it, the shaders are compiled, linked and stored
 * for the next start. Compile and link errors end in fail(), which does not return.
 */
#include "runtime/render/Shaders.h"

#include <GLES2/gl2ext.h>
#include <SDL_video.h>
#include <fmt/format.h>

#include <cstring>
#include <functional>
#include <string>

#include "runtime/platform/Log.h"
#include "runtime/render/Batch.h"
#include "runtime/storage/Storage.h"

namespace {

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
    // The values are the flag bits themselves: needs of 5 give SMOOTHING 1, LIMITS 0 and MIXTURE
    // 4. The shaders must therefore test for nonzero and not compare with 1.
    return fmt::format("#define SMOOTHING {}\n#define LIMITS {}\n#define MIXTURE {}\n", needs & Batch::SMOOTHING,
                       needs & Batch::LIMITS, needs & Batch::MIXTURE);
}

[[noreturn]] void fail(const std::string& fault) {
    giveUp("OpenGL ES 2 does not work here: " + fault);
}

void attachShader(GLuint program, GLenum kind, const std::string& source) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        // This text stays if GL writes no log, as when no context is current.
        char log[512] = "no context";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        fail(log);
    }
    glAttachShader(program, shader);
    // Only marks the shader; GL keeps it as long as it is attached to the program.
    glDeleteShader(shader);
}

bool isLinked(GLuint program) {
    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    return linked;
}

// A compiled program as the driver gives it out: the number of its form, then its bytes. The driver itself knows
// whether it still understands them.
class CompiledFile {
public:
    // The definitions are part of the source, so each set of needs has a file of its own, and an
    // edited shader looks for a new name.
    explicit CompiledFile(const std::string& source)
        : _path(storageFolder() / "shaders" / fmt::format("{:x}", std::hash<std::string>()(source))) {}

    bool load(GLuint program) const {
        std::optional<std::string> file = supported() ? readFile(_path) : std::nullopt;
        // Without at least one byte after the form there is no program in the file.
        if (!file || file->size() <= sizeof(GLenum))
            return false;
        GLenum form = 0;
        std::memcpy(&form, file->data(), sizeof form);
        call<PFNGLPROGRAMBINARYOESPROC>("glProgramBinaryOES")(program, form, file->data() + sizeof form,
                                                              GLint(file->size() - sizeof form));
        // A driver that no longer accepts the bytes leaves the program unlinked, and the caller
        // compiles as if there were no file.
        return isLinked(program);
    }

    void save(GLuint program) const {
        GLint size = 0;
        if (supported())
            glGetProgramiv(program, GL_PROGRAM_BINARY_LENGTH_OES, &size);
        // Still 0 where the extension is missing; a driver may also have no binary to give.
        if (size <= 0)
            return;
        GLenum form = 0;
        // For a program of 1000 bytes the file has 1004, and load() hands the last 1000 to the
        // driver.
        std::string file(sizeof form + std::size_t(size), 0);
        call<PFNGLGETPROGRAMBINARYOESPROC>("glGetProgramBinaryOES")(program, size, nullptr, &form,
                                                                    file.data() + sizeof form);
        std::memcpy(file.data(), &form, sizeof form);
        writeFileSafely(_path, file);
    }

private:
    static bool supported() { return SDL_GL_ExtensionSupported("GL_OES_get_program_binary"); }
    template <class Function>
    static Function call(const char* name) {
        // Extension functions are looked up at run time, so supported() has to be asked first.
        return reinterpret_cast<Function>(SDL_GL_GetProcAddress(name));
    }

    std::filesystem::path _path;
};

}  // namespace

GLuint makeProgram(int needs, std::span<const char* const> attributes) {
    const std::string corners = definitions(needs) + CORNER_SHADER, pixels = definitions(needs) + PIXEL_SHADER;
    const CompiledFile file(corners + pixels);
    GLuint program = glCreateProgram();
    if (file.load(program))
        return program;
    attachShader(program, GL_VERTEX_SHADER, corners);
    attachShader(program, GL_FRAGMENT_SHADER, pixels);
    // Takes effect at the next link, so it must come before glLinkProgram. A loaded binary already
    // has its attribute numbers in it.
    for (GLuint i = 0; i < attributes.size(); ++i)
        glBindAttribLocation(program, i, attributes[i]);
    glLinkProgram(program);
    if (!isLinked(program))
        fail("the shaders do not fit together");
    file.save(program);
    return program;
}
