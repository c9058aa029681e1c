/*
 * Lets several threads, the caller's among them, draw job numbers from one shared counter until
 * none are left.
 */
#include "Jobs.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>

void runAll(const std::vector<std::function<void()>>& jobs)
{
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex lock;
    const auto work = [&] {
        for (std::size_t i; (i = next++) < jobs.size();)
            try {
                jobs[i]();
            } catch (...) {
                const std::lock_guard hold(lock);
                failure = std::current_exception();
                // Stops the others from drawing new jobs; those already running still finish.
                next = jobs.size();
            }
    };
    std::vector<std::thread> threads;
    // Counts from 1 because the caller works too; hardware_concurrency may be 0.
    for (unsigned i = 1; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    work();
    for (std::thread& thread : threads)
        thread.join();
    if (failure)
        std::rethrow_exception(failure);
}
