/*
 * Checks that SavedValues keeps its values through restarts, sudden kills, damaged or missing
 * files, lack of room and missing permissions. RunAndKill plays a game that dies without cleaning
 * up, by running work in a child process and killing it; the test then opens the same file and
 * looks at what is left. Objects live in inner scopes or as temporaries because one must be closed
 * before the next can open the file.
 */
#include "engine/base/log.h"
#include "engine/outside/saved_values.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <csignal>
#include <fstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace engine;

namespace
{
class SavedValuesTest : public testing::Test
{
protected:
    // Opening for both reading and writing keeps the rest of the file, which writing alone would
    // cut to nothing.
    static void Overwrite(const std::filesystem::path& file, int at, const std::string& bytes)
    {
        std::fstream stream(file, std::ios::binary | std::ios::in | std::ios::out);
        stream.seekp(at);
        stream << bytes;
    }
    // What a program killed while it ran this leaves behind.
    template <class Work>
    void RunAndKill(int afterMicroseconds, Work work)
    {
        // The child writes a byte here once it has reached the point the test needs, and the
        // parent waits for it, so the kill can't come too early.
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        pid_t child = fork();
        // The child must never return into the test, or the tests would go on in two processes; it
        // waits here until it is killed.
        if (child == 0)
        {
            work([&] { (void)!write(ready[1], "!", 1); });
            pause();
        }
        char byte;
        ASSERT_EQ(read(ready[0], &byte, 1), 1);
        usleep(afterMicroseconds);
        // This signal can't be caught, so no destructor runs in the child and nothing is saved on
        // the way out.
        kill(child, SIGKILL);
        // Once this returns the child is really gone, along with its open files and locks, and the
        // file can be opened again.
        waitpid(child, nullptr, 0);
        close(ready[0]);
        close(ready[1]);
    }

