/*
 * Takes apart the encoded body of a request and hands out its fields as text, numbers or JSON,
 * throwing a Refusal for what doesn't fit. Names and values are unescaped after the split, so an
 * escaped "&" or "=" can be part of a value.
 */
#include "server/rules/Form.h"

#include <charconv>

#include "engine/base/Text.h"

static std::string Unescaped(std::string_view text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char code = 0;
        // Both characters after the "%" have to be hex digits: "%26" becomes "&", while "%4G" or a
        // "%2" at the end stays as it is.
        const bool isEscape =
            text[i] == '%' && i + 2 < text.size() &&
            std::from_chars(text.data() + i + 1, text.data() + i + 3, code, 16).ptr == text.data() + i + 3;
        plain += isEscape ? static_cast<char>(code) : text[i] == '+' ? ' ' : text[i];
        if (isEscape) i += 2;
    }
    return plain;
}

Form::Form(std::string_view encoded) {
    if (encoded.size() > mostBytes) throw Refusal(Reason::NotUnderstood);
    for (const std::string_view field : Split(encoded, '&')) {
        const std::size_t equals = std::min(field.find('='), field.size());
        // Only the first "=" divides. A field without one gets an empty value, and of fields with
        // the same name the last counts.
        fields[Unescaped(field.substr(0, equals))] = Unescaped(field.substr(std::min(equals + 1, field.size())));
    }
}

const std::string& Form::Text(std::string_view name) const {
    static const std::string nothing;
    const auto found = fields.find(name);
    return found == fields.end() ? nothing : found->second;
}

int Form::Number(std::string_view name, int least, int most) const {
    const std::string& text = Text(name);
    int number = 0;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text has to be a number, so "", "12a", "+5" and what overflows int are refused.
    if (problem != std::errc() || end != text.data() + text.size() || number < least || number > most)
        throw Refusal(Reason::NotUnderstood);
    return number;
}

JsonValue Form::Json(std::string_view name) const {
    try {
        return ParseJson(Text(name));
    } catch (const Error&) {
        throw Refusal(Reason::NotUnderstood);
    }
}

JsonValue::List Form::Ids(std::string_view name) const {
    const JsonValue list = Json(name);
    if (!list.Is(JsonValue::Kind::List) || list.Items().size() > mostIds) throw Refusal(Reason::NotUnderstood);
    for (const JsonValue& id : list.Items())
        if (!id.Is(JsonValue::Kind::Integer) && !id.Is(JsonValue::Kind::Text)) throw Refusal(Reason::NotUnderstood);
    return {list.Items().begin(), list.Items().end()};
}
