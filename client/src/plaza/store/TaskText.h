#pragma once

#include "client/src/prop_data/szCurList.h"

#include <cstdint>

struct TaskItem;

// Says how far the player has come in a task (`value`), and what its next step needs (`reach`).
void setTaskTexts(TaskItem& task, std::int64_t value, std::int64_t reach, const szCurList& tables);
