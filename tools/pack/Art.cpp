/*
 * Turns text lists of pictures into finished image files, and skips the work when nothing has
 * changed. packArt compares a stamp of sources and tool with the one the last finished run left,
 * fills a table of recipes and reads the lists into Sheets. Two rounds of jobs follow: the first
 * draws the entries through their recipes, the second packs the pictures of each atlas. The Sheets
 * are the state both rounds share, so the first must be over before the second begins. Packing
 * tries a skyline layout at many widths and keeps the smallest that fits.
 */
#include "Art.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <limits>
#include <memory>
#include <numeric>
#include <sstream>

#include "ArtFile.h"
#include "ArtList.h"
#include "Jobs.h"

namespace fs = std::filesystem;

namespace art {

namespace {

std::string readFile(const fs::path& file)
{
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

/// Changes when the lists, the town's geometry or the tool itself change.
std::string stampOf(const fs::path& source)
{
    std::string all = readFile(source / "city.txt");
    std::vector<fs::path> files;
    for (const auto& file : fs::recursive_directory_iterator(source / "art"))
        if (file.is_regular_file())
            files.push_back(file.path());
    // Directories are walked in no fixed order; unsorted, the same files could give a different
    // hash on the next run.
    std::sort(files.begin(), files.end());
    // The path goes in with the contents, so a renamed list changes the stamp too.
    for (const fs::path& file : files)
        all += file.string() + '\n' + readFile(file);
    // Where the link cannot be read the age counts as 0, and the sources alone decide.
    std::error_code unknown;
    const fs::path tool = fs::read_symlink("/proc/self/exe", unknown);
    const auto age = unknown ? 0 : fs::last_write_time(tool).time_since_epoch().count();
    return std::to_string(std::hash<std::string>()(all)) + ' ' + std::to_string(age) + '\n';
}

/// A list and the pictures drawn for it.
struct Sheet {
    fs::path target; ///< the atlas without extension, or the folder of single pictures
    bool atlas, opaque = false;
    std::vector<Entry> entries;
    // For an atlas, one slot per entry, filled by the drawing jobs. Single pictures are saved at
    // once and leave their slots null.
    std::vector<std::unique_ptr<Canvas>> pictures;
};

std::unique_ptr<Canvas> draw(const Entry& entry, const Recipes& recipes, const fs::path& target)
{
    const auto recipe = recipes.find(entry.recipe);
    if (recipe == recipes.end())
        throw std::runtime_error(target.string() + ": " + entry.name + ": no recipe " + entry.recipe);
    auto canvas = std::make_unique<Canvas>(entry.width, entry.height);
    // A recipe gets just the canvas and its arguments, so the list and the entry are added to its
    // message here.
    try {
        recipe->second(*canvas, Args(entry.args));
    } catch (const std::exception& e) {
        throw std::runtime_error(target.string() + ": " + entry.name + ": " + e.what());
    }
    return canvas;
}

/// Copies a picture onto the sheet, its border pixels once more around it, so that filtering at
/// the edges finds its own colours.
void place(Canvas& sheet, Canvas& picture, int x, int y, int border)
{
    std::uint32_t* to = sheet.pixels();
    const std::uint32_t* from = picture.pixels();
    // Clamping repeats the nearest edge pixel: row -1 reads row 0, and row height reads height -
    // 1. The picture must lie at least border pixels inside the sheet; layOut keeps a whole gap
    // there.
    for (int row = -border; row < picture.height + border; ++row)
        for (int column = -border; column < picture.width + border; ++column)
            to[(y + row) * sheet.width + x + column] =
                from[std::clamp(row, 0, picture.height - 1) * picture.width + std::clamp(column, 0, picture.width - 1)];
    sheet.changed();
}

std::string escaped(const std::string& name)
{
    std::string out;
    for (char c : name)
        out += c == '&' ? "&amp;" : c == '"' ? "&quot;" : c == '<' ? "&lt;" : std::string(1, c);
    return out;
}

struct Layout {
    int width = 0, height = 0;
    // Upper left corner of each picture, by its index in Sheet::pictures and not by the order of
    // placing.
    std::vector<Point> places;
};

/// Room between pictures. JPEG works in blocks of 16 pixels; none may hold the colours of two pictures.
int gapOf(const Sheet& sheet) { return sheet.opaque ? 32 : 4; }

/// The upper edge of what is still free, in steps from left to right.
class Skyline {
public:
    explicit Skyline(int width) : steps_{{0, 0}}, width_(width) {}

    /// The highest place for a picture, and of these the one furthest to the left.
    Point take(int width, int height)
    {
        // Left ends of steps are the candidates, and the strict comparison keeps the leftmost of
        // equally high ones. The width must not exceed width_; the narrowest sheet tried already
        // has room for the widest picture.
        Step best{0, std::numeric_limits<int>::max()};
        for (const Step& step : steps_)
            if (const int y = lowest(step.x, step.x + width); step.x + width <= width_ && y < best.y)
                best = {step.x, y};
        cover(best.x, best.x + width, best.y + height);
        return {double(best.x), double(best.y)};
    }

private:
    struct Step {
        int x, y;
    };

    int endOf(std::size_t step) const { return step + 1 < steps_.size() ? steps_[step + 1].x : width_; }
    // y grows downwards, so a picture comes to rest at the greatest y among the steps it overlaps.
    // Steps that merely touch its sides do not count.
    int lowest(int from, int to) const
    {
        int y = 0;
        for (std::size_t i = 0; i < steps_.size() && steps_[i].x < to; ++i)
            if (endOf(i) > from)
                y = std::max(y, steps_[i].y);
        return y;
    }
    void cover(int from, int to, int y)
    {
        // Steps stay sorted by x, the first at 0, each reaching to the next. Covering 0 to 30 down
        // to y 20 on a fresh skyline of width 100 turns {0, 0} into {0, 20}, {30, 0}. Steps wholly
        // beneath the picture vanish, and free room above it is given up.
        std::vector<Step> now;
        for (std::size_t i = 0; i < steps_.size(); ++i) {
            if (steps_[i].x < from)
                now.push_back(steps_[i]);
            if (steps_[i].x <= from && endOf(i) > from)
                now.push_back({from, y});
            if (endOf(i) > to)
                now.push_back({std::max(steps_[i].x, to), steps_[i].y});
        }
        steps_ = std::move(now);
    }

    std::vector<Step> steps_;
    int width_;
};

Layout layOut(const Sheet& sheet, const std::vector<std::size_t>& order, int width)
{
    const int gap = gapOf(sheet);
    Layout layout{width, gap, std::vector<Point>(sheet.pictures.size())};
    Skyline free(width - gap);
    for (std::size_t i : order) {
        const Canvas& picture = *sheet.pictures[i];
        // The slot is one gap larger than the picture, which sits in its lower right. With the gap
        // held back at the right edge, every side keeps a margin: at gap 4, a first picture of 60
        // by 40 takes a slot of 64 by 44 and stands at 4, 4.
        layout.places[i] = free.take(picture.width + gap, picture.height + gap) + Point{double(gap), double(gap)};
        layout.height = std::max(layout.height, int(layout.places[i].y) + picture.height + gap);
    }
    return layout;
}

/// The tallest pictures first, and as wide as wastes least: every pixel is decoded and kept in memory.
Layout layOut(const Sheet& sheet)
{
    constexpr int largest = 4096;
    std::vector<std::size_t> order(sheet.pictures.size());
    std::iota(order.begin(), order.end(), 0);
    // Stable, so pictures of equal height keep the order of the list and the same list gives the
    // same layout.
    std::stable_sort(order.begin(), order.end(),
                     [&](std::size_t a, std::size_t b) { return sheet.pictures[a]->height > sheet.pictures[b]->height; });
    int narrowest = 0;
    for (const auto& picture : sheet.pictures)
        narrowest = std::max(narrowest, picture->width + 2 * gapOf(sheet));

    Layout best;
    for (int width = narrowest; width <= std::max(narrowest, largest); width += 8) {
        Layout layout = layOut(sheet, order, width);
        // While the best is still too tall, the next width replaces it whatever its area; if none
        // fits, the widest tried remains. After that a layout must fit and be smaller, so of equal
        // areas the narrowest stays.
        const bool first = best.places.empty() || best.height > largest;
        if (first || (layout.height <= largest && layout.width * layout.height < best.width * best.height))
            best = std::move(layout);
    }
    return best;
}

/// Without transparency, as the ground of the town, it is a JPEG: smaller and read sooner.
void saveAtlas(Sheet& sheet)
{
    // Has to be set before layOut, because gapOf reads it. A single picture with transparency
    // makes the whole atlas a PNG.
    sheet.opaque =
        std::all_of(sheet.pictures.begin(), sheet.pictures.end(), [](const auto& picture) { return isOpaque(*picture); });
    const auto [width, height, places] = layOut(sheet);
    Canvas image(width, height);
    std::ostringstream xml;
    xml << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<TextureAtlas>\n";
    for (std::size_t i = 0; i < places.size(); ++i) {
        // The border is 1 pixel for a PNG and 15 for a JPEG. A block of 16 that holds a picture's
        // last pixel ends at most 15 pixels beyond it, so still within that picture's own border.
        place(image, *sheet.pictures[i], int(places[i].x), int(places[i].y), gapOf(sheet) / 2 - 1);
        xml << "  <SubTexture name=\"" << escaped(sheet.entries[i].name) << "\" x=\"" << places[i].x << "\" y=\"" << places[i].y
            << "\" width=\"" << sheet.pictures[i]->width << "\" height=\"" << sheet.pictures[i]->height << "\"/>\n";
    }
    xml << "</TextureAtlas>\n";
    const std::string target = sheet.target.string();
    fs::remove(target + (sheet.opaque ? ".png" : ".jpg")); // as it may have been before
    savePicture(image, target + (sheet.opaque ? ".jpg" : ".png"));
    std::ofstream(sheet.target.string() + ".xml") << xml.str();
}

std::vector<Sheet> readSheets(const fs::path& art, const fs::path& output)
{
    std::vector<Sheet> sheets;
    for (const char* kind : {"atlas", "images"})
        for (const auto& file : fs::recursive_directory_iterator(art / kind)) {
            if (file.path().extension() == ".xml") { // layouts go as they are
                const fs::path target = output / fs::relative(file.path(), art);
                fs::create_directories(target.parent_path());
                fs::copy_file(file.path(), target, fs::copy_options::overwrite_existing);
            }
            if (file.path().extension() != ".txt")
                continue;
            Sheet sheet;
            sheet.atlas = kind == std::string("atlas");
            // art/atlas/ui/hud.txt becomes atlas/ui/hud in the output, to which saveAtlas adds the
            // extensions; art/images/faces.txt becomes the folder assets/images/faces.
            sheet.target = output / (sheet.atlas ? "" : "assets") / fs::relative(file.path(), art).replace_extension();
            sheet.entries = readList(file.path());
            // Sized in advance, so that each job fills its own slot and the vector never moves
            // under another.
            sheet.pictures.resize(sheet.entries.size());
            fs::create_directories(sheet.atlas ? sheet.target.parent_path() : sheet.target);
            sheets.push_back(std::move(sheet));
        }
    return sheets;
}

} // namespace

} // namespace art

void packArt(const std::string& source, const std::string& output)
{
    using namespace art;
    const fs::path stampFile = fs::path(output) / "art.stamp";
    const std::string stamp = stampOf(source);
    if (readFile(stampFile) == stamp)
        return;
    fs::remove(stampFile); // only a whole run counts
    setenv("TJ_RESTART", "1B", 1); // a mark after each block of a JPEG, so that the game can cut large ones

    Recipes recipes;
    const City city = readCity(source);
    addFrames(recipes);
    addHud(recipes);
    addIcons(recipes);
    addEffects(recipes);
    addPortraits(recipes);
    addGuide(recipes);
    addScenes(recipes);
    addTown(recipes, city);
    addBuildings(recipes);
    addMap(recipes);

    std::vector<Sheet> sheets = readSheets(fs::path(source) / "art", output);
    std::vector<std::function<void()>> drawing, packing;
    // The jobs hold references to these sheets, so the vector must not grow from here on. The
    // index is copied, as the loop has moved on when a job runs.
    for (Sheet& sheet : sheets) {
        for (std::size_t i = 0; i < sheet.entries.size(); ++i)
            drawing.push_back([&, i] {
                std::unique_ptr<Canvas> picture = draw(sheet.entries[i], recipes, sheet.target);
                if (sheet.atlas)
                    sheet.pictures[i] = std::move(picture);
                else
                    savePicture(*picture, (sheet.target / sheet.entries[i].name).string());
            });
        if (sheet.atlas)
            packing.push_back([&] { saveAtlas(sheet); });
    }
    runAll(drawing);
    runAll(packing);
    // Written last: a run that ends in an exception before this leaves no stamp, and the next one
    // starts afresh. Deleting the stamp forces a full run.
    std::ofstream(stampFile) << stamp;
}
