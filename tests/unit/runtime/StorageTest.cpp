/*
 * Checks that files are written as a whole or not at all, and that a slow call cannot hold up its
 * caller for long. The file tests share a folder in memory that is named after the process and
 * removed before and after each test. The main one forks writers that overwrite one file, kills
 * them at random moments and reads the file after each round. The content carries its own length
 * and one repeated letter, so the reader can tell a whole file from a cut or mixed one.
 */
#include "runtime/storage/Storage.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <random>
#include <thread>

#include "runtime/storage/SlowService.h"

namespace {

namespace fs = std::filesystem;

struct StorageTest : testing::Test {
    void SetUp() override { fs::remove_all(folder); }
    void TearDown() override { fs::remove_all(folder); }
    // In memory, where nobody waits for a disk.
    fs::path folder = "/dev/shm/ormsgate-storage-" + std::to_string(getpid());
};

// Writes one letter again and again, in changing lengths, until it is killed.
pid_t startWriter(const fs::path& path, char letter) {
    // fork returns 0 in the child alone, so the child stays in the endless loop below while the
    // parent skips it and returns the child's id.
    pid_t child = fork();
    // The lengths run 1, 7, 49 and on to 117649, then 823543 % 300007 = 223529. 7 and 300007 share
    // no factor, so the length never becomes 0.
    for (std::size_t length = 1; child == 0; length = length * 7 % 300'007)
        writeFileSafely(path, std::to_string(length) + ":" + std::string(length, letter));
    return child;
}

bool isWhole(const std::string& content) {
    std::size_t colon = content.find(':');
    // For "3:aaa" the colon is at 1 and 5 - 1 - 1 = 3 matches the number, at which stoul stops by
    // itself.
    return colon != content.npos && content.size() - colon - 1 == std::stoul(content) &&
           std::all_of(content.begin() + colon + 1, content.end(), [&](char c) { return c == content.back(); });
}

TEST_F(StorageTest, AFileIsWholeHoweverOftenItsWritersAreKilled) {
    fs::path path = folder / "deep" / "file";
    ASSERT_TRUE(writeFileSafely(path, "1:x"));
    std::mt19937 random(1);
    std::string before;
    int changes = 0;
    // A busy machine needs more tries until enough writers have come to something.
    for (int i = 0; i < 40 || (changes < 10 && i < 5000); ++i) {
        // Two letters at once: a file mixed from both writers would fail the check for a single
        // letter.
        pid_t children[] = {startWriter(path, 'a'), startWriter(path, 'b')};
        usleep(random() % 4000);
        for (pid_t child : children) {
            kill(child, SIGKILL);
            // Waiting makes sure that the writer is gone before the file is read, and leaves no
            // zombie behind.
            waitpid(child, nullptr, 0);
        }
        std::optional<std::string> content = readFile(path);
        ASSERT_TRUE(content && isWhole(*content)) << "after " << i << " kills";
        // exchange returns the former content while it stores the new one, so this counts the
        // rounds in which some writer got its file into place.
        changes += *content != std::exchange(before, *content);
    }
    EXPECT_GE(changes, 10);
    EXPECT_TRUE(writeFileSafely(path, "last"));
    EXPECT_EQ(readFile(path), "last");
    // Whatever the killed writers left beside the file has to be gone after the last good write.
    EXPECT_EQ(std::distance(fs::directory_iterator(path.parent_path()), {}), 1);
}

TEST_F(StorageTest, TellsWhatCannotBeWrittenOrRead) {
    ASSERT_TRUE(writeFileSafely(folder / "file", ""));
    EXPECT_EQ(readFile(folder / "file"), "");
    EXPECT_FALSE(writeFileSafely(folder / "file" / "below", "x"));
    fs::create_directory(folder / "folder");
    EXPECT_FALSE(writeFileSafely(folder / "folder", "x"));
    // With a link at the target's name plus ".new", the write has to fail and the file behind the
    // link has to stay empty.
    fs::create_symlink(folder / "file", folder / "linked.new");
    EXPECT_FALSE(writeFileSafely(folder / "linked", "x"));
    EXPECT_EQ(readFile(folder / "file"), "") << "written through a link that somebody has left there";
    EXPECT_FALSE(readFile(folder / "folder"));
    EXPECT_FALSE(readFile(folder / "missing"));
}

TEST_F(StorageTest, ASlowServiceIsAskedAgainWhenItsLateAnswerHasCome) {
    using Answer = std::optional<int>;
    SlowService service(std::chrono::milliseconds(100));
    std::promise<void> unlocked;
    const auto read = [](int value) { return std::function<Answer()>([value] { return value; }); };
    // This call hangs until the promise is kept, so the service gives up after 100 ms. The next
    // question comes while it still hangs and gets no answer either.
    EXPECT_EQ(service.ask<Answer>([&] {
        unlocked.get_future().wait();
        return 1;
    }),
              std::nullopt);
    EXPECT_EQ(service.ask<Answer>(read(2)), std::nullopt);
    unlocked.set_value();
    Answer answer;
    // The late 1 must never be handed out as the answer to a newer question: what comes in the end
    // is 3.
    for (int i = 0; i < 50 && !answer; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        answer = service.ask<Answer>(read(3));
    }
    EXPECT_EQ(answer, 3);
}

}  // namespace
