namespace Korrin.Missions;

/// Turns the picture until the new goal is in it. Whoever runs, fights or looks around is left alone.
/// It never turns into a kiosk or a house behind the hero: then the goal is at the side of the picture, or the picture stays.
public sealed class GoalView(ICameraManager cameraManager, IPlayerProvider playerProvider, IRotationInput rotationInput)
{
    private const float StillSpeed = 0.5f;

    /// Metres and degrees within which a goal is seen anyway.
    private const float Near = 8;
    private const float Ahead = 12;

    /// Degrees from the middle of the picture at which the goal is still in it.
    private static readonly float[] Asides = [0, 12, -12, 24, -24];

    /// The same for a goal that has moved since, or before which the picture was turned a little.
    private const float HalfPicture = 45;

    /// All around the hero, from which the one is chosen that shows most of a fight.
    private const int Views = 24;

    /// Degrees that a hand on the mouse turns the picture by accident.
    private const float Jitter = 8;

    private float _asked;

    /// Whether the player has turned the picture himself since he was last shown a goal.
    public bool IsLeftByHand =>
        cameraManager.PlayerCamera is { EnabledInput: true } camera
        && MathF.Abs(float.AngleBetween(camera.AxisRotations.X, _asked)) > Jitter;

    /// Shows the way on to a hero who stands there.
    public void LookAt(Vector3 goal)
    {
        if (playerProvider.Unit is not { IsExist: true } player || !player.State.IsOnGround || player.State.InBattle.CurrentValue)
            return;
        var way = (goal - player.Body.Position).Flat;
        if (way.Length() < Near || player.Body.Velocity.Flat.Length() > StillSpeed || rotationInput.IsScreenTouched.CurrentValue)
            return;
        if (!IsAhead(way) && FindView(player.Body.Position, way) is { } view)
            cameraManager.PlayerCamera?.SetLookDirection(view, isForce: false);
    }

    /// Shows a goal to whoever asks for it, wherever he is.
    public void TurnTo(Vector3 goal)
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        var way = (goal - player.Body.Position).Flat;
        if (cameraManager.PlayerCamera is not { } camera)
            return;
        _asked = camera.AxisRotations.X;
        if (FindTurn(way) is { } view)
            Turn(camera, view);
    }

    /// Whether the picture would turn to a goal, and show it nearer to its middle than now.
    public bool CanTurnTo(Vector3 goal) =>
        playerProvider.Unit is { IsExist: true } player && FindTurn((goal - player.Body.Position).Flat) is not null;

    /// Shows a foe who is out of the picture, and as many of the others as possible with him.
    public void TurnTo(Vector3 foe, Vector3[] others)
    {
        if (playerProvider.Unit is not { IsExist: true } player || cameraManager.PlayerCamera is not { } camera)
            return;
        var feet = player.Body.Position;
        var views = Enumerable
            .Range(0, Views)
            .Select(i => Vector3.Forward.Turned(360f / Views * i))
            .Where(view => IsWithin(HalfPicture - Ahead, foe, view.Heading))
            .OrderByDescending(view => others.Count(other => IsWithin(HalfPicture, other, view.Heading)))
            .ThenBy(view => MathF.Abs(float.AngleBetween(view.Heading, (foe - feet).Flat.Heading)));
        Turn(camera, LensRoom.FindFightView(feet, [.. views]) ?? (foe - feet).Flat);
    }

    /// Whether a goal is in the picture, or will be as soon as that has turned.
    public bool Shows(Vector3 goal, float degreesAside = HalfPicture) =>
        cameraManager.PlayerCamera is { AxisRotations.X: var heading } && IsWithin(degreesAside, goal, heading);

    /// Whoever stands beside the hero is in the picture, too: the lens is behind him.
    private bool IsWithin(float degrees, Vector3 goal, float heading)
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return false;
        var hero = player.Body.Position;
        var back = cameraManager.MainCamera is { } lens ? Vector3.Distance(lens.Transform.Position.Flat, hero.Flat) : 0;
        var way = (goal - hero).Flat + Vector3.Forward.Turned(heading) * back;
        return MathF.Abs(float.AngleBetween(heading, way.Heading)) <= degrees;
    }

    private void Turn(IThirdPersonCamera camera, Vector3 view)
    {
        _asked = view.Heading;
        camera.SetLookDirection(view, isForce: false);
    }

    /// Where a wall lets the picture turn only so far that the goal changes from one side of it to the other, it stays.
    private Vector3? FindTurn(Vector3 way)
    {
        if (!way.HasLength || IsAhead(way) || playerProvider.Unit is not { IsExist: true } player)
            return null;
        var view = FindView(player.Body.Position, way) ?? way;
        return IsWithin(Vector3.Angle(view, way) + Ahead, way) ? null : view;
    }

    private bool IsAhead(Vector3 way) => IsWithin(Ahead, way);

    private bool IsWithin(float degrees, Vector3 way) =>
        cameraManager.PlayerCamera is { } camera && MathF.Abs(float.AngleBetween(camera.AxisRotations.X, way.Heading)) <= degrees;

    private static Vector3? FindView(Vector3 feet, Vector3 way) => LensRoom.FindView(feet, [.. Asides.Select(aside => way.Turned(aside))]);
}
