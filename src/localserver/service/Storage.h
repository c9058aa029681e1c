#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Using.h"

struct sqlite3;
struct sqlite3_stmt;

namespace server {

/// Named JSON documents in collections, all in one database. What is written lasts from the next `commit`, all
/// of it or nothing, also when the power fails. `LocalServer` commits at the end of each step.
///
/// A feature whose documents are many, such as letters or lines of a chat, writes them here one by one, and
/// keeps no copy of them: what it reads is always what the running step has made of them.
class Storage {
public:
    struct Document {
        std::string name;
        Value value;
    };

    /// In memory for an empty folder. Null when the folder can't be used, or another server uses it.
    static std::unique_ptr<Storage> open(const std::string& folder);
    ~Storage();
    Storage(const Storage&) = delete;

    /// Null when there is none.
    Value load(std::string_view collection, std::string_view name);
    /// Costs next to nothing when the document is like that already.
    void save(std::string_view collection, std::string_view name, const Value& value);
    /// Under a name that comes after all others of the collection; returns it. With `most`, the latest so many stay.
    std::string add(std::string_view collection, const Value& value, std::int64_t most = 0);
    void remove(std::string_view collection, std::string_view name);

    /// In the order of their names; only those whose names begin so.
    std::vector<Document> all(std::string_view collection, std::string_view beginning = {});
    /// The last ones, newest first; only those that come before a name.
    std::vector<Document> latest(std::string_view collection, int count, std::string_view before = {});

    /// Both throw when the disk refuses, as `save`, `add` and `remove` do. Then `rollBack` forgets the step.
    void commit();
    void rollBack();

    /// Documents that were changed, added or removed since the server started, committed or not.
    int changes() const;

    /// For tests: runs before each write and each commit. Throws to refuse it.
    std::function<void()> beforeWrite;

private:
    class Query;
    explicit Storage(sqlite3* database) : database_(database) {}
    bool prepare();
    void begin();

    sqlite3* database_;
    std::vector<sqlite3_stmt*> statements_;
};

std::optional<std::string> readFile(const std::string& path);

} // namespace server
