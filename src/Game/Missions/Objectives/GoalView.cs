namespace Korrin.Missions;

/// Turns the camera until the new goal is in the picture. A hero who runs or fights, and a player who turns the camera, are not disturbed.
/// The camera never turns into a wall behind the hero: then the goal is at the side of the picture, or the camera stays.
public sealed class GoalView(ICameraManager cameraManager, IPlayerProvider playerProvider, IRotationInput rotationInput)
{
    private const float StillSpeed = 0.5f;

    /// Metres and degrees within which a goal counts as visible anyway.
    private const float Near = 8;
    private const float Ahead = 12;

    /// Degrees between the middle of the picture and the goal, in the order in which they are tried.
    private static readonly float[] Asides = [0, 12, -12, 24, -24];

    /// Degrees from the middle of the picture within which a goal counts as visible.
    private const float HalfPicture = 45;

    /// The number of directions around the hero, of which the one is chosen that shows most of a fight.
    private const int Views = 24;

    /// Degrees by which the mouse may turn the camera by accident.
    private const float Jitter = 8;

    /// The heading to which the camera was last turned, in degrees.
    private float _lastHeading;

    /// Whether the player has turned the camera since the last goal was shown.
    public bool IsLeftByHand =>
        cameraManager.PlayerCamera is { EnabledInput: true } camera
        && MathF.Abs(float.AngleBetween(camera.AxisRotations.X, _lastHeading)) > Jitter;

    /// Turns the camera to the next goal if the hero stands still.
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

    /// Turns the camera to a goal at the player's request, whatever the hero is doing.
    public void TurnTo(Vector3 goal)
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        var way = (goal - player.Body.Position).Flat;
        if (cameraManager.PlayerCamera is not { } camera)
            return;
        _lastHeading = camera.AxisRotations.X;
        if (FindTurn(way) is { } view)
            Turn(camera, view);
    }

    /// Whether the camera could turn to a goal so that it comes nearer to the middle of the picture.
    public bool CanTurnTo(Vector3 goal) =>
        playerProvider.Unit is { IsExist: true } player && FindTurn((goal - player.Body.Position).Flat) is not null;

    /// Turns the camera to an enemy outside the picture, and shows as many of the others as possible.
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

    /// Whether a goal is in the picture, or will be when the present turn is finished.
    public bool Shows(Vector3 goal, float degreesAside = HalfPicture) =>
        cameraManager.PlayerCamera is { AxisRotations.X: var heading } && IsWithin(degreesAside, goal, heading);

    /// Measures from the camera, which stands behind the hero: places beside the hero are in the picture, too.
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
        _lastHeading = view.Heading;
        camera.SetLookDirection(view, isForce: false);
    }

    /// Returns null if a wall would let the camera turn only so far that the goal moves from one side of the picture to the other.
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
