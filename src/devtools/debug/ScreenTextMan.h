#pragma once

#include <string>
#include <vector>

#include "framework/core/SingletonPersistentStatic.h"

/// A console over the whole screen that opens by itself at every error, for developers without a log at hand.
class ScreenTextMan final : public Korvane::SingletonPersistentStatic<ScreenTextMan> {
public:
    static const std::string& Text();
    static void SetText(std::string to);
    static void AppendNewLine(const std::string& value);
    static bool IsShowing();
    static void SetIsShowing(bool on);

    void OnCreate() override;

private:
    void Collect(const Log::Entry& entry);
    void Draw();
    void DrawText(float width, float height, float barWidth);
    void SetLines(float width, float size);

    Field<bool> registerLogMessages{this, "registerLogMessages"};

    std::string text;
    bool isShowing = false;
    float scrolled = 0;  // pixels

    /// Where each line ends: in the text, and on the screen below its beginning.
    struct Line {
        std::size_t end;
        float bottom;
    };
    std::vector<Line> lines;  // of `text`, as far as it was set in that width and size
    float linesWidth = 0, linesSize = 0;
};
