#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

/// An empty folder of its own for a test; it goes with this object. It lies in memory where that can be had, so that no
/// test waits for the disk.
struct TestFolder {
    std::filesystem::path path;

    TestFolder() {
        const std::filesystem::path memory = "/dev/shm";
        const bool hasMemory = std::filesystem::is_directory(memory);
        std::string name = (hasMemory ? memory : std::filesystem::temp_directory_path()) / "test-XXXXXX";
        path = mkdtemp(name.data());
    }
    ~TestFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return path / name; }
};
