#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace prop_data {

struct MapPoint {
    std::int32_t x = 0;
    std::int32_t y = 0;
    FIELDS(x, y)
};

// A rectangle of the field, both corners included.
struct MapZone {
    std::int32_t type = 0;
    std::array<MapPoint, 2> range{};
    FIELDS(type, range)

    bool Contains(std::int32_t x, std::int32_t y) const
    {
        return range[0].x <= x && x <= range[1].x && range[0].y <= y && y <= range[1].y;
    }
};

struct MapPlaceName {
    std::string name;
    FIELDS(name)
};

// The field of the sect war: its platforms, its array eyes, and what each kind of place is called.
struct ClubMapTable {
    std::vector<MapZone> terrain;
    std::vector<MapZone> area;
    std::map<std::int32_t, MapPlaceName> buildings;
    FIELDS(terrain, area, buildings)

    // The kind of place at a point: an array eye before the platform around it, 0 in the open field.
    std::int32_t TypeAt(std::int32_t x, std::int32_t y) const
    {
        for (const auto* zones : {&area, &terrain})
            for (const MapZone& zone : *zones)
                if (zone.Contains(x, y))
                    return zone.type;
        return 0;
    }
};

} // namespace prop_data
