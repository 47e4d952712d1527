#include "TestGame.h"

TEST_F(GameTest, EachLockOpensWithTheShipThatItNames) {
    std::map<std::string, std::string> locks;
    for (const auto& [name, read] : game.readings) {
        const Value value = read();
        if (const auto* text = std::get_if<std::string>(&value); text && text->starts_with("OPENS WITH SHIP "))
            locks[name] = *text;
    }
    EXPECT_GT(locks.size(), 20u);
    for (int ship = 1; ship <= shipCount; ++ship) {
        BuildShips(MM, ship);
        for (const auto& [name, lock] : locks)
            EXPECT_EQ(Text(name) == lock, ship < lock.back() - '0') << name << " with ship " << ship;
    }
}
