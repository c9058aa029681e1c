/*
 * Turns draw lists into GL ES 2 calls and keeps the textures, render targets and programs for
 * them. `Gpu::draw` uploads the vertices of a list, then picks a program for each run, binds its
 * pages and draws its quads by index. `TexturePage::id` uploads or refreshes pixels just when a
 * page is bound. `contextMade` has to come first: it chooses the byte order that programs,
 * textures and reading back share, and gives the context a number. Pages and targets remember that
 * number, so names from a lost context are neither used nor deleted.
 */
#include "runtime/display/Gpu.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <string>
#include <unordered_set>
#include <utility>

#include "runtime/core/Loop.h"
#include "runtime/display/DrawList.h"

namespace rt {
namespace {

// Four corners each make 65536 vertices, numbered 0 to 65535.
constexpr std::size_t kQuadsPerCall = 16384; // what 16-bit indices reach

// `link` puts this ahead of each fragment shader, because GLSL ES has no default precision for
// floats there.
const char* const kPrecision = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
)";

// `view` holds a scale and a shift that take stage positions to the -1 to 1 of GL. `kind` is the
// same at all four corners of a quad, so it reaches the fragments unchanged.
const char* const kQuadVertex = R"(
attribute vec4 place;  // position, texture position
attribute vec4 color;
attribute vec2 kind;   // unit, plain
uniform vec4 view;
varying vec2 at;
varying vec4 tint;
varying vec2 use;
void main() {
    gl_Position = vec4(place.xy * view.xy + view.zw, 0.0, 1.0);
    at = place.zw;
#ifdef SWAPPED
    tint = color.bgra;
#else
    tint = color;
#endif
    use = kind;
}
)";

/// One page as it is. The driver that draws on the processor has a way of its own for this, three times as fast; it takes
/// it for exactly these words.
const char* const kCopyFragment = R"(
varying vec2 at;
uniform highp sampler2D page0;
void main() {
    gl_FragColor = texture2D(page0, at);
}
)";

/// UNITS and MATRIX are defined by the variant.
const char* const kQuadFragment = R"(
varying vec2 at;
varying vec4 tint;
varying vec2 use;
uniform sampler2D page0;
#if UNITS > 1
uniform sampler2D page1;
#endif
#if UNITS > 2
uniform sampler2D page2;
uniform sampler2D page3;
#endif
#ifdef MATRIX
uniform mat4 matrix;
uniform vec4 offset;
#endif
vec4 texel() {
#if UNITS > 2
    if (use.x > 2.5) return texture2D(page3, at);
    if (use.x > 1.5) return texture2D(page2, at);
#endif
#if UNITS > 1
    if (use.x > 0.5) return texture2D(page1, at);
#endif
    return texture2D(page0, at);
}
void main() {
#if UNITS > 0
    vec4 c = mix(texel(), vec4(1.0), use.y) * tint;
#else
    vec4 c = tint;
#endif
#ifdef MATRIX
#ifdef SWAPPED
    c = c.bgra;
#endif
    vec4 straight = vec4(c.rgb / max(c.a, 0.0001), c.a);
    c = clamp(matrix * straight + offset * step(0.0001, c.a), 0.0, 1.0);
    c.rgb *= c.a;
#ifdef SWAPPED
    c = c.bgra;
#endif
#endif
    gl_FragColor = c;
}
)";

// Takes corners that are already in GL's own range, so a blur fills the whole viewport.
const char* const kBlurVertex = R"(
attribute vec4 place;
varying vec2 at;
void main() {
    gl_Position = vec4(place.xy, 0.0, 1.0);
    at = place.zw;
}
)";

/// REACH is defined by the variant.
const char* const kBlurFragment = R"(
varying vec2 at;
uniform sampler2D page0;
uniform vec2 step1;
uniform float weights[REACH + 1];
void main() {
    float sum = texture2D(page0, at).a * weights[0];
    for (int i = 1; i <= REACH; ++i)
        sum += (texture2D(page0, at + step1 * float(i)).a + texture2D(page0, at - step1 * float(i)).a) * weights[i];
    gl_FragColor = vec4(min(sum, 1.0));
}
)";
constexpr int kMostReach = 16; ///< in pixels
constexpr float kBlurGain = 1.6f; ///< a thin ring would hardly be seen

// A uniform that a variant lacks keeps -1, and GL ignores values set there.
struct Program {
    GLuint id = 0;
    GLint view = -1, matrix = -1, offset = -1, step = -1, weights = -1;
};

