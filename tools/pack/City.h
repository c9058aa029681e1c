#pragma once

#include <map>
#include <string>
#include <vector>

struct Spot {
    double x = 0;
    double y = 0;
};
using Outline = std::vector<Spot>;

/// The layout of the town, from city.txt.
struct City {
    std::map<std::string, std::vector<double>> lengths; ///< every line but the plots, by its first word
    std::map<int, Spot> plots;

    double length(const std::string& name, std::size_t place = 0) const;
    Outline outline(const std::string& name) const;
    /// The front of the wall in its plot's points.
    Outline wallFront() const;
};

City readCity(const std::string& content);
