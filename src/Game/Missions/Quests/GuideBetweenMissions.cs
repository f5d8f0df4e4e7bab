/*
 * Checks on each tick whether a mission place is registered. While there is one, it counts free
 * play time up to Patience and then spawns the guide beside the player; once there is none, it
 * destroys the guide and starts over.
 */
namespace Korrin.Missions;

/// Sends a companion who knows the way while there is a next mission, and removes them when an activity begins.
public sealed class GuideBetweenMissions(
    CompanionGuidancePositionController positions,
    CompanionGuidancePositionConfiguration configuration,
    ICompanionsManager companions,
    IPlayerProvider playerProvider,
    IFreePlayStatusProvider freePlay
) : ITick
{
    private const float Aside = 3; // metres

    private IUnit? _guide;
    /// <summary>
    /// Grows only in free play without a living guide; leaving free play pauses the count but does
    /// not reset it.
    /// </summary>
    private float _waited;

    public void Tick()
    {
        if (!positions.HasMissionPosition)
        {
            if (_guide is { IsExist: true } guide)
                companions.Destroy(guide);
            _guide = null;
            _waited = 0;
        }
        else if (_guide is not { IsExist: true } && freePlay.IsFreePlay && (_waited += Clock.Delta) >= configuration.Patience)
            Send();
    }

    private void Send()
    {
        // Reset before the checks, so a failed attempt, such as during a jump, waits the full
        // Patience again.
        _waited = 0;
        if (playerProvider.Unit is not { IsExist: true, Body: { IsGrounded: true } player })
            return;
        var beside = player.Position + player.Transform.Right * Aside;
        if (Navigation.TryFindPoint(beside, Aside, Areas.All, out var free))
            _guide = companions.Spawn(configuration.Guide with { SpawnPosition = free });
    }
}
