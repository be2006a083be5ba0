/*
 * Checks digests, whole-file reading and writing, the filter for plain names, and zip archives.
 * File tests work in a temporary folder. The zip tests first read back what MakeZip wrote, then
 * alter the bytes of a good archive and check which entries can still be read and which throw.
 */
#include "engine/outside/digest.h"
#include "engine/outside/files.h"
#include "engine/outside/zip.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <cstring>

using namespace engine;
using testing::ElementsAre;

namespace
{
TEST(Digest, MatchesThePublishedExamples)
{
    EXPECT_EQ(Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    // The length is given because the text holds zero bytes, at which a plain literal would end.
    EXPECT_EQ(Md5(std::string_view("\x32\0\0\0\xF4\x01\0\0", 8)).size(), 32u);
}

TEST(Files, AreReadAndReplacedWhole)
{
    TemporaryFolder folder;
    auto path = folder.Path() / "configs" / "hash.csv";
    std::string big(200'000, 'x');
    // The folder "configs" does not exist yet; writing creates it.
    WriteFile(path, big);
    EXPECT_EQ(ReadFile(path), big);
    WriteFile(path, "\xEF\xBB\xBFname");
    // Three bytes of byte order mark and four letters make 7. ReadFile keeps the mark, ReadText
    // drops it.
    EXPECT_EQ(ReadFile(path).size(), 7u);
    EXPECT_EQ(ReadText(path), "name");
    // After two writes the folder holds one entry, so no helper file is left behind.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(path.parent_path()), {}), 1);
    // A folder fails like a missing file does, with an error that begins with the path.
    for (auto& wrong : {folder.Path() / "missing.txt", folder.Path()})
        try
        {
            ReadFile(wrong);
            ADD_FAILURE() << wrong;
        }
        catch (const std::runtime_error& error)
        {
            EXPECT_THAT(error.what(), testing::StartsWith(wrong.string() + ": "));
        }
}

TEST(Files, TakePlainNamesFromOutside)
{
    for (std::string_view name : {"level_1.json", "a", "x..y", "größe"})
        EXPECT_TRUE(IsPlainName(name)) << name;
    for (std::string name : {"", ".", "..", ".profile", "a/b", "/etc/passwd", "..\\x"})
        EXPECT_FALSE(IsPlainName(name)) << name;
    EXPECT_FALSE(IsPlainName(std::string_view("a\0b", 3)));
}

TEST(Zip, ReadsWhatItWrites)
{
    OrderedMap<std::string, std::string> files{
        {"b.csv", "name,value"}, {"größe/a.json", std::string(300'000, 'a')}, {"empty", ""}};
    auto bytes = MakeZip(files);
    // 300,000 equal letters pack into very little, which also makes such an entry fit to test the
    // limit on unpacked size.
    EXPECT_LT(bytes.size(), 2000u);
    EXPECT_EQ(bytes, MakeZip(files));
    ZipArchive archive(bytes);
    EXPECT_THAT(archive.Names(), ElementsAre("b.csv", "größe/a.json", "empty"));
    for (std::size_t i = 0; i < 3; i++)
        EXPECT_EQ(archive.Read(i), files.At(i).second);
}

TEST(Zip, BelievesNothing)
{
    auto bytes = MakeZip({{"a.json", std::string(300'000, 'a')}, {"b.json", "b"}});
    EXPECT_THROW(ZipArchive("no archive"), std::runtime_error);
    EXPECT_THROW(ZipArchive(""), std::runtime_error);
    EXPECT_THROW(ZipArchive(bytes.substr(0, bytes.size() / 2)), std::runtime_error);

    // Opening works, since the limit of 100,000 bytes is met when the entry of 300,000 is read.
    ZipArchive bomb(bytes, 100'000);
    EXPECT_THROW(bomb.Read(0), std::runtime_error);

    // The directory at the archive's end says how long each entry is: packed at its 20th byte, unpacked at its 24th.
    auto withSize = [&](std::size_t entry, std::size_t at, std::uint32_t size)
    {
        auto lie = bytes;
        auto directory = lie.find("PK\x01\x02");
        // Each further search starts one byte behind the last match, or it would find the same
        // directory entry again.
        for (; entry > 0; entry--)
            directory = lie.find("PK\x01\x02", directory + 1);
        std::memcpy(lie.data() + directory + at, &size, 4);
        return lie;
    };
    // A wrong unpacked size, too small or huge, does no harm: the entry still comes out at its
    // real length.
    for (std::uint32_t size : {3u, 0xFFFFFFF0u})
        EXPECT_EQ(ZipArchive(withSize(0, 24, size)).Read(0).size(), 300'000u);
    // A wrong packed size does matter: 3 bytes cut the data short, and a million reach beyond the
    // archive's end.
    EXPECT_THROW(ZipArchive(withSize(0, 20, 3)).Read(0), std::runtime_error);
    EXPECT_THROW(ZipArchive(withSize(1, 20, 1'000'000)).Read(1), std::runtime_error);

    auto damaged = bytes;
    // Changes the byte right behind the first "b.json" in the archive, six letters on. The first
    // entry still reads whole, the second throws.
    damaged[damaged.find("b.json") + 6] = 'c';
    EXPECT_EQ(ZipArchive(damaged).Read(0).size(), 300'000u);
    EXPECT_THROW(ZipArchive(damaged).Read(1), std::runtime_error);
}
}
