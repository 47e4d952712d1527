#include "arcade/BlingBlongGameManager.h"

#include "Game.h"

#include <algorithm>
#include <array>
#include <box2d/box2d.h>
#include <cmath>
#include <utility>

namespace {

constexpr auto stepLength = static_cast<float>(Minigame::stepSeconds);
constexpr int velocityIterations = 8, positionIterations = 3;
constexpr float playerY = -4.3f, enemyY = 2.3f;
constexpr float speedAGoal = 0.25f, dragAGoal = -0.05f;
constexpr float towardOther = 0.5f, offPaddle = 0.6f; // of a bounce's push, besides that off the surface
constexpr float slowest = 2;                          // up or down, or a flat ball would take too long

}

// The bodies. What the ball has touched is told after the step, when they may be moved.
struct BlingBlongGameManager::World : b2ContactListener {
    struct Body {
        b2Body* body = nullptr;
        std::array<b2Vec2, longestTrail + 1> before; // the last steps
        float speed = 0;                             // on rails

        void Put(float x, float y) {
            before.fill({x, y});
            body->SetTransform(before[0], 0);
            body->SetLinearVelocity({0, 0});
            speed = 0;
        }
        void Remember() {
            std::shift_right(before.begin(), before.end(), 1);
            before[0] = At();
        }
        b2Vec2 At() const { return body->GetPosition(); }
        Point Seen(double part, int stepsAgo = 0) const {
            const b2Vec2 from = before[stepsAgo], to = stepsAgo > 0 ? before[stepsAgo - 1] : At();
            return {std::lerp(from.x, to.x, part), std::lerp(from.y, to.y, part)};
        }
    };
    struct Paddle : Body {
        float width = 0;

        // Whether a ball there overlaps it as it is seen, with its round ends. One that meets its front comes nearly as deep.
        bool Covers(b2Vec2 place) const {
            const float half = std::max(width - static_cast<float>(thickness), 0.f) / 2, back = At().y < 0 ? -1 : 1;
            const float x = std::clamp(place.x - At().x, -half, half);
            const b2Vec2 core = At() + b2Vec2(x, back * static_cast<float>(roundness * x * x / width + thickness / 2));
            return b2Distance(place, core) < static_cast<float>(ballRadius + thickness / 2 - 0.03);
        }
    };
    struct Contact {
        Touched what;
        b2Vec2 at, normal; // from the ball into the surface
    };

    World(float restitution, float playerWidth, float enemyWidth) : restitution(restitution) {
        world.SetContactListener(this);
        AddWall(Touched::SideWall, -right - 1, 0, 1, 20);
        AddWall(Touched::SideWall, right + 1, 0, 1, 20);
        AddWall(Touched::TopWall, 0, top + 1, 20, 1);
        AddWall(Touched::BottomWall, 0, bottom - 1, 20, 1);
        AddPaddle(player, Touched::Player, playerY, playerWidth);
        AddPaddle(enemy, Touched::Enemy, enemyY, enemyWidth);

        b2BodyDef free;
        free.type = b2_dynamicBody;
        free.fixedRotation = true;
        free.allowSleep = false;
        ball.body = world.CreateBody(&free);
        b2CircleShape round;
        round.m_radius = static_cast<float>(ballRadius);
        Give(ball.body, round, {});
        const b2MassData mass{1, {0, 0}, 0};
        ball.body->SetMassData(&mass);
        ball.Put(0, 0);
    }

    void Give(b2Body* body, const b2Shape& shape, Touched what) const {
        b2FixtureDef fixture;
        fixture.shape = &shape;
        fixture.friction = 0;
        fixture.restitution = restitution;
        fixture.restitutionThreshold = 0;
        fixture.userData.pointer = static_cast<std::uintptr_t>(what);
        body->CreateFixture(&fixture);
    }

    void AddWall(Touched what, double x, double y, float halfWidth, float halfHeight) {
        b2PolygonShape box;
        box.SetAsBox(halfWidth, halfHeight, {static_cast<float>(x), static_cast<float>(y)}, 0);
        const b2BodyDef still;
        Give(world.CreateBody(&still), box, what);
    }

