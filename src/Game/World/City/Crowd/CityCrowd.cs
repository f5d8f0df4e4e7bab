using Art.City;

namespace Korrin.World;

/// Animates the pedestrians of the streets, which are drawn as scenery while the camera is near enough. It enters them into the grid: near
/// the hero each is replaced by a CityCrowdUnit.
public sealed class CityCrowd : SceneComponent
{
    /// Metres from the camera up to which pedestrians are drawn, and metres that the grid reaches beyond the outermost ones.
    private const float Range = 240;
    private const float Margin = 30;
    private static readonly DynamicObjectGroupId Painted = new("Passersby");

    /// Metres in front of the camera within which no pedestrian is shown, because a head would fill the picture.
    public float Clearance { get; init; } = 1;

    /// Metres in front of the camera within which no pedestrian is shown during a scene or a talk, so that nobody stands in front of the
    /// speakers. Seated people stay.
    public float StageClearance { get; init; } = 4.5f;

    /// Metres in front of the camera within which pedestrians are hidden while the hero stands still. This concerns only pedestrians who
    /// are at least Before metres nearer to the camera than the hero, because the others look no larger than the hero.
    private const float RestClearance = 3;
    private const float Before = 0.8f;

    /// Metres by which the distance is larger for pedestrians who are hidden already.
    private const float Stay = 0.8f;

    /// The speed in metres a second up to which the hero counts as standing.
    private const float Still = 0.4f;

    /// Metres from the camera up to which people are updated in every frame, and in every second one; farther away it is every fourth.
    private const float Near = 25;
    private const float Middling = 70;

    /// The list of people within range is made again when the camera has moved this many metres, or after this many updates.
    private const float LookEvery = 3;
    private const int LongestLook = 15;

    /// The configured number of people is multiplied by `Many` within the first distance from the camera, and by `Few` from the second one
    /// on. Both distances are in metres.
    private const float ManyWithin = 40;
    private const float FewFrom = 90;
    private const float Many = 2.6f;
    private const float Few = 0.5f;

    /// How much groups are preferred to single people; a smaller value prefers them more.
    private const float Sociable = 0.4f;

    /// All people who may be shown, including the groups at named places.
    public IReadOnlyList<Passerby> People => _people;

    private readonly List<SceneryMover> _seen = [];

    /// The indices of the people who are shown and within range.
    private readonly List<int> _out = [];
    private Vector3 _lookedFrom;
    private int _lookedAt = -LongestLook;

    /// The places of all people, next to each other in memory: most are far away, and reading each object would take longest.
    private Vector3[] _places = [];
    private Pedestrian[] _all = [];

    /// Whether each person was in the picture at the last update.
    private bool[] _wasSeen = [];
    private Passerby[] _people = [];
    private IPlayerProvider? _players;
    private ICutsceneManager? _cutscenes;
    private ICameraLockService? _cameraLock;
    private StreetStage? _stage;
    private ISceneGridService? _gridService;
    private ICityCrowdService? _crowd;
    private IDynamicObjectsService? _objects;
    private Neighbours? _neighbours;
    private SceneGrid? _grid;
    private float _cellSize;
    private bool _wasFight;
    private double _calmSince = double.MinValue;

    public void Construct(
        IPlayerProvider? players = null,
        ICutsceneManager? cutscenes = null,
        ICameraLockService? cameraLock = null,
        StreetStage? stage = null
    )
    {
        _stage = stage;
        _players = players;
        _cutscenes = cutscenes;
        _cameraLock = cameraLock;
    }

    /// All services are optional, so that the city can be shown without a game.
    public void Construct(
        SceneGridConfig? gridConfig = null,
        CityCrowdConfiguration? configuration = null,
        ISceneGridService? gridService = null,
        ICityCrowdService? crowd = null,
        IDynamicObjectsService? objects = null,
        IConditionFactory? conditions = null
    )
    {
        if (gridConfig is null || configuration is null || conditions is null)
            return;
        _gridService = gridService;
        _crowd = crowd;
        _objects = objects;
        _cellSize = gridConfig.CellSize;
        _neighbours = new(configuration.Units, conditions);
    }

    protected override void OnStarted()
    {
        if (Device.GraphicsApi.Length == 0)
            return;
        var people = MeetingPlaces.FindPeople();
        // On a slow machine fewer people are shown. They are left out evenly over the whole city, groups only as a whole, and single people
        // first.
        var dice = new Random(1);
        _people =
        [
            .. people
                .GroupBy(who => who.Meeting ?? who.At)
                .OrderBy(company =>
                    company.Any(who => who.IsRegular) ? -1 : dice.NextSingle() * (company.First().Meeting is null ? 1 : Sociable)
                )
                .SelectMany(company => company),
        ];
        _all = [.. _people.Select(who => new Pedestrian(who, _neighbours?.Find(who)))];
        _wasSeen = new bool[_all.Length];
        _places = [.. _all.Select(person => person.Position)];
        Add(new SceneryMovers { All = _seen });
        if (_gridService is null || _all.Length == 0)
            return;
        var low = _all[0].Position.FromAbove;
        var high = _all[0].Position.FromAbove;
        foreach (var person in _all)
        {
            low = Vector2.Min(low, person.Position.FromAbove);
            high = Vector2.Max(high, person.Position.FromAbove);
        }
        _grid = new(new(low - new Vector2(Margin), high + new Vector2(Margin)), _cellSize);
        _gridService.SetGrid(_grid);
    }

