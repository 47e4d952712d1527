#include "mechanisms/MasterManager.h"

MasterManager::MasterManager() : SavedState() {}
MasterManager::MasterManager(const MasterManager&) = default;
MasterManager::MasterManager(MasterManager&&) noexcept = default;
MasterManager& MasterManager::operator=(const MasterManager&) = default;
MasterManager& MasterManager::operator=(MasterManager&&) noexcept = default;
MasterManager::~MasterManager() = default;
