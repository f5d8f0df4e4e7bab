namespace Korrin.Units;

/// Follows the player everywhere.
public abstract class AbstractFollowingState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration,
    IPlayerProvider playerProvider
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    /// Metres behind and above the player where the companion's leap starts.
    private const float Behind = 11;
    private const float Height = 7;

    /// Metres ahead of a moving player where the companion lands, so that the player sees it.
    private const float Ahead = 9;

    /// Metres up to the highest ceiling.
    private const float Ceiling = 30;

    /// Metres behind the player where the companion is placed under a ceiling.
    private const float Backwards = 1.5f;

    /// Metres around that point to search for free space.
    private const float Reach = 3;

    /// Metres between two bodies.
    private const float Air = 1;

    /// Least and greatest time in seconds between two measurements of the player's speed.
    private const float ShortestLook = 0.09f;
    private const float LongestLook = 0.5f;

    private Vector3 _pace;
    private Vector3 _seenPlace;
    private double _seenAt = double.NegativeInfinity;

    protected IUnit? Player => playerProvider is { IsUnitExist: true, Unit: { } player } ? player : null;
    protected bool IsUnitRun => CompanionUnit.Movement.Settings.Stats.RunByDefaultAtSkill;

    /// The position for following the player. For a player in the air it is on the ground below.
    protected Vector3 GetFollowPosition(IUnit player)
    {
        var place = player.Body.Position + CompanionController.GetFreeSide(player) * (player.Body.Radius + CompanionUnit.Body.Radius + Air);
        return player.Body.IsGrounded || !Ground.TryFind(player.Body.ColliderCenter, 0, Ground.AnyDepth, out var ground)
            ? place
            : place with
            {
                Y = ground.Point.Y,
            };
    }

    /// Brings back a companion that is too far away, or in the street while the player is in the halls below it. It leaps in from behind
    /// the player. Under a ceiling it is placed beside the player, each companion at a different place.
    protected bool TryCatchUp(IUnit player)
    {
        var farthest = Configuration.TeleportToPlayerDistance;
        if (farthest <= 0 || CompanionUnit.DistanceBetweenCenters(player) <= farthest && IsBelow(CompanionUnit) == IsBelow(player))
            return false;
        if (!HasCeiling(player) && TryLeapAfter(player, GetPlaceBehind(player)))
            return true;
        if (!player.Body.IsGrounded)
            return false;
        var body = player.Body;
        var aside = (body.Transform.Right * CompanionController.Lane - body.Forward * Backwards).Flat;
        CompanionController.PutAt(Navigation.TryFindPoint(body.Position + aside, Reach, Areas.All, out var free) ? free : body.Position);
        return true;
    }

    protected bool TryLeapAfter(IUnit player, Vector3 from)
    {
        var pace = GetPace(player);
        var lane = CompanionController.Lane;
        var heading = pace.Normalized;
        var ahead = heading * Ahead;
        var aside = heading == Vector3.Zero ? CompanionController.GetFreeSide(player) * MathF.Abs(lane) : heading.Turned(90) * lane;
        return Try(ahead, aside) || Try(Vector3.Zero, Vector3.Zero) || Try(ahead, aside, isOverRoofs: true);

        bool Try(Vector3 ahead, Vector3 aside, bool isOverRoofs = false) =>
            CompanionController.Leap.TryFollow(from, player, pace, ahead, aside, isOverRoofs);
    }

    /// The player's real horizontal velocity, measured by position. The body's own velocity is wrong for a player who runs against a wall.
    protected Vector3 GetPace(IUnit player)
    {
        var seconds = (float)(Clock.Now - _seenAt);
        if (seconds < ShortestLook)
            return _pace;
        _pace = seconds > LongestLook ? player.Body.Velocity.Flat : (player.Body.Position - _seenPlace).Flat / seconds;
        _seenPlace = player.Body.Position;
        _seenAt = Clock.Now;
        return _pace;
    }

    private static bool IsBelow(IUnit unit) => Places.RoomAt(unit.Body.Position) is not null;

    private static bool HasCeiling(IUnit player) => Physics.Cast(new(player.Body.ColliderCenter, Vector3.Up), Ceiling, Ground.Solid, out _);

    /// A position outside the picture, but not behind a wall.
    private static Vector3 GetPlaceBehind(IUnit player)
    {
        var middle = player.Body.ColliderCenter;
        var way = Vector3.Up * Height - player.Body.Forward.Flat.Normalized * Behind;
        return Physics.Cast(new(middle, way), way.Length(), Ground.Solid, out var wall)
            ? Vector3.Lerp(middle, wall.Point, 0.8f)
            : middle + way;
    }
}
