#include "player/ArcadeBot.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace {

using Cell = Snake::Cell;

constexpr Cell directions[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
constexpr double timeToStop = 0.12; // of a paddle

constexpr const char* moves[] = {"Snake.MoveUp", "Snake.MoveDown", "Snake.MoveLeft", "Snake.MoveRight"};

// Each cell of the arena, and a wall around it.
template <class T>
class Board {
public:
    T& operator[](Cell cell) {
        return cells[static_cast<std::size_t>((cell.y + Snake::rows / 2 + 1) * width + cell.x + Snake::columns / 2 + 1)];
    }
    static bool IsInside(Cell cell) { return std::abs(cell.x) <= Snake::columns / 2 && std::abs(cell.y) <= Snake::rows / 2; }

private:
    static constexpr int width = Snake::columns + 2;
    std::array<T, std::size_t{width * (Snake::rows + 2)}> cells{};
};

}

ArcadeBot::Skill::Skill(double skill)
    : reaction(std::lerp(0.3, 0.2, skill)), unsteady(std::lerp(0.05, 0.02, skill)), betweenTaps(std::lerp(0.2, 0.12, skill)),
      slips(std::lerp(0.08, 0.01, skill)), foresight(std::lerp(0.7, 1, skill)), misjudges(std::lerp(0.3, 0.1, skill)) {}

ArcadeBot::ArcadeBot(Game& game, Skill skill, unsigned seed) : game(game), skill(skill), random(seed) {}

void ArcadeBot::Act(double seconds) {
    time += seconds;
    if (!std::get<bool>(game.Read("ArcadeManager.InPlay")))
        return;
    for (; !taps.empty() && taps.front().time <= time; taps.pop_front())
        if (!Slips())
            game.Tap(taps.front().name);
    if (std::get<bool>(game.Read("ArcadeManager.BlingBlong")))
        PlayBlingBlong(seconds);
    else
        PlaySnek();
}

void ArcadeBot::Plan(double when, const std::string& name, Cell turn) {
    lastTap = std::max({when + skill.unsteady * std::normal_distribution()(random), lastTap + skill.betweenTaps, time});
    taps.push_back({lastTap, name, turn});
}

bool ArcadeBot::Slips() {
    return std::uniform_real_distribution()(random) < skill.slips;
}

// Snek

void ArcadeBot::PlaySnek() {
    const std::vector<Cell>& snake = game.snake.Segments();
    if (!way.empty() && snake.front() == head)
        return;
    const Cell before = std::exchange(head, snake.front());
    if (std::abs(head.x - before.x) + std::abs(head.y - before.y) > 1)
        taps.clear(); // back in the middle
    const double interval = game.arcadeShop.MovementSpeedSnek();
    if (!way.empty() && way.front() == head)
        way.pop_front();
    else
        Foresee(interval);

    const auto ahead = static_cast<std::size_t>(std::max(std::ceil(skill.reaction / interval - 0.5), 0.0));
    while (way.size() <= ahead) {
        const Cell last = way.empty() ? head : way.back(), previous = way.size() > 1 ? way[way.size() - 2] : head;
        const Cell heading = way.empty() ? game.snake.Heading() : Cell{last.x - previous.x, last.y - previous.y};
        const bool hurries = time + static_cast<double>(way.size()) * interval < lastTap + skill.betweenTaps;
        const Cell turn = Turn(last, heading, hurries);
        if (turn != heading)
            Plan(time + (static_cast<double>(way.size()) + 0.5) * interval, moves[std::ranges::find(directions, turn) - directions],
                 turn);
        way.push_back(last + turn);
    }
}

// It is not where he thought: so it goes on until the thumb can do something about it.
void ArcadeBot::Foresee(double interval) {
    way.clear();
    Cell heading = game.snake.Heading(), at = head;
    for (double step = time + interval; step < time + skill.reaction + interval / 2; step += interval) {
        for (const Tap& tap : taps)
            if (tap.time < step && tap.time >= step - interval && (tap.turn.x == 0) != (heading.x == 0))
                heading = tap.turn;
        way.push_back(at = at + heading);
    }
}

