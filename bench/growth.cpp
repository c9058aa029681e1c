// What one edit costs among few and among many: the second figure of each pair should be the first.
#include <benchmark/benchmark.h>

#include "client/Manager/QueueManager.h"
#include "runtime/controls/List.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"
#include "runtime/display/Image.h"

using namespace rt;

namespace {

using Crowd = std::vector<Ref<EventDispatcher>>;

// As many owners as the benchmark's argument says. The vector keeps them alive for as long as they
// are registered anywhere.
Crowd crowdOf(const benchmark::State& state)
{
    Crowd crowd;
    for (std::int64_t i = 0; i < state.range(0); ++i)
        crowd.push_back(make<EventDispatcher>());
    return crowd;
}

void listenerRemoved(benchmark::State& state)
{
    const Crowd crowd = crowdOf(state);
    const auto source = make<EventDispatcher>();
    for (const auto& each : crowd)
        source->on("change", each, [](Event&) {});
    std::size_t i = 0;
    // 7919 is prime and divides neither size, so the steps visit every member once before any
    // comes again: among 100 they go 0, 19, 38. The benchmarks below use the same stride.
    for (auto _ : state) {
        const auto& each = crowd[i++ * 7919 % crowd.size()];
        source->off(each);
        // Put back at once, so that each iteration finds the same number of listeners.
        source->on("change", each, [](Event&) {});
    }
}
BENCHMARK(listenerRemoved)->Arg(100)->Arg(10'000);

void keyRemoved(benchmark::State& state)
{
    std::vector<std::string> keys;
    Value object = Value::object();
    // emplace_back returns the stored key, so the list and the object are filled in one step.
    for (std::int64_t i = 0; i < state.range(0); ++i)
        object.set(keys.emplace_back("key " + std::to_string(i)), i);
    std::size_t i = 0;
    for (auto _ : state) {
        const std::string& key = keys[i++ * 7919 % keys.size()];
        object.remove(key);
        object.set(key, 1);
    }
}
BENCHMARK(keyRemoved)->Arg(100)->Arg(10'000);

void tweensStopped(benchmark::State& state)
{
    // Begins with a fresh loop, so that what an earlier benchmark left there doesn't count.
    Loop::reset(true);
    const Crowd crowd = crowdOf(state);
    for (const auto& each : crowd)
        Tween::to(each, 100);
    std::size_t i = 0;
    for (auto _ : state)
        Tween::stopAll(crowd[i++ * 7919 % crowd.size()]);
    Tween::endAll();
}
BENCHMARK(tweensStopped)->Arg(100)->Arg(10'000);

void frameCallRemoved(benchmark::State& state)
{
    Loop::reset(true);
    const Crowd crowd = crowdOf(state);
    for (const auto& each : crowd)
        Loop::get().onFrame(each, [](double) {});
    std::size_t i = 0;
    // The loop never advances here, so the empty callbacks don't run and only their registration
    // is measured.
    for (auto _ : state) {
        const auto& each = crowd[i++ * 7919 % crowd.size()];
        Loop::get().offFrame(each);
        Loop::get().onFrame(each, [](double) {});
    }
    Loop::reset();
}
BENCHMARK(frameCallRemoved)->Arg(100)->Arg(10'000);

void childReplaced(benchmark::State& state)
{
    const auto parent = make<Container>();
    for (std::int64_t i = 0; i < state.range(0); ++i)
        parent->addNew<Container>();
    std::size_t i = 0;
    for (auto _ : state) {
        const std::size_t place = i++ * 7919 % parent->children().size();
        parent->removeChild(parent->childAt(place), true);
        // The new child takes the place of the old one, which keeps the size and the other places
        // as they were. Making it is part of the time.
        parent->insert(make<Container>(), place);
    }
}
BENCHMARK(childReplaced)->Arg(100)->Arg(10'000);

/// For each child.
void containerEmptied(benchmark::State& state)
{
    const auto parent = make<Container>();
    for (auto _ : state) {
        // Filling is kept off the clock; only the emptying counts.
        state.PauseTiming();
        for (std::int64_t i = 0; i < state.range(0); ++i)
            parent->addNew<Container>();
        state.ResumeTiming();
        parent->clearChildren();
    }
    // Inverts the rate of children per second into the time for one child: 100 children in 2
    // microseconds give 20 nanoseconds. Compare this figure between the sizes, since the time of
    // an iteration grows with the number of children.
    state.counters["each"] = benchmark::Counter(static_cast<double>(state.range(0)),
                                                benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}
BENCHMARK(containerEmptied)->Arg(100)->Arg(10'000);

/// A row is drawn anew, another goes and one comes, and the list is laid out after each.
void rowEdited(benchmark::State& state)
{
    Value rows = Value::list();
    for (std::int64_t i = 0; i < state.range(0); ++i)
        rows.push(Value::object({{"id", i}}));
    const auto list = make<List>();
    list->setRowContent([](const Value&) { return make<Container>(); });
    list->setRowHeight(80);
    list->resize(640, 960);
    list->setDataProvider(rows);
    list->validate();
    ListCollection& data = *list->dataProvider();
    int i = 0;
    for (auto _ : state) {
        // The product is made in 64 bits, because an int would overflow after some 271,000
        // iterations.
        const int place = static_cast<int>(static_cast<std::int64_t>(i++) * 7919 % data.length());
        data.updateItemAt(place);
        // Laying out after every edit keeps the list from handling several edits in one go.
        list->validate();
        // One row goes before one comes, so place is still valid: of 100 rows with place 99, row
        // 49 goes, 99 remain, and the new one is added at the end.
        data.removeItemAt(place / 2);
        list->validate();
        data.addItemAt(Value::object({{"id", i}}), place);
        list->validate();
    }
}
BENCHMARK(rowEdited)->Arg(100)->Arg(10'000);

/// The server tells of a march again, then of a new one in place of another.
void marchReceived(benchmark::State& state)
{
    Loop::reset(true);
    const auto queues = make<game::QueueManager>();
    const auto march = [&](std::int64_t id) {
        const auto job = game::QueueData::of(game::QueueType::ARMY, 1000, 1000);
        job->data->id = id;
        queues->setMultiQueues(job, game::QueueType::ARMY);
    };
    for (std::int64_t i = 0; i < state.range(0); ++i)
        march(i);
    std::int64_t i = 0;
    for (auto _ : state) {
        // With n marches the ids from i to i + n - 1 are there. The middle one is sent again, i +
        // n is new and i is deleted. For n = 100 the first round repeats 50, adds 100 and drops 0,
        // leaving 1 to 100.
        march(i + state.range(0) / 2);
        march(i + state.range(0));
        queues->deleteQueueById(game::QueueType::ARMY, i++);
    }
    queues->reset();
}
BENCHMARK(marchReceived)->Arg(100)->Arg(10'000);

} // namespace
