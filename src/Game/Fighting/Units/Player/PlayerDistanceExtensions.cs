namespace Korrin.Units;

/// Distances are metres. A player who is not there is neither near nor far.
public static class PlayerDistanceExtensions
{
    public static bool IsPlayerNear(this IUnitProvider players, Vector3 place, float distance) =>
        players.Unit is { IsExist: true } player && Vector3.DistanceSquared(player.Body.Position, place) <= distance.Sqr();

    public static bool IsPlayerFar(this IUnitProvider players, Vector3 place, float distance) =>
        players.Unit is { IsExist: true } player && Vector3.DistanceSquared(player.Body.Position, place) > distance.Sqr();
}
