#pragma once

#include <boost/json/fwd.hpp>

namespace scripted {

// Lays a JSON value over another, member by member; null removes. Over a list, numbered members change the records at
// these places, counted from 1, and other members change every record of it, or make the first one.
void layOver(boost::json::value& below, const boost::json::value& above);

} // namespace scripted
