using Engine.UI;
using Korrin.Missions;
using Korrin.UI.ViewMediators;

namespace Korrin.Scenarios;

/// Plays a mission by itself, for films and tests: runs to every mark, uses things, fights enemies in the way, and draws the knots.
public sealed class Errands(ScriptedInput player)
{
    public const float Vicinity = 30;

    /// Metres from a mark within which things are used, and beyond which the hero is set down at the mark instead of running there.
    private const float Near = 5;
    private const float Far = 60;
    private const float GuideNear = 25;
    private const float StrikeNear = 3.5f;

    /// Frames between two presses of a window's button, and the number of presses after which the window is closed instead.
    private const int WindowFrames = 240;
    private const int MostPresses = 6;

    /// Frames from one ingredient to the next, and until a puzzle solves itself.
    private const int CookFrames = 40;
    private const int Puzzled = 240;

    /// Frames behind the reins before the brake.
    private const int DriveFrames = 600;

    /// Frames between two searches of the whole city for the same class. Each takes a millisecond or more, so there is at most one in a
    /// frame.
    private const int SearchFrames = 16;

    private readonly Dictionary<Type, (int Frame, object Found)> _seen = [];
    private readonly Route _route = new();
    private readonly QuickHands _hands = new(player);
    private Vector3 _before;
    private float _aside;
    private int _frame;
    private int _attended = -1;
    private int _looked;
    private int _drawn;
    private int _driven;
    private int _puzzled;

    /// Metres within which a foe is fought before the mission goes on.
    public float FightNear { get; init; } = Vicinity;

    public void Update()
    {
        var services = Scenes.Services;
        Attend(services);
        var mark = services
            .Get<IPointsOfInterestStorage>()
            .GetAll()
            .OfType<AbstractMissionPointOfInterest>()
            .Where(point =>
                point.IndicatorType
                    is IndicatorType.Fight
                        or IndicatorType.ReachPoint
                        or IndicatorType.Delivery
                        or IndicatorType.SideMission
            )
            .OrderBy(point => point.IndicatorType != IndicatorType.Fight) // LastOrDefault takes a fight only if there is no other mark
            .LastOrDefault();
        var hero = services.Get<IPlayerProvider>().Unit;
        if (
            hero is not null
            && Seen<FollowObjectController>().Find(guide => Vector3.Distance(guide.Transform.Position, hero.Body.Position) < GuideNear)
                is { Transform.Position: var guide }
        )
        {
            if (Vector3.Distance(guide, hero.Body.Position) < 3)
                player.Move(Vector2.Zero);
            else
                Steer(hero.Body.Position, guide);
            return;
        }
        if (hero is { IsActive: true } && (Drive(hero) || Fight(services, hero)))
            return;
        var distance = mark is null || hero is null ? 0 : Vector3.Distance(hero.Body.Position, mark.PositionProvider.Position);
        if (_frame % 30 == 0 && distance < Near && services.Get<IInteractableButtonsService>().ActiveButtons.Count > 0)
            player.Press("Interaction");
        _puzzled = mark is not null && distance < Near ? _puzzled + 1 : 0;
        if (_puzzled == Puzzled)
            Solve(mark!.PositionProvider.Position);
        if (distance > Far)
            hero!.Body.Transform.Position = mark!.PositionProvider.Position + Vector3.Up;
        else if (distance < 1.5f || hero is not { IsActive: true })
            player.Move(Vector2.Zero);
        else
            Steer(hero.Body.Position, mark!.PositionProvider.Position);
    }

    /// Handles windows, talks and knots, whatever else is going on. To be called once a frame.
    public void Attend(Container services)
    {
        _frame++;
        _attended = Clock.Frame;
        _hands.Update();
        if (_frame % 90 == 0)
            Answer(services);
        if (Seen<PotionMakingTable>().Find(table => table.Recipe is not null) is { Recipe: { } recipe })
        {
            Cook(recipe);
            return;
        }
        if (services.Get<IViewNavigationTrackingService>() is { IsCurrentViewBattleScreen: false } views)
        {
            player.Move(Vector2.Zero);
            if (_frame % WindowFrames == 0)
                player.Press(
                    views.CurrentViewName == nameof(HeroesScreenViewMediator) || _frame % (WindowFrames * MostPresses) == 0 ? "OpenSettings"
                    : views.CurrentViewName == nameof(SimpleShopPopupViewMediator) ? "Buy"
                    : "Interaction"
                );
        }
        if (_frame % 150 == 0 && Scenes.Find<MissionSingleButtonScreenView>() is { SceneObject.IsActiveInScene: true })
            player.Press("Interaction");
        if (Seen<ShapeTraceView>().Find(view => view.IsWorking) is { } knot)
            Draw(knot);
        else if (_drawn > 0)
        {
            player.Release(Key.MouseLeft);
            _drawn = 0;
        }
    }

    /// All working components of a class, as found by the last search.
    private List<T> Seen<T>()
        where T : class
    {
        if (_seen.TryGetValue(typeof(T), out var last) && (_frame - last.Frame < SearchFrames || _frame == _looked))
            return (List<T>)last.Found;
        _looked = _frame;
        var found = Scenes.FindAll<T>();
        _seen[typeof(T)] = (_frame, found);
        return found;
    }

