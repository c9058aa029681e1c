/*
 * Stores JSON documents by collection and name in one SQLite table, through statements that are
 * prepared once and reused. The first write opens a transaction, and later writes join it until
 * `commit` or `rollBack` ends it; reads see what it has written so far. SQLite's autocommit flag
 * tells whether a transaction is open, so nothing else keeps track of that. A query that fails
 * while running throws and leaves the transaction to the caller.
 */
#include "localserver/service/Storage.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sqlite3.h>
#include <sstream>
#include <stdexcept>

#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

// Indexes `kStatements` and, as `prepare` keeps that order, `statements_` too: change both lists
// together.
enum Statement { Load, Save, Remove, All, Latest };
// Saving an equal body updates no row, so `changes` doesn't count it.
constexpr const char* kStatements[] = {
    "SELECT body FROM documents WHERE collection = ?1 AND name = ?2",
    "INSERT INTO documents VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET body = excluded.body WHERE body <> excluded.body",
    "DELETE FROM documents WHERE collection = ?1 AND name = ?2",
    "SELECT name, body FROM documents WHERE collection = ?1 AND name >= ?2 AND name < ?3 ORDER BY name",
    "SELECT name, body FROM documents WHERE collection = ?1 AND name < ?2 ORDER BY name DESC LIMIT ?3",
};

/// No second server comes in. With a write-ahead log, NORMAL keeps the order of commits on the disk without
/// waiting for it each time: a killed process loses nothing, a power failure perhaps the last moments, as a whole.
constexpr const char* kSetUp = "PRAGMA locking_mode = EXCLUSIVE;"
                               "PRAGMA journal_mode = WAL;"
                               "PRAGMA synchronous = NORMAL;"
                               "CREATE TABLE IF NOT EXISTS documents (collection TEXT NOT NULL, name TEXT NOT NULL,"
                               " body TEXT NOT NULL, PRIMARY KEY (collection, name));"
                               "BEGIN IMMEDIATE; COMMIT";

constexpr std::string_view kAfterAll = "\xFF"; // no text has this byte

} // namespace

std::optional<std::string> readFile(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return std::nullopt;
    std::ostringstream bytes;
    bytes << file.rdbuf();
    return std::move(bytes).str();
}

/// One run of a prepared statement.
class Storage::Query {
public:
    Query(Storage& storage, Statement statement, std::initializer_list<std::string_view> texts)
        : storage_(storage), statement_(storage.statements_[statement])
    {
        // The texts aren't copied (`SQLITE_STATIC`), so they must outlive the query. A view
        // without data is bound as "", since a null pointer would bind NULL, which equals nothing.
        for (const std::string_view text : texts)
            sqlite3_bind_text(statement_, ++bound_, text.data() ? text.data() : "", static_cast<int>(text.size()), SQLITE_STATIC);
    }
    ~Query()
    {
        // Makes the shared statement ready for its next run; two queries of the same kind can't be
        // under way at once.
        sqlite3_reset(statement_);
        sqlite3_clear_bindings(statement_);
    }
    Query(const Query&) = delete;

    void bind(int number) { sqlite3_bind_int(statement_, ++bound_, number); }
    /// False after the last row.
    bool next()
    {
        const int result = sqlite3_step(statement_);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            throw std::runtime_error(std::string("storage: ") + sqlite3_errmsg(storage_.database_));
        return result == SQLITE_ROW;
    }
    std::string_view text(int column) const
    {
        // The text is asked for before its size, as SQLite wants it. The view lasts only until the
        // next step or reset.
        const auto* bytes = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
        return {bytes ? bytes : "", static_cast<std::size_t>(sqlite3_column_bytes(statement_, column))};
    }
    Value value(int column) const { return rt::json::read(text(column)).value_or(Value()); }
    std::vector<Document> documents()
    {
        std::vector<Document> found;
        while (next())
            found.push_back({std::string(text(0)), value(1)});
        return found;
    }

private:
    Storage& storage_;
    sqlite3_stmt* statement_;
    int bound_ = 0;
};