    protected override void OnGone()
    {
        _neighbours?.Dispose();
        if (_grid is null)
            return;
        _objects?.Clear();
        _gridService?.SetGrid(null);
    }

    protected override void OnFrame()
    {
        _seen.Clear();
        if (_all.Length == 0 || Current.Graphics.MainCamera is not { } camera)
            return;
        _neighbours?.Tick();
        var eye = camera.Transform.Position;
        var ahead = camera.Transform.Forward;
        var now = Clock.Now;
        var delta = Clock.Delta;
        if (Clock.Frame >= _lookedAt + LongestLook || Vector3.DistanceSquared(eye, _lookedFrom) > LookEvery * LookEvery)
            LookWhoIsOut(eye);
        var commotion = Look(now);
        var clearance = FindClearance(eye);
        foreach (var i in _out)
        {
            var distance = Vector3.DistanceSquared(_places[i], eye);
            var isSeen = Vector3.Dot(_places[i] - eye, ahead) > -Clearance;
            if (isSeen && !_wasSeen[i])
                Appear(i);
            _wasSeen[i] = isSeen;
            var person = _all[i];
            var turns =
                distance < Near * Near ? 1
                : distance < Middling * Middling ? 2
                : 4;
            if ((Clock.Frame + i) % turns == 0)
            {
                person.Live(delta, now, commotion, turns);
                _places[i] = person.Position;
                Place(person);
            }
            var room = person.IsSeated ? Clearance : clearance;
            if (person.IsAtLens && room > Clearance)
                room += Stay;
            person.IsAtLens = Vector3.DistanceSquared(person.Position.Flat, eye.Flat) <= room * room;
            var isInTheWay =
                person.IsAtLens
                || _stage?.KeepsFree(person.Position) == true
                || !person.KeepsSeat && _crowd?.IsBlocked(person.Position) == true;
            if (!isInTheWay)
                person.Show(_seen);
        }
    }

    private float FindClearance(Vector3 eye)
    {
        if (_cutscenes is { IsPlaying: true } || _cameraLock is { IsLocked: true })
            return StageClearance;
        if (_players?.Unit is not { IsActive: true, Body: var hero } || hero.Velocity.Flat.Length() > Still)
            return Clearance;
        return Math.Clamp((hero.Position - eye).Flat.Length() - Before, Clearance, RestClearance);
    }

    private void LookWhoIsOut(Vector3 eye)
    {
        (_lookedFrom, _lookedAt) = (eye, Clock.Frame);
        var range = Math.Min(Graphics.Quality.Reach(Range), Range);
        var count = Math.Min(_objects?.GetGroupConfig(Painted)?.MaxObjectsAmount ?? _all.Length, _all.Length);
        _out.Clear();
        for (var i = 0; i < _all.Length; i++)
        {
            var distance = Vector3.DistanceSquared(_places[i], eye);
            if (distance <= range * range && i < count * ShareAt(distance))
                _out.Add(i);
            else
                _wasSeen[i] = false;
        }
    }

    /// The factor for the number of people who are shown, by the squared distance from the camera: full streets near the camera cost no
    /// more than a few people everywhere.
    private static float ShareAt(float distance) =>
        distance > FewFrom * FewFrom ? Few
        : distance < ManyWithin * ManyWithin ? Many
        : float.Lerp(Many, Few, (MathF.Sqrt(distance) - ManyWithin) / (FewFrom - ManyWithin));

    /// The person at this place may have changed while the camera was away.
    private void Appear(int index)
    {
        var before = _all[index];
        var kind = _neighbours?.Find(_people[index]);
        if (kind == before.Kind || before.Double is not null)
            return;
        before.Cell?.RemoveSpawnSegment(before);
        _all[index] = new(_people[index], kind);
        _places[index] = _all[index].Position;
    }

    private void Place(Pedestrian person)
    {
        if (_grid is null || person.Kind is null || person.Cell?.Rect.Contains(person.Position.FromAbove) == true)
            return;
        person.Cell?.RemoveSpawnSegment(person);
        person.Cell = _grid.Find(person.Position);
        person.Cell?.AddSpawnSegment(person);
    }

    private Commotion Look(double now)
    {
        if (_players?.Unit is not { IsActive: true } hero || hero.State.IsDead)
        {
            _wasFight = false;
            return new(default, false, false, double.MinValue, Graphics.Air.Mood.Night > 0.5f);
        }
        var isFight = hero.State.InBattle.CurrentValue;
        if (_wasFight && !isFight)
            _calmSince = _crowd is { IsHushed: true } ? double.MinValue : now;
        _wasFight = isFight;
        return new(hero.Body.Position, true, isFight, _calmSince, Graphics.Air.Mood.Night > 0.5f);
    }
}
