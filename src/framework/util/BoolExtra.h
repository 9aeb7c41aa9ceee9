#pragma once

/// An optional switch: on, off, or not set at all.
enum class BOOL_EXTRA { USELESS, TRUE, FALSE };
