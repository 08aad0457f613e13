#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// A new folder that goes with the test.
struct TestFolder {
    TestFolder()
    {
        std::string name = (std::filesystem::temp_directory_path() / "client-test-XXXXXX").string();
        path = mkdtemp(name.data());
    }
    ~TestFolder() { std::filesystem::remove_all(path); }
    TestFolder(const TestFolder&) = delete;

    std::filesystem::path path;
};
