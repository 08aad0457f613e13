#pragma once

#include <string>

struct SectLogEntry;

// What has happened in a sect, as its members hear it after the time.
std::string SectLogText(const SectLogEntry& entry);
