/*
 * Returns two folders from macros that the build must define.
 */
#include "Paths.h"

std::string contentDir() { return CONTENT_DIR; }
std::string sourceDir() { return SOURCE_DIR; }
