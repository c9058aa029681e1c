#pragma once

#include <string>

/// Packs the tables into assets/data.bytes and its stamp into assets/hash.xml.
void packDatabase(const std::string& content, const std::string& output);