/// What GL takes our pixels for. That driver is fastest with blue in the first place, so there red and blue are called by each
/// other's names, and their bytes stay where they are.
GLenum pixelFormat = GL_RGBA;
bool swapped() { return pixelFormat == GL_BGRA_EXT; }

enum Attribute : GLuint { kPlace, kColor, kKind };

// The caller has to delete the shader; `link` does so once it is attached.
GLuint compile(GLenum type, const std::string& source)
{
    const GLuint shader = glCreateShader(type);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

Program link(const char* vertex, const char* fragment, const std::string& defines)
{
    Program program;
    program.id = glCreateProgram();
    // The byte order is built into the program, so `pixelFormat` must be settled before the first
    // link in a context.
    const std::string all = defines + (swapped() ? "#define SWAPPED\n" : "");
    for (const GLuint shader :
         {compile(GL_VERTEX_SHADER, all + vertex), compile(GL_FRAGMENT_SHADER, all + kPrecision + fragment)}) {
        glAttachShader(program.id, shader);
        // An attached shader is only marked here and lives on until its program goes.
        glDeleteShader(shader);
    }
    // Slots have to be fixed before linking. They are the same in all programs, so `pointTo`
    // needn't know which one is in use.
    glBindAttribLocation(program.id, kPlace, "place");
    glBindAttribLocation(program.id, kColor, "color");
    glBindAttribLocation(program.id, kKind, "kind");
    glLinkProgram(program.id);
    // `glUniform1i` writes to the program in use. Page names that the variant doesn't have give -1
    // and are passed over.
    glUseProgram(program.id);
    for (int unit = 0; unit < DrawList::kUnits; ++unit)
        glUniform1i(glGetUniformLocation(program.id, ("page" + std::to_string(unit)).c_str()), unit);
    program.view = glGetUniformLocation(program.id, "view");
    program.matrix = glGetUniformLocation(program.id, "matrix");
    program.offset = glGetUniformLocation(program.id, "offset");
    program.step = glGetUniformLocation(program.id, "step1");
    program.weights = glGetUniformLocation(program.id, "weights");
    return program;
}

/// What belongs to one GL context and goes with it.
struct Tools {
    Program quads[4][2]; ///< by pages used (0, 1, 2, more) and by having a colour matrix
    Program blurs[kMostReach + 1]; ///< by reach
    Program copy;
    GLuint vertices = 0, indices = 0;
} tools;

const Program& quadProgram(int pages, bool matrix)
{
    // Three and four pages share variant 3, whose shader declares all four samplers. 0 is for runs
    // of colour alone, which sample nothing.
    const int variant = std::min(pages, 3);
    Program& program = tools.quads[variant][matrix];
    if (!program.id)
        program =
            link(kQuadVertex, kQuadFragment, "#define UNITS " + std::to_string(variant) + (matrix ? "\n#define MATRIX\n" : "\n"));
    return program;
}

/// Whether all quads of a run show their page as it is.
bool isCopy(const DrawList& list, std::size_t run)
{
    const DrawList::Run& quads = list.runs()[run];
    // White at full alpha leaves a texel unchanged when multiplied, and a plain quad has no texel
    // to show. One corner that differs is enough to need the general program.
    return quads.pageCount == 1 && quads.matrix == DrawList::kNoMatrix &&
           std::all_of(list.vertices() + quads.first, list.vertices() + list.endOf(run),
                       [](const Vertex& corner) { return corner.color == 0xFFFFFFFF && !(corner.kind & Vertex::kPlain); });
}

const Program& copyProgram()
{
    if (!tools.copy.id)
        tools.copy = link(kQuadVertex, kCopyFragment, "");
    return tools.copy;
}

// The program must be in use already. `m` lies row by row with the offset as fifth value, while GL
// wants columns, so row 1, column 2 goes to place 9. Offsets shrink from 255 to 1, the range of
// colours in the shader.
void setMatrix(const Program& program, const ColorMatrix& m)
{
    GLfloat columns[16], offset[4];
    for (std::size_t row = 0; row < 4; ++row) {
        for (std::size_t column = 0; column < 4; ++column)
            columns[column * 4 + row] = static_cast<GLfloat>(m[row * 5 + column]);
        offset[row] = static_cast<GLfloat>(m[row * 5 + 4] / 255);
    }
    glUniformMatrix4fv(program.matrix, 1, GL_FALSE, columns);
    glUniform4fv(program.offset, 1, offset);
}

void bindBuffers()
{
    // Made once for each context, as `contextMade` sets the names back to 0. The indices are the
    // same for any list: two triangles a quad, which share the diagonal from corner 0 to corner 2.
    if (!tools.vertices) {
        std::vector<GLushort> indices;
        for (std::size_t quad = 0; quad < kQuadsPerCall; ++quad)
            for (const int corner : {0, 1, 2, 0, 2, 3})
                indices.push_back(static_cast<GLushort>(quad * 4 + static_cast<std::size_t>(corner)));
        glGenBuffers(1, &tools.vertices);
        glGenBuffers(1, &tools.indices);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, tools.indices);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(GLushort)), indices.data(),
                     GL_STATIC_DRAW);
    }
    glBindBuffer(GL_ARRAY_BUFFER, tools.vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, tools.indices);
    for (const GLuint attribute : {kPlace, kColor, kKind})
        glEnableVertexAttribArray(attribute);
}

