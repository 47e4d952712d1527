#include "mechanisms/MasterManager.h"

// They go through hundreds of fields, so they are compiled once.
SavedState::SavedState(const SavedState&) = default;
SavedState::SavedState(SavedState&&) noexcept = default;
SavedState& SavedState::operator=(const SavedState&) = default;
SavedState& SavedState::operator=(SavedState&&) noexcept = default;
SavedState::~SavedState() = default;

MasterManager::MasterManager() : SavedState() {}