std::unique_ptr<Storage> Storage::open(const std::string& folder)
{
    namespace fs = std::filesystem;
    std::error_code error;
    if (!folder.empty() && fs::create_directories(folder, error))
        fs::permissions(folder, fs::perms::owner_all, error);
    sqlite3* database = nullptr;
    const std::string path = folder.empty() ? ":memory:" : folder + "/game.db";
    const bool opened = sqlite3_open(path.c_str(), &database) == SQLITE_OK;
    // Owns the handle even if opening failed, as SQLite usually gives one then too and it must be
    // closed. The message below needs it while `storage` still lives.
    std::unique_ptr<Storage> storage(new Storage(database));
    if (opened && storage->prepare())
        return storage;
    std::fprintf(stderr, "localserver: %s cannot be used: %s\n", path.c_str(), sqlite3_errmsg(database));
    return nullptr;
}

bool Storage::prepare()
{
    // The empty transaction at the end of `kSetUp` makes sure the lock is taken now, so a second
    // server fails here and not at its first save.
    if (sqlite3_exec(database_, kSetUp, nullptr, nullptr, nullptr) != SQLITE_OK)
        return false;
    for (const char* text : kStatements) {
        sqlite3_stmt* statement = nullptr;
        if (sqlite3_prepare_v3(database_, text, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) != SQLITE_OK)
            return false;
        statements_.push_back(statement);
    }
    return true;
}

Storage::~Storage()
{
    // Statements go first: `sqlite3_close` refuses while one is left. A transaction still open is
    // undone.
    for (sqlite3_stmt* statement : statements_)
        sqlite3_finalize(statement);
    sqlite3_close(database_);
}

Value Storage::load(std::string_view collection, std::string_view name)
{
    Query query(*this, Load, {collection, name});
    return query.next() ? query.value(0) : Value();
}

void Storage::save(std::string_view collection, std::string_view name, const Value& value)
{
    begin();
    const std::string body = rt::json::write(value);
    Query(*this, Save, {collection, name, body}).next();
}

std::string Storage::add(std::string_view collection, const Value& value, std::int64_t most)
{
    // Ten digits with leading zeros give names the order of their numbers: 9 and 10 become
    // 0000000009 and 0000000010, while a plain "10" would sort before "9".
    const auto nameOf = [](std::int64_t number) {
        const std::string digits = std::to_string(number);
        return std::string(10 - std::min<std::size_t>(10, digits.size()), '0') + digits;
    };
    const auto last = latest(collection, 1);
    // Counts on from the newest name there is, so removing the newest frees its number for the
    // next.
    const std::int64_t number = last.empty() ? 1 : static_cast<std::int64_t>(rt::num::parseDigits(last.front().name)) + 1;
    save(collection, nameOf(number), value);
    // With `most` at 100, number 103 removes number 3 and leaves 4 to 103. One goes at a time, so
    // a lower `most` later on doesn't clear the older ones.
    if (most > 0 && number > most)
        remove(collection, nameOf(number - most));
    return nameOf(number);
}

void Storage::remove(std::string_view collection, std::string_view name)
{
    begin();
    Query(*this, Remove, {collection, name}).next();
}

std::vector<Storage::Document> Storage::all(std::string_view collection, std::string_view beginning)
{
    // For "ab" the range ends before "ab\xFF": "abc" is found, "ac" isn't. An empty beginning
    // finds the whole collection.
    const std::string end = std::string(beginning) + std::string(kAfterAll);
    return Query(*this, All, {collection, beginning, end}).documents();
}

std::vector<Storage::Document> Storage::latest(std::string_view collection, int count, std::string_view before)
{
    // Newest first. To read further back, pass the last name received as `before`.
    Query query(*this, Latest, {collection, before.empty() ? kAfterAll : before});
    query.bind(count);
    return query.documents();
}

void Storage::begin()
{
    // Called for each write, not just the first of a transaction, and again by `commit`.
    if (beforeWrite)
        beforeWrite();
    if (sqlite3_get_autocommit(database_) && sqlite3_exec(database_, "BEGIN IMMEDIATE", nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(std::string("storage: ") + sqlite3_errmsg(database_));
}

void Storage::commit()
{
    if (sqlite3_get_autocommit(database_))
        return;
    if (beforeWrite)
        beforeWrite();
    if (sqlite3_exec(database_, "COMMIT", nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(std::string("storage: ") + sqlite3_errmsg(database_));
}

// Counts from the opening of the database, so it takes two calls to see whether something was
// written between them.
int Storage::changes() const { return sqlite3_total_changes(database_); }

void Storage::rollBack()
{
    // SQLite may have rolled back by itself after an error such as a full disk; another ROLLBACK
    // would then fail.
    if (!sqlite3_get_autocommit(database_))
        sqlite3_exec(database_, "ROLLBACK", nullptr, nullptr, nullptr);
}

} // namespace server