// GL ES 2 can't add a base to the indices, so the attributes themselves are moved to start at
// `vertex`. The buffer must be bound. Colour bytes are scaled to 0 to 1, but the two bytes of
// `kind` arrive as plain numbers: `kPlain`, 0x100, gives unit 0 and plain 1.
void pointTo(std::size_t vertex)
{
    const auto at = [&](std::size_t field) { return reinterpret_cast<const void*>(vertex * sizeof(Vertex) + field); };
    glVertexAttribPointer(kPlace, 4, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(kColor, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
    glVertexAttribPointer(kKind, 2, GL_UNSIGNED_BYTE, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, kind)));
}

// Acts on the texture bound now. The default filter wants mipmaps, and GL ES 2 samples sizes that
// aren't powers of two only when clamped and without them.
void setTextureLook()
{
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

} // namespace

// ---------------------------------------------------------------- pages

namespace {

constexpr std::int64_t kAwayMs = 20000;

/// Those that can rest.
std::unordered_set<TexturePage*>& renewable()
{
    // Kept for good, so that pages which end during shutdown can still take themselves out.
    static auto& all = *new std::unordered_set<TexturePage*>;
    return all;
}

} // namespace

TexturePage::TexturePage(Bitmap bitmap)
    : width_(bitmap.width), height_(bitmap.height), file_(std::move(bitmap.file)), shape_(std::move(bitmap.shape))
{
    bitmap.premultiply();
    pixels_ = std::move(bitmap.rgba);
    for (MosaicTile& tile : bitmap.tiles) {
        // Copied first, because the tile is moved into its page before the other two values are
        // read.
        const Rect held = tile.held, shown = tile.shown;
        tiles_.push_back({make<TexturePage>(std::move(tile)), held, shown});
    }
    // A page cut into tiles counts nothing itself; its tiles count their own bytes when they are
    // uploaded.
    count(tiles_.empty() ? bytes() : 0);
    use();
    if (canRest() && tiles_.empty())
        renewable().insert(this);
}

// Nothing is decoded yet: the packed picture waits until `id` is first asked for, and until then
// the page counts no bytes.
TexturePage::TexturePage(MosaicTile tile)
    : width_(static_cast<int>(tile.held.width)), height_(static_cast<int>(tile.held.height)), packed_(std::move(tile.jpeg))
{
    renewable().insert(this);
}

// Wraps a texture that was drawn by GL. There are no pixels to upload again, so `id` gives 0 once
// the context is lost.
TexturePage::TexturePage(int width, int height, unsigned id)
    : width_(width), height_(height), drawn_(true), id_(id), context_(Gpu::context())
{
}

TexturePage::~TexturePage()
{
    // `restUnused` goes through these bare pointers, so a page must be out of the set before it
    // ends.
    renewable().erase(this);
    count(0);
    release();
}

void TexturePage::use() { usedAt_ = Loop::get().now(); }

// Drops both texture and pixels. The page stays usable, as the next `id` finds no texture and
// uploads again from the file or the packed bytes.
void TexturePage::rest()
{
    release();
    // A fresh vector gives the memory back, where `clear` would keep it.
    pixels_ = std::vector<std::uint8_t>();
    count(0);
}

// Does nothing within the budget. Above it, pages not used for more than 20 seconds rest, the
// longest unused first, and only until the total fits again.
void TexturePage::restUnused()
{
    if (totalBytes_ <= budget)
        return;
    std::vector<TexturePage*> unused;
    for (TexturePage* page : renewable())
        if (page->counted_ && Loop::get().now() - page->usedAt_ > kAwayMs)
            unused.push_back(page);
    std::sort(unused.begin(), unused.end(), [](const auto* a, const auto* b) { return a->usedAt_ < b->usedAt_; });
    for (auto next = unused.begin(); next != unused.end() && totalBytes_ > budget; ++next)
        (*next)->rest();
}

