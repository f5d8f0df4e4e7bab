namespace Korrin.Missions;

/// A formation with one unit on the point. The others stand in front of it and look at it.
public sealed record CrowdSpawnScheme : ISpawnScheme
{
    /// The circles, with the numbers of places in a whole circle. Only a part of each circle is used.
    public IReadOnlyList<SpawnCircle> Circles { get; init; } = [];
    public float MinRandomEnemyDistance { get; init; } = 0.1f;
    public float MaxRandomEnemyDistance { get; init; } = 0.5f;
    public float SectorAngle { get; init; } = 60;

    public (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    )
    {
        var left = unitIndex - 1;
        for (var i = 0; i < Circles.Count && left >= 0; i++)
        {
            var places = (int)MathF.Round(SectorAngle * Circles[i].MaxEnemyAmount / 360);
            if (left < places)
            {
                // The places alternate between both sides of the middle.
                var angle = MathF.Ceiling(left / 2f) * 360 / Circles[i].MaxEnemyAmount * (left % 2 == 0 ? 1 : -1);
                var offset =
                    missionSpawnRotation
                    * (Circles[i].At(angle) + SpawnCircle.DrawOffset(MinRandomEnemyDistance, MaxRandomEnemyDistance, addRandomOffset));
                return (missionSpawnPosition + offset, Quaternion.Look(-offset));
            }
            left -= places;
        }
        return (missionSpawnPosition, missionSpawnRotation);
    }
}
