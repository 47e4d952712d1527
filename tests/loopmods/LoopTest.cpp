#include "loopmods/LoopTest.h"

LoopTest::LoopTest() {
    for (const Modifier& row : startModifiers) {
        const std::string id = all.emplace_back(row.node.id);
        if (!endless.contains(id))
            Tune("LM" + id + "MaxLevel", 100);
        if (!unsold.contains(id))
            forSale.push_back(id);
    }
}