    /// Jumps onto a car without a driver, steers for a while, and brakes.
    private bool Drive(IUnit hero)
    {
        if (Seen<ChasedCar>().Find(car => car.IsWorking) is not { Car.IsHeld: false } car)
            return false;
        _driven = car.IsDriven ? _driven + 1 : 0;
        if (!car.IsDriven)
            hero.Body.Transform.Position = car.Roof + Vector3.Up * 0.1f;
        player.Move(Vector2.UnitY * (_driven < DriveFrames ? 1 : -1));
        return true;
    }

    public bool Fight(Container services, IUnit hero)
    {
        if (_attended != Clock.Frame)
            _frame++; // keeps the rhythm of the blows when only this method is called
        // Foes that can be hurt come before invulnerable ones.
        var foe = services
            .Get<IActiveEnemyProvider>()
            .AliveEnemies.Where(enemy => enemy.EnemyController is { EnableAI: true })
            .MinBy(enemy =>
                (enemy.HasAttribute(UnitAttributesUtility.Invulnerable), Vector3.Distance(enemy.Body.Position, hero.Body.Position))
            );
        if (foe is null)
            return false;
        var distance = Vector3.Distance(foe.Body.Position, hero.Body.Position);
        if (distance > FightNear)
            return false;
        Steer(hero.Body.Position, foe.Body.Position);
        if (distance < StrikeNear && _frame % 20 == 0)
            player.Press("Attack");
        return true;
    }

    /// Gives the first possible answer.
    private static void Answer(Container services)
    {
        if (
            Scenes.Find<ConversationScreenView>() is { SceneObject.IsActiveInScene: true } talk
            && talk.ShortAnswers.Find(answer => answer.SceneObject.IsActiveInScene) is { } answer
        )
            answer.Button.Click();
        if (Scenes.Find<HouseTestScreenView>() is not { SceneObject.IsActiveInScene: true })
            return;
        var quiz = services.Get<IWindowModelsFactory>().Build<HouseTestScreenViewModel>(asSingle: true);
        if (quiz.ScreenState.Value == HouseTestScreenState.Result)
            quiz.ConfirmAction.Execute();
        else
            quiz.Answers.Value[0].OnClick?.Invoke();
    }

    /// Solves the puzzle at the mark, if there is one.
    private static void Solve(Vector3 at) =>
        Scenes
            .FindAll<IForceCompletableWorldPuzzleController>()
            .Find(puzzle => !puzzle.IsSolved && Vector3.Distance(puzzle.FindNext(at), at) < Near)
            ?.ForceComplete();

    /// Points at the next ingredient of the recipe, and picks it.
    private void Cook(PotionRecipe recipe)
    {
        if (_frame % CookFrames == 0 && Graphics.MainCamera is { } camera && FindIngredient(recipe, camera.Transform.Position) is { } next)
        {
            var at = camera.ToScreen(next.Get<Collider>().Bounds.Center);
            player.Point(new(at.X, at.Y));
        }
        if (_frame % CookFrames == CookFrames / 2)
            player.Press(Key.MouseLeft);
    }

    /// Runs there on foot, round obstacles.
    public void Steer(Vector3 from, Vector3 to)
    {
        if (_frame % 45 == 0)
        {
            _aside =
                Vector3.Distance(from, _before) < 0.6f
                    ? _aside >= 0
                        ? -1
                        : 1
                    : 0;
            _before = from;
        }
        // Looking for a route takes longest where there is none.
        if (_frame % 15 == 0)
            Navigation.FindRoute(from, to, Areas.All, _route);
        var next = to;
        for (var i = 1; i < _route.Corners.Length; i++)
        {
            var corner = _route.Corners[i];
            if (Vector3.Distance(corner.Flat, from.Flat) < 1)
                continue;
            next = corner;
            break;
        }
        Push((next - from).Flat.Normalized.Turned(_aside * 90));
    }

    /// Pushes the stick so that the hero runs in this direction.
    public void Push(Vector3 way)
    {
        var ahead = Scenes.Services.Get<ICameraManager>().PlayerCamera!.Forward;
        player.Move(new(way.X * ahead.Y - way.Z * ahead.X, way.X * ahead.X + way.Z * ahead.Y));
    }

    private static PotionMakingIngredient? FindIngredient(PotionRecipe recipe, Vector3 eye) =>
        Scenes
            .FindAll<PotionMakingIngredient>()
            .Find(lying =>
                lying.CanSelect
                && Vector3.Distance(lying.Transform.Position, eye) < Near
                && recipe.Recipe.Any(entry => entry.Id == lying.IngredientId)
            );

    private void Draw(ShapeTraceView knot)
    {
        var points = knot.TargetRenderer.Points;
        var at = Math.Clamp((_drawn++ - 90) / 6, 0, points.Count - 1); // waits for the lesson at the beginning
        var area = knot.Get<UiBox>().ScreenArea;
        player.Point(area.Min + points[at] * area.Size);
        if (_drawn == 90)
            player.Hold(Key.MouseLeft);
    }
}