    // It must be declared before _file, which is made from its path.
    TemporaryFolder _folder;
    std::filesystem::path _file = _folder.Path() / "data" / "saved.db";
};

TEST_F(SavedValuesTest, KeepsEveryKindOfValue)
{
    {
        SavedValues saved(_file);
        saved.Set("coins", 5);
        saved.Set("volume", 0.1f);
        // The length is given because the text contains a zero byte: 7 characters, the zero and 2
        // bytes for the accented letter make 10.
        saved.Set("name", std::string("O'Brien\0\xc3\xa9", 10));
        saved.Set("digits", "123");
        saved.Set("gone", 1);
        saved.Save();
        // Neither this nor the next change is followed by Save; the end of the object has to keep
        // them.
        saved.Delete("gone");
        saved.Set("coins", -7);
    }
    SavedValues saved(_file);
    EXPECT_EQ(saved.Get("coins", 0), -7);
    EXPECT_EQ(saved.Get("volume", 0.0f), 0.1f);
    EXPECT_EQ(saved.Get("name", std::string()), std::string("O'Brien\0\xc3\xa9", 10));
    EXPECT_EQ(saved.Get("digits", std::string()), "123");
    // Text isn't turned into a number, even if it looks like one, so the default comes back.
    EXPECT_EQ(saved.Get("digits", 9), 9);
    EXPECT_FALSE(saved.Has("gone"));
    EXPECT_EQ(saved.All().size(), 4u);
    saved.DeleteAll();
    saved.Set("new", 1);
    saved.Save();
    EXPECT_EQ(saved.All().size(), 1u);
}

TEST_F(SavedValuesTest, SurvivesAKillAtAnyMoment)
{
    // The different delays let the kill hit the saving loop at different moments.
    for (int afterMicroseconds : {0, 300, 1000, 5000, 20000})
    {
        RunAndKill(afterMicroseconds,
                   [&](auto ready)
                   {
                       SavedValues saved(_file);
                       saved.Set("first", 1);
                       saved.Set("second", 1);
                       saved.Save();
                       // One save is complete before the kill is allowed, so at least 1 must be
                       // found afterwards.
                       ready();
                       for (int i = 2;; i++)
                       {
                           saved.Set("first", i);
                           saved.Set("second", i);
                           saved.Save();
                       }
                   });
        SavedValues saved(_file);
        EXPECT_GE(saved.Get("first", 0), 1);
        // Both values are set before each Save, so different ones would mean that half a save got
        // through. The defaults differ as well, lest two missing values pass as equal.
        EXPECT_EQ(saved.Get("first", 0), saved.Get("second", -1));
    }
}

TEST_F(SavedValuesTest, SetsADamagedFileAside)
{
    std::vector<std::string> errors;
    LogListener listener([&](Severity severity, std::string_view message)
                         { severity == Severity::Error ? errors.emplace_back(message) : ""; });
    std::filesystem::create_directories(_file.parent_path());
    for (std::string text : {"This is no database, but maybe somebody's progress. ", "And this is another one. "})
    {
        // Doubling eight times makes 256 copies of the sentence.
        for (int i = 0; i < 8; i++)
            text += text;
        std::ofstream(_file) << text;
        SavedValues saved(_file);
        EXPECT_TRUE(saved.All().empty());
    }
    // Each damaged file is kept under a number of its own, so the second doesn't replace the
    // first.
    for (auto [name, start] : {std::pair{"saved.db.damaged1", "This is"}, std::pair{"saved.db.damaged2", "And this"}})
    {
        std::ifstream kept(_file.parent_path() / name);
        std::string text((std::istreambuf_iterator<char>(kept)), {});
        EXPECT_TRUE(text.starts_with(start)) << name;
    }
    // Two errors are logged for each of the two files.
    EXPECT_EQ(errors.size(), 4u);
}

// Whatever has become of the file, and also when the program dies before it has written it anew.
TEST_F(SavedValuesTest, GoesBackToTheLastEndWhenTheFileIsSpoilt)
{
    for (int coins : {1, 2, 3})
    {
        SavedValues saved(_file);
        saved.Set("coins", coins);
        saved.Set("level", 1);
    }
    // The plus turns each lambda into a plain function pointer; without it they would have
    // different types and couldn't share a list.
    for (auto& spoil : {+[](const std::filesystem::path& file) { std::filesystem::resize_file(file, 100); },
                        +[](const std::filesystem::path& file) { std::filesystem::resize_file(file, 0); },
                        +[](const std::filesystem::path& file) { std::filesystem::remove(file); },
                        +[](const std::filesystem::path& file) { Overwrite(file, 4096 + 3, {0, 1}); }}) // one value
    {
        spoil(_file);
        // The first program to meet the damage dies right after opening, so the values must still
        // be recoverable for the next one.
        RunAndKill(0,
                   [&](auto ready)
                   {
                       SavedValues saved(_file);
                       ready();
                       pause();
                   });
        SavedValues saved(_file);
        EXPECT_TRUE(saved.IsOlder());
        EXPECT_EQ(saved.Get("coins", 0), 3);
    }
    // The last object of the loop closed properly, so the file is whole again and no longer counts
    // as older.
    EXPECT_FALSE(SavedValues(_file).IsOlder());
    EXPECT_EQ(SavedValues(_file).Get("coins", 0), 3);
}

TEST_F(SavedValuesTest, LosesNothingThatWasSavedToTheDisk)
{
    RunAndKill(0,
               [&](auto ready)
               {
                   SavedValues saved(_file);
                   saved.Set("coins", 100);
                   saved.SaveToDisk();
                   // This value is saved but not to the disk, so once the file is emptied the 100
                   // from SaveToDisk is what comes back.
                   saved.Set("coins", 101);
                   saved.Save();
                   ready();
                   pause();
               });
    std::filesystem::resize_file(_file, 0);
    EXPECT_EQ(SavedValues(_file).Get("coins", 0), 100);
    // Deleting everything must reach the copy too, or the old coins would return at the next
    // start.
    SavedValues(_file).DeleteAll();
    EXPECT_TRUE(SavedValues(_file).All().empty()) << "who wants to begin anew does";
}

// The file is gone, and there is no room to write it anew.
TEST_F(SavedValuesTest, KeepsItsCopyUntilAllOfItIsInTheFile)
{
    {
        SavedValues saved(_file);
        saved.Set("coins", 3);
        saved.Set("rooms", std::string(100000, 'x'));
    }
    std::filesystem::remove(_file);
    RunAndKill(0,
               [&](auto ready)
               {
                   // Writing past the limit would otherwise end the process by this signal;
                   // ignored, the write fails with an error that the program can handle.
                   signal(SIGXFSZ, SIG_IGN);
                   // The limit of 50,000 bytes is less than the 100,000 of "rooms", so the file
                   // can't be written completely.
                   rlimit room{50000, 50000};
                   setrlimit(RLIMIT_FSIZE, &room);
                   SavedValues saved(_file);
                   saved.Save();
                   // Even when asked to renew the copy now, it must not give up the good one for
                   // an incomplete file.
                   saved.KeepCopy();
                   ready();
                   pause();
               });
    EXPECT_EQ(SavedValues(_file).Get("coins", 0), 3);
}

// All can be read, and nothing written.
TEST_F(SavedValuesTest, BeginsAnotherFileWhenItCantBeChanged)
{
    const std::string Long(10000, 'x');
    {
        SavedValues saved(_file);
        saved.Set("coins", 1);
        saved.Set("long", Long);
    }
    Overwrite(_file, 32, {0x7f, 0, 0, 0, 0, 0, 0, 5}); // its list of free pages leads nowhere
    {
        SavedValues saved(_file);
        // Reading still works, so nothing older is needed; the trouble begins only when the next
        // value has to be stored.
        EXPECT_FALSE(saved.IsOlder());
        saved.Set("longer", Long + Long);
        saved.Save();
        EXPECT_TRUE(saved.IsSaved());
    }
    SavedValues saved(_file);
    // The value from before the damage must be there as well as the new one.
    EXPECT_EQ(saved.Get("coins", 0), 1);
    EXPECT_EQ(saved.Get("longer", std::string()), Long + Long);
}

TEST_F(SavedValuesTest, LeavesAloneWhatItMayNotRead)
{
    {
        SavedValues saved(_file);
        saved.Set("coins", 5);
    }
    using std::filesystem::perms;
    // The folders are open to everyone, so that only the file itself refuses to be read.
    std::filesystem::permissions(_folder.Path(), perms::all);
    std::filesystem::permissions(_file.parent_path(), perms::all);
    std::filesystem::permissions(_file, perms::none);
    // Root may read everything.
    constexpr uid_t Nobody = 65534;
    uid_t user = geteuid();
    // For root the permissions wouldn't matter, so the test gives up that right for a while; other
    // users stay who they are.
    ASSERT_TRUE(user != 0 || seteuid(Nobody) == 0);
    std::string error;
    try
    {
        SavedValues saved(_file);
    }
    catch (const std::exception& reason)
    {
        error = reason.what();
    }
    // The user is restored before the result is checked, because a failed check must not leave
    // later tests with the wrong one.
    ASSERT_EQ(seteuid(user), 0);
    EXPECT_THAT(error, testing::HasSubstr("saved.db: Permission denied"));
    std::filesystem::permissions(_file, perms::owner_all);
    EXPECT_EQ(SavedValues(_file).Get("coins", 0), 5);
}

TEST_F(SavedValuesTest, BelongsToOneRunningGame)
{
    SavedValues saved(_file);
    saved.Set("coins", 5);
    saved.Save();
    // A file in use must not be taken for a damaged one: the second object fails, the file stays
    // in place and the first goes on saving.
    EXPECT_THROW(SavedValues second(_file), std::runtime_error);
    EXPECT_TRUE(std::filesystem::exists(_file));
    saved.Set("coins", 6);
    saved.Save();
}
}
