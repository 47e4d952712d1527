#pragma once

#include "mechanisms/Counts.h"

#include <QQmlEngine>

// For pages that list things by number: Counts.Marks
namespace Counts {
Q_NAMESPACE
QML_ELEMENT

enum Count {
    Marks = markCount,
    Ships = shipCount,
    Trees = treeCount,
    Installs = installCount,
    Units = unitCount,
    Milestones = blueprintMilestoneCount
};
Q_ENUM_NS(Count)
}
