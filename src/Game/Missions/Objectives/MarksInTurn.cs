using Korrin.UI;

namespace Korrin.Missions;

/// When the player uses the hero sense, this turns the camera to the goal of the present task. Repeated uses show the other marks one after
/// the other. During a fight it shows the enemies outside the picture.
public sealed class MarksInTurn(
    IInputManager inputs,
    IViewportIndicatorsService indicators,
    ObjectivePresenter objectives,
    GoalView view,
    IActiveEnemyProvider enemies,
    IPlayerProvider playerProvider,
    IWorldPuzzleProvider puzzles
) : INeedInitialize, IDisposable
{
    private const string LookAction = "HeroSense";

    /// Seconds without a use, and metres moved since the last one, after which the next use shows the goal again.
    private const float Pause = 4;
    private const float Step = 0.5f;

    /// Metres around the hero within which a mark belongs to the present fight.
    private const float Fight = 25;

    /// Metres within which several marks count as one, such as those of a fight and of a character who calls for help there.
    private const float Spot = 5;

    /// Degrees from the middle of the picture within which the player notices a mark. Farther to the side it is one of many.
    private const float Noticed = 28;

    /// Seconds within which a running player still gets the next mark, and not the goal again.
    private const float Quick = 2;

    /// The share of the way to a mark from which on the player counts as moving there.
    private const float WellOnWay = 0.2f;

    private readonly List<Vector3> _seen = [];
    private double _lastLook;
    private Vector3 _lastPlace;

    /// The mark of the player's goal, and where it was.
    private (string? Mark, Vector3 Place) _lastGoal;

    /// The place that was shown last, and the marks beside it.
    private readonly List<Vector3> _shown = [];

    private IEnumerable<IndicatorViewModel> Marks => indicators.Marks.Where(mark => !mark.IsHidden.Value && mark.Target.Value.IsAlive);

    public void Initialize() => inputs.States.OnSetState += Listen;

    public void Dispose() => inputs.States.OnSetState -= Listen;

    /// Whether this place is the one that was shown last.
    public bool IsShown(Vector3 place) => _shown.Exists(shown => Vector3.Distance(shown, place) < Spot);

    /// Does not wait for the hero sense to recharge: a player who is lost may press again at once.
    private void Listen(string action, ButtonState state, float duration)
    {
        if (action == LookAction && state == ButtonState.Press)
            Look();
    }

    private void Look()
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        if (player.State.InBattle.CurrentValue && FindFight(player.Body.Position) is { Length: > 0 } fight)
        {
            if (fight.FirstOrDefault(place => !view.Shows(place)) is { HasLength: true } unseen)
                view.TurnTo(unseen, fight);
            return;
        }
        if (player.State.InBattle.CurrentValue && objectives.Place is { } foe)
        {
            view.TurnTo(foe); // all enemies are far away, so the camera turns to the place of the fight
            return;
        }
        // After a pause, after moving on or after turning the camera, the player needs the present goal again, not the next mark.
        var hasGoneOn = Clock.Now > _lastLook + Quick && Vector3.Distance(player.Body.Position, _lastPlace) > Step;
        if (Clock.Now > _lastLook + Pause || hasGoneOn || view.IsLeftByHand)
            _seen.Clear();
        var from = _lastPlace;
        var gone = (player.Body.Position - from).Flat;
        _lastLook = Clock.Now;
        _lastPlace = player.Body.Position;
        var places = FindPlaces(player);
        var isGoalFleeing = places.Count > 0 && HasGoalMoved(places[0]);
        if (isGoalFleeing)
            _seen.Clear();
        // If the player is on the way to a mark that was shown, that mark comes first, unless the player moves towards the goal, or the
        // goal itself moves.
        if (
            places.Count > 0
            && !isGoalFleeing
            && !IsOnWayTo(places[0])
            && places.Find(place => IsShown(place) && IsOnWayTo(place)) is { HasLength: true } way
        )
            places.Insert(0, way);
        if ((FindNext(places) ?? FindNext(places)) is not { } next)
            return;
        view.TurnTo(next);
        _shown.Clear();
        _shown.AddRange(places.Where(place => Vector3.Angle(GetWay(place), GetWay(next)) < Noticed));

        // Places that the player has passed are no longer ahead.
        bool IsOnWayTo(Vector3 place) =>
            gone.Length() is > Step and var length
            && (place - from).Flat is var whole
            && whole.Length() is var distance
            && length > distance * WellOnWay
            && length < distance
            && Vector3.Angle(gone, whole) < Noticed;
        Vector3 GetWay(Vector3 place) => (place - player.Body.Position).Flat;
    }

    private bool HasGoalMoved(Vector3 place)
    {
        var (mark, last) = _lastGoal;
        _lastGoal = (objectives.GoalId, place);
        return mark is not null && mark == objectives.GoalId && Vector3.Distance(last, place) > Spot;
    }

    /// In this order: a bomb beside the player, the next part of the present puzzle, the goal of the present task, and then all other
    /// marks, with those of the story and the nearest first.
    private List<Vector3> FindPlaces(IUnit player)
    {
        var marks = Marks
            .Where(mark => Graphics.Air.Room is null || mark.Leads || mark.Id.Value == objectives.GoalId || IsInHall(mark, player))
            .OrderByDescending(mark => mark.Id.Value == objectives.GoalId)
            .ThenByDescending(mark => mark.Leads)
            .ThenBy(mark => objectives.IsWaiting(mark.Id.Value))
            .ThenBy(mark => Vector3.DistanceSquared(mark.Target.Value!.Position, player.Body.Position))
            .ToList();
        var places = marks.ConvertAll(mark => mark.Target.Value!.Position);
        if (marks.TrueForAll(mark => mark.Id.Value != objectives.GoalId) && objectives.Place is { } goal)
            places.Insert(0, goal);
        if (puzzles.UnderWay is { } puzzle)
            places.Insert(0, puzzle.FindNext(player.Body.Position));
        if (marks.Find(mark => mark.ShowTimer.Value) is { } ticking)
            places.Insert(0, ticking.Target.Value!.Position);
        return places;
    }

    /// In a hall below the city, marks in the street above it do not count.
    private static bool IsInHall(IndicatorViewModel mark, IUnit player) =>
        Places.RoomAt(player.Body.Position) is { } hall && Places.RoomAt(mark.Target.Value!.Position) == hall;

    /// The next place of a round. The first is the goal. After it come only places that a turn of the camera would show better. Null ends
    /// the round.
    private Vector3? FindNext(List<Vector3> places)
    {
        foreach (var place in places)
        {
            if (_seen.Exists(seen => Vector3.Distance(seen, place) < Spot))
                continue;
            _seen.Add(place);
            if (_seen.Count == 1 || !view.Shows(place, Noticed) && view.CanTurnTo(place))
                return place;
        }
        _seen.Clear();
        return null;
    }

    /// The marks of the fight around the hero, the nearest first, and then the enemies who can be hurt. Invulnerable enemies are left out
    /// while there are others. Empty when the player has run away from the fight.
    private Vector3[] FindFight(Vector3 hero)
    {
        var foes = enemies.AliveEnemies.Where(enemy => enemy.IsExist).ToLookup(enemy => enemy.CanBeBeaten(), enemy => enemy.Body.Position);
        var goals = Near(foes[true]).ToList();
        var marks = Marks
            .Select(mark => mark.Target.Value!.Position)
            .Where(place => goals.Count == 0 || !foes[false].Any(foe => Vector3.Distance(foe, place) < Spot));
        return [.. Near(marks), .. goals];

        IEnumerable<Vector3> Near(IEnumerable<Vector3> places) =>
            places
                .Where(place => Vector3.Distance(place, hero) < Fight && Places.RoomAt(place) == Places.RoomAt(hero))
                .OrderBy(place => Vector3.DistanceSquared(place, hero));
    }
}
