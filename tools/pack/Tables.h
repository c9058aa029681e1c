#pragma once

#include <string>
#include <string_view>

#include "Schema.h"
#include "Texts.h"
#include "runtime/data/Value.h"

/// An empty table as the game reads it: the rows, and where each id stands.
rt::Value newTable();
void addRow(rt::Value& table, const rt::Value& row);

/// Reads one table from its file. The texts that it shows go into `texts`.
rt::Value readTable(const std::string& path, const TableShape& shape, Texts& texts);

/// All tables of a content folder.
rt::Value readDatabase(const std::string& content, Texts& texts);

std::string withLineBreaks(std::string_view text); ///< "\n" written out becomes a line break
