#include "platform/common/WholeFile.h"
#include "platform/desktop/DiskFiles.h"
#include "platform/desktop/JsonUserDefault.h"
#include "platform/desktop/Options.h"
#include "platform/desktop/SecretService.h"
#include "tests/TestFolder.h"

#include <gtest/gtest.h>

namespace {

using namespace platform;

TEST(DesktopStorage, FilesStayInTheirFolder)
{
    const TestFolder folder;
    DiskFiles files(folder.path, folder.path / "own");
    writeWhole(folder.path / "secret", "1");
    EXPECT_EQ(files.readPackaged("secret"), "1");
    EXPECT_TRUE(files.write("new/../kept/b.mp3", "voice"));
    EXPECT_EQ(files.read("kept/b.mp3"), "voice");
    EXPECT_EQ(files.read("kept"), std::nullopt);
    for (const std::string path : {"../secret", "kept/../../secret", "/etc/hostname"}) {
        EXPECT_FALSE(files.exists(path)) << path;
        EXPECT_EQ(files.read(path), std::nullopt) << path;
        EXPECT_FALSE(files.remove(path)) << path;
    }
    EXPECT_FALSE(files.write("../other", "2"));
    EXPECT_FALSE(std::filesystem::exists(folder.path / "other"));
}

TEST(DesktopStorage, SettingsOutliveTheProgramAndADamagedFile)
{
    const TestFolder folder;
    const std::filesystem::path file = folder.path / "new/settings.json";
    std::string logged;
    const auto log = [&](std::string_view line) { logged = line; };
    {
        JsonUserDefault settings(file, log);
        settings.setInteger("tts_speed", 7);
        settings.setString("last_accounts", R"({"accounts":"张三"})");
    }
    {
        const JsonUserDefault settings(file, log);
        EXPECT_EQ(settings.getInteger("tts_speed", 0), 7);
        EXPECT_EQ(settings.getString("last_accounts", ""), R"({"accounts":"张三"})");
        EXPECT_EQ(settings.getInteger("sound_type", 5), 5);
        EXPECT_EQ(settings.getString("tts_speed", "otherwise"), "otherwise");
    }
    EXPECT_EQ(logged, "");
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(file).permissions() & (perms::group_all | perms::others_all), perms::none);
    const std::string killed = file.string() + ".4194305.new"; // no process has such a number
    writeWhole(killed, "{");
    writeWhole(file, "{");
    const JsonUserDefault settings(file, log);
    EXPECT_EQ(settings.getInteger("tts_speed", 0), 0);
    EXPECT_NE(logged, "");
    EXPECT_EQ(readWhole(file.string() + ".damaged"), "{");
    EXPECT_FALSE(std::filesystem::exists(killed));
}

TEST(DesktopStorage, OptionsAreLinesThatAnyoneCanWrite)
{
    const TestFolder folder;
    const std::string file = folder.path / "client.options";
    writeWhole(file, "# where to log in\n\n URL_LOGIN = https://login.test/game?a=b#c \nEMPTY=\n");
    std::string program = "client", flag = "--options", name = file;
    char* arguments[] = {program.data(), flag.data(), name.data()};
    const Options options = Options::find(arguments);
    EXPECT_EQ(options.get("URL_LOGIN"), "https://login.test/game?a=b#c");
    EXPECT_EQ(options.get("EMPTY"), "");
    EXPECT_EQ(options.get("HTTP_URL"), "");
    writeWhole(file, "ISTEST = true\nURL_LOGIN\n");
    try {
        Options::find(arguments);
        ADD_FAILURE();
    } catch (const std::exception& error) {
        EXPECT_EQ(error.what(), file + ":2: not of the form KEY = value");
    }
}

TEST(DesktopStorage, DigestsLieInTheKeyring)
{
    const TestFolder folder;
    setenv("SECRET_BACKEND", "file", 1);
    setenv("SECRET_FILE_TEST_PATH", (folder.path / "keyring").c_str(), 1);
    setenv("SECRET_FILE_TEST_PASSWORD", "for this test", 1);
    const auto log = [](std::string_view line) { ADD_FAILURE() << line; };
    const auto lookup = [](SecretService& secrets, const std::string& account) {
        std::optional<std::optional<std::string>> answer;
        secrets.lookup(account, [&](std::optional<std::string> found) { answer = found; });
        EXPECT_FALSE(answer);
        while (!answer)
            secrets.poll();
        return *answer;
    };
    {
        SecretService secrets(log);
        secrets.store("13800000001", "digest");
        secrets.store("13800000002", "other");
        secrets.remove("13800000002");
        EXPECT_EQ(lookup(secrets, "13800000001"), "digest");
        EXPECT_EQ(lookup(secrets, "nobody"), std::nullopt); // comes after all that was asked before
    }
    SecretService secrets(log);
    EXPECT_EQ(lookup(secrets, "13800000001"), "digest");
    EXPECT_EQ(lookup(secrets, "13800000002"), std::nullopt);
}

} // namespace