std::vector<std::uint8_t> TexturePage::read() const
{
    return packed_.empty() ? Bitmap::load(file_).rgba : Bitmap::decode(packed_).rgba;
}

void TexturePage::release()
{
    // After a loss the same number may name a texture of the new context, which must not be
    // deleted.
    if (id_ && !lost())
        glDeleteTextures(1, &id_);
    id_ = 0;
}

bool TexturePage::lost() const { return context_ != Gpu::context(); }

// Changes only the pixels in memory; the next `id` sends them to GL. The rectangle must lie within
// the page, whose pixels must still be held.
void TexturePage::write(int x, int y, int width, int height, const std::uint8_t* rgba)
{
    const std::size_t row = static_cast<std::size_t>(width) * 4;
    for (int line = 0; line < height; ++line)
        std::memcpy(
            &pixels_[(static_cast<std::size_t>(y + line) * static_cast<std::size_t>(width_) + static_cast<std::size_t>(x)) * 4],
            rgba + static_cast<std::size_t>(line) * row, row);
    // One span of rows covers all writes: rows 10 to 30 and then 50 to 60 make 10 to 60. With
    // nothing waiting, the old top says nothing and is replaced.
    dirtyTop_ = dirtyBottom_ > dirtyTop_ ? std::min(dirtyTop_, y) : y;
    dirtyBottom_ = std::max(dirtyBottom_, y + height);
}

void TexturePage::upload()
{
    if (pixels_.empty())
        pixels_ = read();
    // GL reads width x height x 4 bytes whatever was loaded, so a shorter picture is filled up
    // with zeros.
    pixels_.resize(bytes()); // the file may have changed or gone
    count(bytes());
    context_ = Gpu::context();
    glGenTextures(1, &id_);
    glBindTexture(GL_TEXTURE_2D, id_);
    setTextureLook();
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<GLint>(pixelFormat), width_, height_, 0, pixelFormat, GL_UNSIGNED_BYTE,
                 pixels_.data());
    // What can be read again needn't be held twice.
    if (canRest())
        pixels_ = std::vector<std::uint8_t>();
}

// May upload, and then leaves its texture bound to the active unit. 0 stands for a page without a
// texture of its own: a drawn one whose context is lost, or one cut into tiles.
unsigned TexturePage::id()
{
    if (drawn_)
        return lost() ? 0 : id_;
    if (!tiles_.empty())
        return 0;
    if (!id_ || lost()) {
        upload();
    } else if (dirtyBottom_ > dirtyTop_) {
        glBindTexture(GL_TEXTURE_2D, id_);
        // Whole rows are sent, since plain GL ES 2 can't skip the rest of each row in memory.
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, dirtyTop_, width_, dirtyBottom_ - dirtyTop_, pixelFormat, GL_UNSIGNED_BYTE,
                        &pixels_[static_cast<std::size_t>(dirtyTop_) * static_cast<std::size_t>(width_) * 4]);
    }
    // A full upload has taken the waiting rows along, so they are done in either case.
    dirtyTop_ = dirtyBottom_ = 0;
    return id_;
}

// ---------------------------------------------------------------- targets

RenderTarget::RenderTarget(int width, int height) : context_(Gpu::context())
{
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    setTextureLook();
    // Without pixels the content is undefined until something clears or fills it.
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<GLint>(pixelFormat), width, height, 0, pixelFormat, GL_UNSIGNED_BYTE, nullptr);
    // From here on the page owns the texture and deletes it; the target itself only deletes the
    // frame.
    page_ = make<TexturePage>(width, height, texture);

    glGenFramebuffers(1, &frame_);
    // The frame in use is put back at the end, so a target can be made in the middle of drawing.
    GLint outer = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &outer);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(outer));
}

RenderTarget::~RenderTarget()
{
    if (context_ == Gpu::context())
        glDeleteFramebuffers(1, &frame_);
}

// Saves frame, viewport and direction, and the destructor puts them back. Uses may be nested as
// long as the inner one ends first.
RenderTarget::Use::Use(const RenderTarget& target) : outerIsTarget_(Gpu::drawsToTarget_)
{
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &outerFrame_);
    glGetIntegerv(GL_VIEWPORT, outerView_);
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame_);
    glViewport(0, 0, target.page_->width(), target.page_->height());
    Gpu::drawsToTarget_ = true;
}

