/*
 * Builds a JsonValue tree while the nlohmann SAX parser walks over the text, so the library makes
 * no tree of its own. The parser calls a handler for each value, and Add and Open both pass
 * through Place, which puts the value into the innermost open container and stamps it with its
 * line. The cursor given to the parser reports its position back to the reader, and Line counts
 * newlines from that only when asked. Closing an object settles repeated names.
 */
#include <nlohmann/json.hpp>

#include "base/Error.h"
#include "base/Json.h"

namespace engine {

/// Builds the tree while the library reads the text.
class JsonReader : public nlohmann::json_sax<nlohmann::json> {
public:
    static JsonValue Read(std::string_view text, bool isWritten) {
        JsonReader reader(text, isWritten);
        // The handlers are private in this class, so the library has to call them through the base
        // class, where they are public.
        nlohmann::json_sax<nlohmann::json>* handler = &reader;
        // The first flag makes anything left after the value an error. The result can be ignored
        // because parse_error throws instead of returning false.
        nlohmann::json::sax_parse(Cursor{&reader, text.data()}, Cursor{&reader, text.data() + text.size()}, handler,
                                  nlohmann::json::input_format_t::json, true, true);
        return std::move(reader.root);
    }

private:
    /// Walks over the text and lets the reader know how far the library has come.
    struct Cursor {
        using iterator_category = std::forward_iterator_tag;
        using value_type = char;
        using difference_type = std::ptrdiff_t;
        using pointer = const char*;
        using reference = const char&;

        JsonReader* reader;
        const char* at;

        reference operator*() const { return *at; }
        Cursor& operator++() {
            // The library works on copies of the cursor, so the position is kept in the reader
            // that they all point to.
            reader->next = ++at;
            return *this;
        }
        Cursor operator++(int) {
            const Cursor before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Cursor& other) const { return at == other.at; }
    };

    JsonReader(std::string_view text, bool byPeople) : isWritten(byPeople), next(text.data()), counted(text.data()) {}

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(value); }
    bool number_unsigned(number_unsigned_t value) override { return Add(value); }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }

    bool start_object(std::size_t) override { return Open(JsonValue::Object()); }
    bool key(string_t& value) override {
        name = std::move(value);
        return true;
    }
    bool end_object() override {
        // Must come before the pop, while the last entry of `open` is still the object being
        // closed.
        DropRepeated(std::get<JsonValue::Object>(open.back()->data));
        open.pop_back();
        return true;
    }
    bool start_array(std::size_t) override { return Open(JsonValue::List()); }
    bool end_array() override {
        open.pop_back();
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& error) override {
        std::string_view text = error.what();
        text.remove_prefix(std::min(text.find("] ") + 2, text.size()));  // "[json.exception.parse_error.101] "
        // The text of a parse_error already names line and column; others, such as the one for a
        // number out of range, get the line added here.
        const bool placed = dynamic_cast<const nlohmann::json::parse_error*>(&error);
        throw Error(std::string(text) + (placed ? "" : " in line " + std::to_string(Line())));
    }

    JsonValue* Place(JsonValue value) {
        value.line = Line();
        if (open.empty()) return &(root = std::move(value));
        if (auto* list = std::get_if<JsonValue::List>(&open.back()->data)) return &list->emplace_back(std::move(value));
        auto& object = std::get<JsonValue::Object>(open.back()->data);
        // The name was left here by key(), which the parser calls just before the value of each
        // member.
        return &object.emplace_back(std::move(name), std::move(value)).value;
    }

    bool Add(JsonValue value) {
        Place(std::move(value));
        return true;
    }

    bool Open(JsonValue value) {
        // Whoever walks over a tree does it recursively, so text from outside must not decide how deep that goes.
        constexpr std::size_t deepest = 256;
        if (open.size() == deepest)
            throw Error("too many levels of lists and objects in line " + std::to_string(Line()));
        // The pointer leads into the vector of the parent. It stays valid because nothing is added
        // to the parent until this child is closed and popped.
        open.push_back(Place(std::move(value)));
        return true;
    }

    void DropRepeated(JsonValue::Object& members) {
        sorted.clear();
        for (JsonValue::Member& member : members) sorted.push_back(&member);
        // Sorting pointers leaves the members in their own order. Equal names are ordered by
        // address, which is their order in the text, so the last of them ends each run.
        std::sort(sorted.begin(), sorted.end(), [](const JsonValue::Member* a, const JsonValue::Member* b) {
            const int order = a->name.compare(b->name);
            return order < 0 || (order == 0 && a < b);
        });
        bool repeated = false;
        for (std::size_t i = 1; i < sorted.size(); ++i) {
            if (sorted[i - 1]->name != sorted[i]->name) continue;
            if (isWritten) sorted[i]->value.Fail("\"" + sorted[i]->name + "\" is there twice");
            // Emptied here and erased below, since erasing now would shift what `sorted` points
            // to. With a:1, b:2, a:3 the first a is emptied, and b:2, a:3 remain. The parser never
            // yields a missing value itself, so nothing else is erased.
            sorted[i - 1]->value = {};
            repeated = true;
        }
        if (repeated) std::erase_if(members, [](const auto& m) { return m.value.Is(JsonValue::Kind::Missing); });
    }

    /// The line of the last thing read. The character before `next` belongs to it or, after a number, just follows it.
    int Line() {
        // Goes on from where the last call stopped, so the whole text is walked over once at most.
        // The last character read is left out: when 2 is followed by a newline, the parser has
        // read that newline to end the number, yet 2 still gets its own line.
        for (; counted + 1 < next; ++counted) line += *counted == '\n';
        return line;
    }

    bool isWritten;
    JsonValue root;
    std::vector<JsonValue*> open;  // the lists and objects that are still being read, outermost first
    std::string name;              // of the member that comes next
    std::vector<JsonValue::Member*> sorted;
    const char *next, *counted;
    int line = 1;
};

JsonValue ParseJson(std::string_view text) { return JsonReader::Read(text, false); }
JsonValue ParseWrittenJson(std::string_view text) { return JsonReader::Read(text, true); }

}  // namespace engine
