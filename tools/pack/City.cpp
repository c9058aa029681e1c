/*
 * Turns city.txt into lists of numbers held by the first word of their line, with the plots kept
 * apart by number. Outlines stay flat lists until asked for, when outline pairs them into points
 * and wallFront builds a closed shape from one edge.
 */
#include "City.h"

#include <stdexcept>

#include "Source.h"

City readCity(const std::string& content)
{
    City city;
    source::eachLine(content + "/city.txt", [&](std::string_view line) {
        const std::vector<std::string> words = source::words(line);
        std::vector<double> numbers;
        for (std::size_t i = 1; i < words.size(); ++i)
            numbers.push_back(std::stod(words[i]));
        if (words[0] == "at") {
            // The line "at 3 120 45" puts the spot (120, 45) under plot 3.
            city.plots[static_cast<int>(numbers.at(0))] = {numbers.at(1), numbers.at(2)};
            return;
        }
        // Lines with the same first word add up, so a long outline may run over several lines.
        std::vector<double>& held = city.lengths[words[0]];
        held.insert(held.end(), numbers.begin(), numbers.end());
    });
    return city;
}

double City::length(const std::string& name, std::size_t place) const
{
    const auto found = lengths.find(name);
    if (found == lengths.end() || place >= found->second.size())
        throw std::runtime_error("city.txt lacks " + name);
    return found->second[place];
}

Outline City::outline(const std::string& name) const
{
    Outline points;
    for (std::size_t i = 0; i + 1 < lengths.at(name).size(); i += 2)
        points.push_back({length(name, i), length(name, i + 1)});
    return points;
}

Outline City::wallFront() const
{
    const Outline top = outline("wallTop");
    // The edge runs forward, then backward shifted by wallHeight, so the border goes round without
    // crossing itself.
    Outline front = top;
    for (auto point = top.rbegin(); point != top.rend(); ++point)
        front.push_back({point->x, point->y + length("wallHeight")});
    return front;
}
