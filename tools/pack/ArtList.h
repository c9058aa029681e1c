#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "ArtCanvas.h"
#include "City.h"

namespace art {

/// What follows the recipe's name on a line of a picture list.
class Args {
public:
    explicit Args(std::vector<std::string> words) : words_(std::move(words)) {}
    std::size_t size() const { return words_.size(); }
    std::string text(std::size_t i, const std::string& otherwise = {}) const { return i < words_.size() ? words_[i] : otherwise; }
    double number(std::size_t i, double otherwise = 0) const { return i < words_.size() ? std::stod(words_[i]) : otherwise; }
    Colour colour(std::size_t i, const std::string& otherwise) const { return art::colour(text(i, otherwise)); }

private:
    std::vector<std::string> words_;
};

using Recipe = std::function<void(Canvas&, const Args&)>;
using Recipes = std::map<std::string, Recipe>;

void addFrames(Recipes& recipes);
void addHud(Recipes& recipes);
void addIcons(Recipes& recipes);
void addEffects(Recipes& recipes);
void addPortraits(Recipes& recipes);
void addGuide(Recipes& recipes);
void addScenes(Recipes& recipes);
void addBuildings(Recipes& recipes);
void addMap(Recipes& recipes);
void addTown(Recipes& recipes, const City& city); ///< the city must outlive the recipes

/// The ground of a row, also for pictures that contain one.
void card(Canvas& c, const Args& args);

/// One picture of a list: its name, size, and how it is drawn.
struct Entry {
    std::string name;
    int width, height;
    std::string recipe;
    std::vector<std::string> args;
};

/// Lines of `name WIDTHxHEIGHT recipe args...`. `name{01-15}` stands for a row of pictures, and
/// `$` among the arguments for the number.
std::vector<Entry> readList(const std::string& file);

} // namespace art