    // Only its front is solid, so no ball is caught between it and a wall. It is slightly round: where the ball meets it decides
    // where the ball goes.
    void AddPaddle(Paddle& paddle, Touched what, float y, float width) {
        width = std::max(width, 0.1f);
        b2BodyDef onRails;
        onRails.type = b2_kinematicBody;
        paddle.body = world.CreateBody(&onRails);
        paddle.Put(0, y);
        paddle.width = width;
        const float back = y < 0 ? -1 : 1;
        const auto at = [&](float part) { // of the way from its middle to its end
            const float x = -back * part * width / 2;
            return b2Vec2{x, back * static_cast<float>(roundness) * x * x / width};
        };
        std::array<b2Vec2, 9> arc;
        for (std::size_t point = 0; point < arc.size(); ++point)
            arc[point] = at(1 - static_cast<float>(point) / (arc.size() - 1) * 2);
        b2ChainShape front;
        front.CreateChain(arc.data(), arc.size(), at(2), at(-2)); // it seems to go on, so its ends press no ball against a wall
        Give(paddle.body, front, what);
    }

    // No force moves a body on rails, so its speed is reckoned here. It stops at the walls. To the ball it stands still, so any
    // bounce is foreseen.
    static void Push(Paddle& paddle, float acceleration, float drag) {
        const float x = paddle.At().x, room = static_cast<float>(right) - paddle.width / 2;
        const float speed = (paddle.speed + acceleration * stepLength) / (1 + drag * stepLength);
        const float to = std::clamp(x + speed * stepLength, -room, room);
        paddle.speed = (to - x) / stepLength;
        paddle.Remember();
        paddle.body->SetTransform({to, paddle.At().y}, 0);
    }

    void Step() {
        ball.Remember();
        world.Step(stepLength, velocityIterations, positionIterations);
    }

    Contact Meeting(b2Contact* contact) const {
        const bool ballIsFirst = contact->GetFixtureA()->GetBody() == ball.body;
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        b2Fixture* surface = ballIsFirst ? contact->GetFixtureB() : contact->GetFixtureA();
        return {static_cast<Touched>(surface->GetUserData().pointer), manifold.points[0],
                ballIsFirst ? manifold.normal : -manifold.normal};
    }
    void BeginContact(b2Contact* contact) override { contacts.push_back(Meeting(contact)); }

    // Nothing pushes a ball that is already leaving, so one that comes up through a paddle doesn't jump.
    void PreSolve(b2Contact* contact, const b2Manifold*) override {
        contact->SetEnabled(b2Dot(ball.body->GetLinearVelocity(), Meeting(contact).normal) > 0);
    }

    const float restitution;
    b2World world{b2Vec2(0, 0)};
    Body ball;
    Paddle player, enemy;
    std::vector<Contact> contacts;
};

BlingBlongGameManager::BlingBlongGameManager(Game& game) : Minigame(game) {
    game.tuning("Ball.speed", serveForce);
    game.tuning("Ball.restitution", restitution);
    game.tuning("BouncySurface.bounceStrength", bounceStrength);
    game.tuning("PlayerPaddle.width", playerWidth);
    game.tuning("PlayerPaddle.drag", playerDrag);
    game.tuning("Paddle.mass", paddleMass);
    game.tuning("AIPaddle.defaultspeed", defaultspeed);
    game.tuning("AIPaddle.drag", drag);
    game.tuning("AIPaddle.AISPeedReduction", AISPeedReduction);

    const auto button = [&](const std::string& name, bool& held) {
        game.taps("JoystickButtonHold" + name + ".OnPointerDown", [&held] { held = true; });
        game.taps("JoystickButtonHold" + name + ".OnPointerUp", [&held] { held = false; });
        game.readings("JoystickButtonHold" + name + ".Held", [&held] { return held; });
    };
    button("Left", Left);
    button("Right", Right);
}

BlingBlongGameManager::~BlingBlongGameManager() = default;

void BlingBlongGameManager::GamePrep() {
    world = std::make_unique<World>(restitution, playerWidth, game.arcadeShop.EnemySizePlingPlong());
    touches.clear();
    Left = Right = false;
    currentSpeed = defaultspeed;
    currentDrag = drag;
}

// A new serve from the centre. It is never flat, and its way up or down decides who counts as the last to have touched the ball.
void BlingBlongGameManager::StartRound() {
    world->player.Put(0, playerY);
    world->enemy.Put(0, enemyY);
    world->ball.Put(0, 0);
    const auto chance = [this] { return std::uniform_real_distribution<float>()(game.random); };
    const float x = chance() < 0.5f ? -1.f : 1.f;
    const float steep = 0.7f + 0.3f * chance();
    PlayerHasBall = chance() < 0.5f;
    world->ball.body->ApplyForceToCenter({x * serveForce, (PlayerHasBall ? steep : -steep) * serveForce}, true);
}

