/*
 * Loads the texts, builds the database from the tables with them, adds the word table and writes
 * the whole as deflated AMF3. A second small file carries the stamp that tells of a change.
 */
#include "Database.h"

#include <algorithm>
#include <chrono>
#include <filesystem>

#include "Source.h"
#include "Tables.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Xml.h"
#include "runtime/data/Zlib.h"

namespace {

constexpr std::int64_t kFirstStamp = 1445936808547;

std::string stampFile(std::int64_t stamp)
{
    rt::Xml root("root");
    rt::Xml item("item");
    item.setAttribute("name", "data.bytes");
    // The attribute is called md5 but carries the stamp as a decimal number, not a hash of the
    // bytes.
    item.setAttribute("md5", std::to_string(stamp));
    root.add(item);
    return root.write();
}

} // namespace

void packDatabase(const std::string& content, const std::string& output)
{
    Texts texts;
    texts.readLanguages(content + "/texts");
    rt::Value database = readDatabase(content, texts);
    database.set("word", texts.wordTable());
    const std::string bytes = rt::zlib::deflate(rt::amf3::write(database));

    // Players keep a copy until a greater stamp comes, so the stamp is the time of the last real change.
    const std::string file = output + "/assets/data.bytes", stamp = output + "/assets/hash.xml";
    // The stamp file must exist too, or a lost one would stay lost while the data is unchanged.
    if (std::filesystem::exists(file) && std::filesystem::exists(stamp) && source::read(file) == bytes)
        return;
    const std::int64_t now =
        std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
    source::write(file, bytes);
    // A clock set too early still gives at least kFirstStamp.
    source::write(stamp, stampFile(std::max(now, kFirstStamp)));
}
