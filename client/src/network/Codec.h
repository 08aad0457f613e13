#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// How records lie in a frame. One description of each C++ type, made from the FIELDS of the records, serves the codec
// and the JSON form of messages, so that a new message costs the compiler next to nothing.

enum class WireForm : std::uint8_t {
    Byte,
    Short,
    UShort,
    Int32,
    UInt32,
    Float,
    Double,
    Int64,
    UInt64,
    VString,
    VInt32,
    VInt64,
    VUInt32,
    VUInt64,
    Boolean,
    String,   // a text of fixed width
    Table,    // a record inside a record
    Array,    // a list with its count before it
    Repeated, // a list whose count is known
    Optional, // may be missing where a frame ends
};

struct Schema;

// What the codec needs of std::vector and std::optional, whatever they hold.
struct Container {
    void* (*fill)(void* container, std::size_t count); // with new elements; gives the first
    std::size_t (*count)(const void* container);
    const void* (*first)(const void* container);
};

struct WireType {
    WireForm form;
    std::size_t size;                  // of the C++ value, and so the step between elements
    std::size_t count = 0;             // of a repeated field; the width of a fixed text
    const WireType* element = nullptr; // of a list or an optional field
    const Container* container = nullptr;
    const Schema& (*schema)() = nullptr; // of a record
};

struct MsgFieldSpec {
    std::string_view k;
    const WireType* t;
    std::size_t offset;
};

// Neighbours that lie in a frame as they lie in memory are one part, and copied at once.
struct Part {
    const WireType* type; // null for such neighbours
    std::size_t offset;
    std::size_t bytes;
};

struct Schema {
    std::vector<MsgFieldSpec> fields;
    std::vector<Part> parts;
    std::size_t least = 0; // the fewest bytes that such a record takes in a frame
};

std::size_t leastBytes(const WireType& type);
bool isPlain(const WireType& type); // its bytes in a frame are those in memory

// Appends values to a frame. Absent optional fields at the very end are left out; before other values they are written
// as 0 or empty, since their place must be kept.
class FrameWriter {
public:
    explicit FrameWriter(std::string& frame) : frame(frame) {}
    void make_netData(const WireType& type, const void* value);
    void finish();
    // False when a text or list was longer than its 16-bit count can say.
    bool fits() const { return !overflow; }

private:
    template <class Number>
    void number(const void* value);
    void count(std::size_t count);
    void varInt(std::uint64_t value);
    void record(const Schema& schema, const void* value);

    std::string& frame;
    std::size_t trimmed = std::string::npos; // where the frame ends if only absent fields follow
    bool overflow = false;
};

// Reads values from a frame that came from outside. Every read is checked; the first one that the frame's end cuts off
// makes it false, and nothing more is read.
class FrameReader {
public:
    explicit FrameReader(std::string_view frame) : rest(frame) {}
    bool read_netData(const WireType& type, void* value);
    template <class Number>
    bool number(Number& value);
    bool text(std::string_view& value);
    std::size_t left() const { return rest.size(); }

private:
    template <class Number>
    bool numberInto(void* value);
    template <class Number>
    bool varIntInto(void* value);
    bool take(std::size_t count, std::string_view& value);
    bool bytesInto(void* value, std::size_t count);
    bool elements(const WireType& type, void* first, std::size_t count);

    std::string_view rest;
};
