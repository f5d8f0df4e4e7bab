namespace Korrin.Session;

/// Improves the picture while the hero stands still: the hero turns a little away from the camera and looks around, and the camera turns to
/// a view with more to see, but never away from a goal. It leaves the camera alone after the player has turned it, also for the next metres
/// of the way. While the hero stands in front of a usable thing, the view stays. Hovering heroes turn, too, but their camera stays.
public sealed class RestView : SceneComponent
{
    /// Seconds at one place before it starts, and seconds for the turn and for the hero's head.
    private const float RestAfter = 1.2f;
    private const float TurnSeconds = 1.6f;
    private const float LookSeconds = 0.7f;

    /// In front of a wall within this distance in metres it starts this many times sooner.
    private const float Walled = 11;
    private const float Haste = 4;

    /// The speed in metres a second that still counts as standing, and the metres from the place where the player last turned the camera,
    /// after which it may turn again.
    private const float Still = 0.4f;
    private const float Elsewhere = 20;

    /// Degrees: the most that the camera turns when there is no wall ahead, the most that it turns without needing a much better view, the
    /// most that it turns in front of a wall, and the step between the views that are compared.
    private const float Gently = 24;
    private const float Readily = 48;
    private const float Furthest = 96;
    private const float Step = 8;

    /// Metres within which goals are looked for: the camera never turns away from them, even if they are not in the picture yet.
    private const float Close = 40;

    /// Degrees from the middle of the picture to the direction in which the hero stands, and to the direction in which the hero looks.
    private const float Beside = 56;
    private const float Gaze = 88;

    /// Half of the picture's horizontal angle, in degrees.
    private const float HalfView = 30;

    /// Metres: the greatest depth of a view that counts, the distance from the hero to the camera, and the distance within which people
    /// count.
    private const float Deep = 70;
    private const float Room = 4.6f;
    private const float Company = 22;

    /// Metres: how far a resting camera stands to the right, the gap that a neighbour needs beside the hero in the picture, and the
    /// distance within which a person counts as a neighbour.
    private const float Aside = 0.75f;
    private const float Air = 1.1f;
    private const float Neighbour = 5;

    /// How much better another view must be, and how much better one that needs a large turn must be, which is only tried in front of a
    /// wall.
    private const float LeastGain = 0.12f;
    private const float FarGain = 0.3f;

    private static readonly Layers Things = Layers.Of("stage", "Environment", "EnvironmentDecor", "DestroyableObject", "Car");

    private IPlayerProvider? _playerProvider;
    private INPCProvider? _people;
    private IPointsOfInterestStorage? _points;
    private IWatchedScenes? _watched;
    private IInteractableButtonsService? _offers;
    private ILootBoxService? _boxes;
    private IQuestGiverProvider? _givers;
    private IUnit? _hero;
    private IUnitIK? _eyes;
    private bool _isLeftAlone;
    private Vector3 _chosenAt;
    private bool _isBusy;
    private float _untilBegin;
    private float _tried;
    private float _furthest;
    private float _bestWorth;

    /// The heading at the start, and the degrees by which the camera and the hero turn.
    private float _begin;
    private float _cameraTurn;
    private float _heroTurn;
    private float _turned;

    public void Construct(
        IPlayerProvider playerProvider,
        INPCProvider people,
        IQuestGiverProvider givers,
        IPointsOfInterestStorage points,
        IWatchedScenes watched,
        IInteractableButtonsService offers,
        ILootBoxService boxes
    )
    {
        _playerProvider = playerProvider;
        _people = people;
        _givers = givers;
        _points = points;
        _watched = watched;
        _offers = offers;
        _boxes = boxes;
    }

    protected override void OnLateFrame()
    {
        if (
            _playerProvider?.Unit is not { IsExist: true } hero
            || Get<ICameraManager>().PlayerCamera is not { FreeLookCamera: not null } camera
        )
            return;
        var isSteered = !camera.AxisRotationsInput.IsZero();
        if (isSteered)
            (_isLeftAlone, _chosenAt) = (false, hero.Body.Position);
        _isLeftAlone |= Vector3.Distance(hero.Body.Position, _chosenAt) > Elsewhere;
        var isOffered = _offers!.ActiveButtons.Count > 0 || _boxes!.FirstAvailableLootBox.CurrentValue is not null;
        // While the hero uses a thing, its button is hidden. The hero counts as busy until the player moves.
        _isBusy = isOffered || _isBusy && hero.State.StickDirection.IsZero();
        if (isSteered || _isBusy || !IsAtRest(hero) || _watched!.IsWatching || hero != _hero)
            _untilBegin = RestAfter;
        _hero = hero;

        if (_untilBegin > 0)
        {
            _untilBegin -= Clock.Delta * (_untilBegin < RestAfter && _isLeftAlone && IsWalled(hero, camera.AxisRotations.X) ? Haste : 1);
            Begin(camera);
        }
        else if (_tried <= _furthest)
            Try(hero);
        else if (_turned < 1)
            Turn(hero, camera);
    }

    private static bool IsAtRest(IUnit hero) =>
        (hero.Body.IsGrounded || hero.State.FloatInAir && MathF.Abs(hero.Body.Velocity.Y) < Still)
        && hero.Body.Velocity.Flat.Length() < Still
        && hero.State.StickDirection.IsZero()
        && hero.State.Mount is null
        && !hero.State.InBattle.CurrentValue
        && hero.CombatManager.ActiveSkills?.RunningSkill is null
        && !hero.HasAttribute(UnitAttributesUtility.Talking)
        && !hero.HasAttribute(UnitAttributesUtility.CinematicPlaying);