// The shortest way to the food, or to the middle until he sees the next one. Rather straight on.
Cell ArcadeBot::Turn(Cell from, Cell heading, bool hurries) const {
    constexpr int closed = -1, unknown = 0;
    Board<int> steps; // to where he is going, from 1
    for (const auto& obstacle : game.snake.Obstacles())
        steps[obstacle.cell] = closed;
    for (const Cell piece : game.snake.Segments())
        steps[piece] = closed;
    for (const Cell piece : way)
        if (Board<int>::IsInside(piece))
            steps[piece] = closed;

    const Cell food = game.snake.CurrentFood().cell;
    const Cell goal = std::ranges::count(way, food) > 0 ? Cell{} : food;
    std::vector<Cell> reached = {goal};
    steps[goal] = 1;
    for (std::size_t at = 0; at < reached.size(); ++at)
        for (const Cell direction : directions)
            if (const Cell next = reached[at] + direction; Board<int>::IsInside(next) && steps[next] == unknown) {
                steps[next] = steps[reached[at]] + 1;
                reached.push_back(next);
            }

    const auto cost = [&](Cell direction) {
        const Cell next = from + direction;
        if (!Board<int>::IsInside(next) || steps[next] == closed)
            return 10'000;
        return steps[next] == unknown ? 1'000 : steps[next];
    };
    if (hurries && cost(heading) < 1'000)
        return heading;
    Cell best = heading;
    for (const Cell direction : directions)
        if ((direction.x == 0) != (heading.x == 0) && cost(direction) < cost(best))
            best = direction;
    return best;
}

// Bling Blong

// His own paddle he steers by feel, but what the ball does he sees late.
void ArcadeBot::PlayBlingBlong(double seconds) {
    seen.push_back({time, game.blingBlong.Ball()});
    while (seen.size() > 2 && seen[1].time <= time - skill.reaction)
        seen.pop_front();
    const double x = game.blingBlong.PlayerPaddle().x, speed = (x - std::exchange(paddle, x)) / seconds;
    if (time < lastTap + skill.betweenTaps)
        return;
    const double way = Goal() - (x + speed * timeToStop);
    const int wish = std::abs(way) < game.blingBlong.PlayerWidth() / 6 ? 0 : way < 0 ? -1 : 1;
    if (wish == held)
        return;
    lastTap = time;
    if (held != 0)
        game.Tap(held < 0 ? "JoystickButtonHoldLeft.OnPointerUp" : "JoystickButtonHoldRight.OnPointerUp");
    held = wish;
    if (held != 0 && !Slips())
        game.Tap(held < 0 ? "JoystickButtonHoldLeft.OnPointerDown" : "JoystickButtonHoldRight.OnPointerDown");
}

// Between where the ball is and where it will come down if only the walls turn it. He awaits a rising one in the middle.
double ArcadeBot::Goal() {
    const auto& [before, from] = seen[0];
    const auto& [now, ball] = seen[seen.size() > 1 ? 1 : 0];
    const double fallen = from.y - ball.y;
    if (fallen <= 0) {
        misjudged = skill.misjudges * std::normal_distribution()(random);
        return std::lerp(ball.x, 0, skill.foresight);
    }
    constexpr double room = BlingBlongGameManager::right - BlingBlongGameManager::ballRadius;
    const double landing = ball.x + (ball.x - from.x) / fallen * (ball.y - game.blingBlong.PlayerPaddle().y);
    const double lap = std::fmod(std::abs(landing + room), 4 * room); // there and back
    return std::lerp(ball.x, (lap < 2 * room ? lap : 4 * room - lap) - room, skill.foresight) + misjudged;
}