RenderTarget::Use::~Use()
{
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(outerFrame_));
    glViewport(outerView_[0], outerView_[1], outerView_[2], outerView_[3]);
    Gpu::drawsToTarget_ = outerIsTarget_;
}

Bitmap RenderTarget::read() const
{
    return read({0, 0, static_cast<double>(page_->width()), static_cast<double>(page_->height())});
}

Bitmap RenderTarget::read(const Rect& part) const
{
    // `glReadPixels` reads from the bound frame. Rows come top first, as targets are drawn that
    // way, and bytes keep the order of `pixelFormat`.
    const Use use(*this);
    Bitmap bitmap{static_cast<int>(part.width), static_cast<int>(part.height), {}};
    bitmap.rgba.resize(static_cast<std::size_t>(bitmap.width) * static_cast<std::size_t>(bitmap.height) * 4);
    glReadPixels(static_cast<GLint>(part.x), static_cast<GLint>(part.y), bitmap.width, bitmap.height, pixelFormat,
                 GL_UNSIGNED_BYTE, bitmap.rgba.data());
    return bitmap;
}

// ---------------------------------------------------------------- drawing

void Gpu::contextMade()
{
    // A new number makes every page and target of the former context count as lost at once.
    context_ = ++contexts_;
    // The old names went with their context, so they are forgotten, not deleted.
    tools = {};
    const auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    onProcessor_ = renderer && (std::strstr(renderer, "llvmpipe") || std::strstr(renderer, "softpipe"));
    DrawList::largeAlone = onProcessor_;
    const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    const auto has = [&](const char* name) { return extensions && std::strstr(extensions, name); };
    // Both extensions are needed, as textures are uploaded and targets read back in the same
    // order. `link` and `clear` follow this choice through `swapped`.
    pixelFormat = onProcessor_ && has("GL_EXT_texture_format_BGRA8888") && has("GL_EXT_read_format_bgra") ? GL_BGRA_EXT : GL_RGBA;
}

void Gpu::show(TexturePage& picture, long x, long y)
{
    // Clearing ignores the viewport, so the surroundings of the picture are wiped as well.
    clear(0);
    glViewport(static_cast<GLint>(x), static_cast<GLint>(y), picture.width(), picture.height());
    DrawList whole;
    const ColorMatrix redForBlue{0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};
    whole.setState(swapped() ? whole.addMatrix(redForBlue) : DrawList::kNoMatrix, true); // the window knows their true names
    std::uint32_t kind = 0;
    // The viewport is as large as the picture and the stage is 1 x 1, so a unit square fills it
    // exactly.
    Vertex* corners = whole.quad(&picture, kind, 1);
    const Vertex all[] = {{0, 0, 0, 0}, {1, 0, 1, 0}, {1, 1, 1, 1}, {0, 1, 0, 1}};
    for (int i = 0; i < 4; ++i) {
        corners[i] = all[i];
        corners[i].color = 0xFFFFFFFF;
        corners[i].kind = kind;
    }
    draw(whole, 1, 1);
}

bool Gpu::contextWasLost()
{
    constexpr GLenum kContextLost = 0x0507;
    return glGetError() == kContextLost;
}

std::pair<int, int> Gpu::viewSize()
{
    // Without a context there is no viewport to ask for.
    if (!context_)
        return {0, 0};
    GLint view[4];
    glGetIntegerv(GL_VIEWPORT, view);
    return {view[2], view[3]};
}

// The colour is multiplied by its alpha, like everything drawn: 0xFF8000 at 0.5 gives red 0.5,
// green 0.25 and blue 0. When swapped, red and blue change places.
void Gpu::clear(std::uint32_t color, double alpha)
{
    const auto channel = [&](int shift) { return static_cast<GLfloat>((color >> shift & 255) / 255.0 * alpha); };
    glClearColor(channel(swapped() ? 0 : 16), channel(8), channel(swapped() ? 16 : 0), static_cast<GLfloat>(alpha));
    glClear(GL_COLOR_BUFFER_BIT);
}

Gpu::Limit::Limit(const Rect& box)
{
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(box.x), static_cast<GLint>(box.y), static_cast<GLsizei>(box.width),
              static_cast<GLsizei>(box.height));
}

// Switches the test off altogether instead of going back to an earlier box, so limits are not to
// be nested.
Gpu::Limit::~Limit() { glDisable(GL_SCISSOR_TEST); }