    private static bool IsWalled(IUnit hero, float yaw)
    {
        for (var side = -1; side <= 1; side++)
            if (
                !Physics.Cast(new(EyesOf(hero), Vector3.Forward.Turned(yaw + side * HalfView / 2)), Walled, Things, out var wall)
                || wall.Normal.Y > 0.5f
            )
                return false;
        return true;
    }

    private static Vector3 EyesOf(IUnit hero) => hero.Body.ColliderCenter + Vector3.Up * 0.6f;

    private void Begin(IThirdPersonCamera camera)
    {
        _eyes?.LookDirection.SetWeight(0, LookSeconds);
        _eyes = null;
        _begin = camera.AxisRotations.X;
        _furthest = Furthest;
        _tried = _isLeftAlone && _hero!.Body.IsGrounded ? -Furthest : Furthest + Step;
        _cameraTurn = _turned = 0;
        _bestWorth = float.MinValue;
    }

    /// Rates one view in each frame.
    private void Try(IUnit hero)
    {
        if (_tried == -Furthest && !IsWalled(hero, _begin))
            (_tried, _furthest) = (-Gently, Gently);
        var toll = MathF.Abs(_tried) switch
        {
            0 => 0,
            <= Readily => LeastGain,
            _ => FarGain,
        };
        var worth = FindWorth(hero, _begin + _tried) - toll;
        if (worth > _bestWorth && !LosesGoal(hero, _begin + _tried))
            (_cameraTurn, _bestWorth) = (_tried, worth);
        _tried += Step;
    }

    private bool LosesGoal(IUnit hero, float yaw)
    {
        foreach (var point in _points!.GetAll())
        {
            if (point is not AbstractMissionPointOfInterest { ShowIndicator: true })
                continue;
            var way = (point.PositionProvider.Position - hero.Body.Position).Flat;
            var before = AngleTo(way, _begin);
            if ((before < Readily || way.Length() < Close) && AngleTo(way, yaw) > MathF.Max(before, HalfView / 2))
                return true;
        }
        return false;

        // The angle is measured from the camera behind the hero: from there, a place beside the hero is well within the picture.
        static float AngleTo(Vector3 way, float yaw) =>
            MathF.Abs(float.AngleBetween(yaw, (way + Vector3.Forward.Turned(yaw) * Room).Heading));
    }

    /// Depth and people make a view better. Obstacles in front of the camera make it worse, and so do people who overlap with the hero.
    private float FindWorth(IUnit hero, float yaw)
    {
        var ahead = Vector3.Forward.Turned(yaw);
        var eyes = EyesOf(hero);
        var lens = eyes - ahead * Room;
        var worth = Physics.Cast(new(eyes, -ahead), Room, Things, out _) ? -0.5f : 0;
        for (var angle = -HalfView; angle <= HalfView; angle += HalfView / 3)
        {
            var way = (ahead.Turned(angle) + Vector3.Up * 0.05f).Normalized;
            // An empty horizon is worth less than a long street with an end.
            worth += Physics.Cast(new(eyes, way), Deep, Things, out var end) ? MathF.Sqrt(end.Distance / Deep) * 0.14f : 0.11f;
            if (Physics.Cast(new(lens, way), Room, Things, out _))
                worth -= 0.08f;
        }
        foreach (var person in _people!.Units)
            worth += WorthOf(person.Body.Position);
        foreach (var giver in _givers!.QuestGiverSet)
            worth += WorthOf(giver.Transform.Position);
        return worth;

        float WorthOf(Vector3 person)
        {
            var away = person - hero.Body.Position;
            var across = (ahead * Room - ahead.Turned(90) * Aside).Normalized.Turned(90);
            var merged = away.Length() < Neighbour ? (1 - MathF.Abs(Vector3.Dot(away, across)) / (hero.Body.Radius + Air)).Clamped01 : 0;
            var company =
                Vector3.Dot((person - lens).Flat.Normalized, ahead) <= 0.85f
                    ? 0
                    : Vector3.Distance(person, lens) switch
                    {
                        < Room => -0.15f,
                        < Company => 0.06f,
                        _ => 0,
                    };
            return company - 0.6f * merged;
        }
    }

    private void Turn(IUnit hero, IThirdPersonCamera camera)
    {
        if (_turned == 0)
            LookAbout(hero, _begin + _cameraTurn);
        var before = Eased(_turned);
        _turned = MathF.Min(_turned + Clock.Delta / (TurnSeconds * MathF.Sqrt(MathF.Max(1, MathF.Abs(_cameraTurn) / Readily))), 1);
        var step = Eased(_turned) - before;
        hero.Body.Forward = hero.Body.Forward.Turned(_heroTurn * step);
        if (_cameraTurn != 0)
            camera.AxisRotations += new Vector2(_cameraTurn * step, 0);

        static float Eased(float share) => share * share * (3 - 2 * share);
    }

    /// Turns the hero to the side of the view to which the hero faces already, otherwise to the right, where the picture has more room.
    private void LookAbout(IUnit hero, float view)
    {
        var turned = float.AngleBetween(view, hero.Body.Forward.Heading);
        var side = turned < -Beside / 3 ? -1 : 1;
        _heroTurn = MathF.Abs(turned) < Beside ? side * Beside - turned : 0;
        _eyes = hero.Animator.Visuals.GetOrCreateIk();
        _eyes?.LookDirection.SetPosition(hero.Body.ColliderCenter + Vector3.Forward.Turned(view + side * Gaze) * 10);
        _eyes?.LookDirection.SetWeight(1, LookSeconds);
    }
}
