#pragma once

/// Points the game to the server on this machine that stands in for the backend and for the social network's pictures.
void UseLocalBackend();