void BlingBlongGameManager::Step() {
    const int now = game.arcadeManager.StepsPlayed();
    std::erase_if(touches, [=](const Touch& touch) { return now - touch.step > longestTouch; });
    Steer();
    world->Step();
    for (const auto& [what, at, normal] : std::exchange(world->contacts, {})) {
        if (what == (PlayerHasBall ? Touched::Player : Touched::Enemy))
            continue; // the same touch
        touches.push_back({what, {at.x, at.y}, now});
        if (what == Touched::TopWall)
            return PlayerScores();
        if (what == Touched::BottomWall)
            return game.arcadeManager.LoseLife();
        Bounce(what, normal.x, normal.y);
    }
    TouchFromTheSide(now);
}

// A paddle that comes upon the ball beside or behind its front sends it back too. The ball passes through its front from behind.
void BlingBlongGameManager::TouchFromTheSide(int now) {
    const World::Paddle& next = PlayerHasBall ? world->enemy : world->player;
    const b2Vec2 at = world->ball.At();
    if (!next.Covers(at))
        return;
    const Touched what = PlayerHasBall ? Touched::Enemy : Touched::Player;
    const b2Vec2 speed = world->ball.body->GetLinearVelocity();
    world->ball.body->SetLinearVelocity({speed.x, -speed.y});
    touches.push_back({what, {at.x, at.y}, now});
    Bounce(what, 0, PlayerHasBall ? 1.f : -1.f);
}

// The computer follows a rising ball, and else goes back to the middle.
void BlingBlongGameManager::Steer() {
    const float direction = Left ? -1 : Right ? 1 : 0;
    World::Push(world->player, direction * game.arcadeShop.MovementSpeedPlingPlong() / paddleMass, playerDrag);

    const float goal = world->ball.body->GetLinearVelocity().y > 0 ? world->ball.At().x : 0, x = world->enemy.At().x;
    const float side = goal > x ? 1 : goal < x ? -1 : 0;
    World::Push(world->enemy, side * (currentSpeed - AISPeedReduction) / paddleMass, currentDrag);
}

// Every surface pushes the ball off, and on to the other side.
void BlingBlongGameManager::Bounce(Touched what, float normalX, float normalY) {
    if (what == Touched::Player) {
        PlayerHasBall = true;
        game.arcadeManager.Score(game.arcadeShop.PointBoosterPlingPlongTOUCH());
        game.soundManager.Play("BallTouchPlayer");
    } else if (what == Touched::Enemy) {
        PlayerHasBall = false;
        game.soundManager.Play("BallTouchEnemy");
    } else
        game.soundManager.Play("BallTouchWall");

    normalY += PlayerHasBall ? -towardOther : towardOther;
    if (what != Touched::SideWall)
        normalY += PlayerHasBall ? -offPaddle : offPaddle;
    b2Body* ball = world->ball.body;
    ball->ApplyLinearImpulseToCenter({-normalX * bounceStrength, -normalY * bounceStrength}, true);
    const b2Vec2 speed = ball->GetLinearVelocity();
    ball->SetLinearVelocity({speed.x, PlayerHasBall ? std::max(speed.y, slowest) : std::min(speed.y, -slowest)});
}

void BlingBlongGameManager::PlayerScores() {
    game.soundManager.Play("BallTouchGoal");
    game.arcadeManager.CountAllTime();
    game.arcadeManager.Score(game.arcadeShop.PointBoosterPlingPlongGOAL());
    currentSpeed += speedAGoal;
    currentDrag = std::max(currentDrag + dragAGoal, 0.f);
    StartRound();
}

BlingBlongGameManager::Point BlingBlongGameManager::Ball(int stepsAgo) const {
    return world->ball.Seen(game.arcadeManager.PartOfStep(), stepsAgo);
}

BlingBlongGameManager::Point BlingBlongGameManager::PlayerPaddle() const {
    return world->player.Seen(game.arcadeManager.PartOfStep());
}

BlingBlongGameManager::Point BlingBlongGameManager::AIPaddle() const {
    return world->enemy.Seen(game.arcadeManager.PartOfStep());
}

double BlingBlongGameManager::AIWidth() const {
    return world->enemy.width;
}
