/*
 * Times reading one number from a row found by its id, through the game's record table and through
 * a plain hash map. Both sides hold the same ids with the same numbers and are asked in the same
 * shuffled order, so the difference is the cost of the table itself.
 */
#include <cstdlib>
#include <new>
#include <unordered_map>

#include <benchmark/benchmark.h>

#include "client/App.h"
#include "client/vo/record/Records.h"

using namespace game;

namespace {

constexpr int kRows = 500;

/// Item ids as the game has them: in groups, with gaps.
int idOf(int row) { return 1000 + row / 20 * 100 + row % 20; }

/// The same ids in no order, as screens ask for them.
const std::vector<int>& askedIds()
{
    static const std::vector<int> ids = [] {
        std::vector<int> made;
        // The unsigned product wraps, and the shift leaves 24 bits, so the int can't be negative.
        // For i = 1 this gives row 389, id 2909.
        for (int i = 0; i < 4096; ++i)
            made.push_back(idOf(static_cast<int>(i * 2654435761u >> 8) % kRows));
        return made;
    }();
    return ids;
}

void loadItems()
{
    Value records = Value::list();
    Value recordHash = Value::object();
    for (int i = 0; i < kRows; ++i) {
        Value row = Value::object({{"id", idOf(i)},
                                   {"name", "name"},
                                   {"icon", i},
                                   {"des", "text"},
                                   {"uselevel", 1},
                                   {"itemType", 2},
                                   {"addItemType", 0},
                                   {"effectType", 22},
                                   {"buildingType", 0},
                                   {"effectNum", i * 1.5},
                                   {"effectTime", 0},
                                   {"containId", ""},
                                   {"costNum", i}});
        row.shareLayout(records[0]);
        records.push(row);
        // Leads from the id as text to the row's index: id 1105 to row 25.
        recordHash.set(std::to_string(idOf(i)), i);
    }
    App::database = Value::object({{"item", Value::object({{"records", records}, {"recordHash", recordHash}})}});
    // The table is static, so it has to let go of an earlier database before the next lookup.
    RItem::table.unbind();
}

void RecordLookup(benchmark::State& state)
{
    loadItems();
    std::size_t i = 0;
    // There are 4096 ids, a power of two, so the mask wraps the index without a division.
    for (auto _ : state)
        benchmark::DoNotOptimize(RItem::get(askedIds()[i++ & 4095])->costNum());
}
BENCHMARK(RecordLookup);

void HashMapLookup(benchmark::State& state)
{
    std::unordered_map<int, int> costs;
    for (int row = 0; row < kRows; ++row)
        costs[idOf(row)] = row;
    std::size_t i = 0;
    // Every id asked for comes from one of the rows above, so find always has a result.
    for (auto _ : state)
        benchmark::DoNotOptimize(costs.find(askedIds()[i++ & 4095])->second);
}
BENCHMARK(HashMapLookup);

} // namespace
