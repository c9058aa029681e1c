/*
 * Holds the document store to its promises: keys come back in order, a running step sees its own
 * changes, a roll back or a restart drops what wasn't committed, and a folder can be open only
 * once.
 */
#include <gtest/gtest.h>

#include "TempFolder.h"
#include "localserver/service/Storage.h"

using server::Storage;

namespace {

std::string names(const std::vector<Storage::Document>& documents)
{
    std::string all;
    for (const auto& [name, value] : documents)
        all += name + "=" + value.toText() + " ";
    return all;
}

} // namespace

TEST(Storage, KeepsDocumentsInOrderAndForgetsWhatWasNotCommitted)
{
    const TempFolder folder;
    auto storage = Storage::open(folder.at("state"));
    ASSERT_TRUE(storage);
    EXPECT_EQ(Storage::open(folder.at("state")), nullptr); // one server at a time
    // 10/a and 1-x/a begin like 1/ but lie outside that prefix, so the listing below must leave
    // them out.
    for (const char* name : {"1/b", "10/a", "1/a", "1-x/a"})
        storage->save("players", name, name);
    // Goes beyond 9 because keys are compared as text: without the padding to ten digits, 12 would
    // sort before 2.
    for (int line = 1; line <= 12; ++line)
        storage->add("chat", line);
    storage->commit();
    EXPECT_EQ(names(storage->all("players", "1/")), "1/a=1/a 1/b=1/b ");
    EXPECT_EQ(names(storage->latest("chat", 2)), "0000000012=12 0000000011=11 ");
    EXPECT_EQ(names(storage->latest("chat", 2, "0000000011")), "0000000010=10 0000000009=9 ");
    EXPECT_TRUE(storage->latest("chat/2", 2).empty());

    storage->save("players", "1/a", "new");
    storage->remove("players", "1/b");
    EXPECT_EQ(names(storage->all("players", "1/")), "1/a=new "); // the running step sees its own changes
    storage->rollBack();
    EXPECT_EQ(names(storage->all("players", "1/")), "1/a=1/a 1/b=1/b ");
    storage->remove("players", "1/b");
    storage = nullptr; // killed
    storage = Storage::open(folder.at("state"));
    EXPECT_EQ(names(storage->all("players", "1/")), "1/a=1/a 1/b=1/b ");
}
