#pragma once

#include <functional>
#include <vector>

/// Runs the jobs on all cores; the first failure is thrown when all threads have ended.
void runAll(const std::vector<std::function<void()>>& jobs);
