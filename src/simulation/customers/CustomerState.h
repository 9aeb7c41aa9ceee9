#pragma once

/// How a customer feels, or moves.
enum class CUSTOMER_STATE {
    HAPPY,
    WALK,
    WALK_ANGRY,
    ANGRY,
    SAD,
    IDLE,                 ///< content
    CUSTOMER_STATE_COUNT  ///< for a served dish: the order still lacks others
};
