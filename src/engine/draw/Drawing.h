#pragma once

namespace engine {

/// Shows the scene once a frame, on what the App's configuration asks for. Called by the App.
namespace Drawing {

void Begin();
void End();
void Frame();

/// How many calls to the renderer the last frame took.
int Calls();

}  // namespace Drawing

}  // namespace engine