void Gpu::draw(const DrawList& list, double width, double height)
{
    if (list.size() == 0)
        return;
    bindBuffers();
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.size() * sizeof(Vertex)), list.vertices(), GL_STREAM_DRAW);
    // Right for premultiplied colours: the source already holds its share, and only what lies
    // below is weakened.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    const GLfloat down = drawsToTarget_ ? 1 : -1; // a target's first row is its top, a window's the bottom

    for (std::size_t i = 0; i < list.runs().size(); ++i) {
        const DrawList::Run& run = list.runs()[i];
        // The copy program has neither tint nor matrix, so `isCopy` must hold for the whole run.
        // Its check of each vertex is only made where the processor draws.
        const Program& program =
            onProcessor_ && isCopy(list, i) ? copyProgram() : quadProgram(run.pageCount, run.matrix != DrawList::kNoMatrix);
        glUseProgram(program.id);
        // With a width of 800, x 0 goes to -1 and 800 to 1. In a target y 0 goes to -1, in a
        // window to 1.
        glUniform4f(program.view, static_cast<GLfloat>(2 / width), down * static_cast<GLfloat>(2 / height), -1, -down);
        if (run.matrix != DrawList::kNoMatrix)
            setMatrix(program, list.matrix(run.matrix));
        for (int unit = 0; unit < run.pageCount; ++unit) {
            // The unit has to be chosen before `id` is called, because an upload in there binds
            // its texture too and would replace the page of the unit before.
            glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
            glBindTexture(GL_TEXTURE_2D, run.pages[static_cast<std::size_t>(unit)]->id());
        }
        if (run.opaque)
            glDisable(GL_BLEND);
        else
            glEnable(GL_BLEND);

        // A run of 20000 quads takes two calls, of 16384 and 3616, each with indices that start
        // again from 0.
        for (std::size_t first = run.first; first < list.endOf(i); first += kQuadsPerCall * 4) {
            const std::size_t quads = std::min(kQuadsPerCall, (list.endOf(i) - first) / 4);
            pointTo(first);
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(quads * 6), GL_UNSIGNED_SHORT, nullptr);
        }
    }
    // Uploads and `blurShape` bind without choosing a unit and count on the first one.
    glActiveTexture(GL_TEXTURE0);
}

// Blurs the alpha of `source` in one direction, into whatever frame and viewport are in use; a
// full blur takes two passes, one sideways and one not. A sigma of 2 reaches 8 pixels, and from 4
// on it stays at 16.
void Gpu::blurShape(TexturePage& source, double sigma, bool sideways)
{
    // What lies further off than this adds nothing that could be seen.
    const int reach = std::clamp(static_cast<int>(std::ceil(4 * sigma)), 1, kMostReach);
    GLfloat weights[kMostReach + 1], sum = 0;
    for (int i = 0; i <= reach; ++i) {
        weights[i] = static_cast<GLfloat>(std::exp(-i * i / (2 * sigma * sigma)));
        // The shader reads each distance on both sides but the centre once, so the sum counts them
        // the same way.
        sum += i ? 2 * weights[i] : weights[i];
    }
    // The weights add up to `kBlurGain`, not 1, and the shader cuts off what goes above 1.
    for (int i = 0; i <= reach; ++i)
        weights[i] *= kBlurGain / sum;
    // GLSL ES 1.00 only promises loops with constant bounds, so each reach has a program of its
    // own, linked at first use.
    Program& program = tools.blurs[reach];
    if (!program.id)
        program = link(kBlurVertex, kBlurFragment, "#define REACH " + std::to_string(reach) + "\n");
    const Vertex corners[4] = {{-1, -1, 0, 0}, {1, -1, 1, 0}, {1, 1, 1, 1}, {-1, 1, 0, 1}};
    bindBuffers();
    glBufferData(GL_ARRAY_BUFFER, sizeof(corners), corners, GL_STREAM_DRAW);
    pointTo(0);
    glUseProgram(program.id);
    // One texel in the chosen direction, as texture positions run from 0 to 1.
    glUniform2f(program.step, sideways ? 1 / static_cast<GLfloat>(source.width()) : 0,
                sideways ? 0 : 1 / static_cast<GLfloat>(source.height()));
    glUniform1fv(program.weights, reach + 1, weights);
    // The result replaces what the frame held, so leftovers of an earlier pass don't mix in.
    glDisable(GL_BLEND);
    glBindTexture(GL_TEXTURE_2D, source.id());
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
}

} // namespace rt
