#pragma once

#include "mechanisms/MasterManager.h"

// What the loop reset and the Ouroboros reset make of each saved field, as a table tells. Whoever performs them works out
// first what the old state is still needed for, and then gives what the new loop or construction begins with.
void EndLoop(SavedState& state);
void EndConstruction(SavedState& state);
