#pragma once

#include "mechanisms/MasterManager.h"

// A save is outside input. This brings every number of it into a range that the rules can count with: the one that the
// table in Bounds.cpp gives its field, or else that of its type. What play can reach stays as it is.
void Bound(SavedState& save);
