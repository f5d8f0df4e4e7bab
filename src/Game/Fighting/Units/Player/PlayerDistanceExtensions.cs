/*
 * Compares squared distances, which needs no square root; a player exactly at the given distance
 * is near, not far.
 */
namespace Korrin.Units;

/// Distances in metres. Without a player all methods return false.
public static class PlayerDistanceExtensions
{
    public static bool IsPlayerNear(this IUnitProvider players, Vector3 place, float distance) =>
        players.Unit is { IsExist: true } player && Vector3.DistanceSquared(player.Body.Position, place) <= distance.Sqr();

    /// <summary>
    /// Not interchangeable with !IsPlayerNear, which is true without a player.
    /// </summary>
    public static bool IsPlayerFar(this IUnitProvider players, Vector3 place, float distance) =>
        players.Unit is { IsExist: true } player && Vector3.DistanceSquared(player.Body.Position, place) > distance.Sqr();
}
