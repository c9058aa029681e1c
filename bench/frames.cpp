/*
 * Measures what it costs to turn a compressed JSON message into values, once with the bare
 * libraries and once through the game's own way of receiving, up to the handler. Both benchmarks
 * build the same city message and deflate it before the clock starts. Both count the bytes of the
 * uncompressed text, so their rates compare directly at each size.
 */
#include <benchmark/benchmark.h>
#include <libdeflate.h>
#include <simdjson.h>

#include "client/App.h"
#include "client/core/AppEvent.h"
#include "client/core/Log.h"
#include "client/net/Conn.h"
#include "protocol/City.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/net/TcpSocket.h"

using namespace game;

namespace {

/// A city message with that many buildings: 1 is a small update, 400 a list of everything.
std::string cityMessage(int buildings)
{
    Value list = Value::list();
    // The numbers differ from row to row: building 1 has id 2, lv 7, time 977 and the name "plot
    // 31".
    for (int i = 0; i < buildings; ++i)
        list.push(Value::object({{"id", 1 + i % 17},
                                 {"pos", i},
                                 {"lv", i * 7 % 21},
                                 {"state", i % 3},
                                 {"time", i * 977},
                                 {"name", "plot " + std::to_string(i * 31)}}));
    return json::write(Value::object({{"food", 120500}, {"water", 98000.5}, {"builds", list}}));
}

/// The libraries alone, with everything reused that can be.
void frameByLibrariesAlone(benchmark::State& state)
{
    const std::string text = cityMessage(static_cast<int>(state.range(0)));
    const std::string body = rt::zlib::deflate(text);
    // The parser may read past the end of the text, so the buffer has that much room behind it.
    std::string room(text.size() + simdjson::SIMDJSON_PADDING, '\0');
    libdeflate_decompressor* inflater = libdeflate_alloc_decompressor();
    simdjson::dom::parser parser;
    for (auto _ : state) {
        std::size_t length = 0;
        // The limit is the size of the text without the padding, which therefore stays free.
        libdeflate_zlib_decompress(inflater, body.data(), body.size(), room.data(), text.size(), &length);
        simdjson::dom::element document;
        // With false the parser works on this buffer without a copy, which is why the padding must
        // be there.
        benchmark::DoNotOptimize(parser.parse(room.data(), length, false).get(document));
    }
    libdeflate_free_decompressor(inflater);
    state.SetBytesProcessed(static_cast<std::int64_t>(text.size()) * state.iterations());
}

void frameToItsHandler(benchmark::State& state)
{
    const std::string text = cityMessage(static_cast<int>(state.range(0)));
    const std::string body = rt::zlib::deflate(text);
    Log::printed = false; // what a terminal costs isn't ours
    std::int64_t food = 0;
    // The handler is shared by the process and refers to a local, so it has to be cleared before
    // this function returns.
    Conn::processHandler = [&](const Value& message) { food += message["data"]["food"].toInt(); };
    for (auto _ : state)
        Conn::receive(Protocol::S_BUILD_DATA, body);
    Conn::processHandler = nullptr;
    benchmark::DoNotOptimize(food);
    state.SetBytesProcessed(static_cast<std::int64_t>(text.size()) * state.iterations());
}

} // namespace

BENCHMARK(frameByLibrariesAlone)->Arg(1)->Arg(40)->Arg(400);
BENCHMARK(frameToItsHandler)->Arg(1)->Arg(40)->Arg(400);
