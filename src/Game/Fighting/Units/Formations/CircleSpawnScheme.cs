namespace Korrin.Missions;

/// A formation in circles around the point. The units look at the point.
public sealed record CircleSpawnScheme : ISpawnScheme
{
    /// The circles, of which the inner ones are filled first.
    public IReadOnlyList<SpawnCircle> Circles { get; init; } = [];

    /// Random metres that each unit stands beside its exact place.
    public float MinRandomEnemyDistance { get; init; } = 0.1f;
    public float MaxRandomEnemyDistance { get; init; } = 0.5f;

    public (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    )
    {
        var taken = 0;
        foreach (var circle in Circles)
        {
            if (unitIndex < taken + circle.MaxEnemyAmount)
            {
                var angle = 360f / Math.Min(totalUnitsCount - taken, circle.MaxEnemyAmount) * (unitIndex - taken);
                var offset = circle.At(angle) + SpawnCircle.DrawOffset(MinRandomEnemyDistance, MaxRandomEnemyDistance, addRandomOffset);
                return (missionSpawnPosition + offset, Quaternion.Look(-offset));
            }
            taken += circle.MaxEnemyAmount;
        }
        return (missionSpawnPosition, missionSpawnRotation);
    }
}

public sealed record SpawnCircle
{
    public float CircleSchemeRadius { get; init; }
    public int MaxEnemyAmount { get; init; }

    /// The place at an angle, in degrees clockwise from straight ahead.
    internal Vector3 At(float angle) => (Vector3.Forward * CircleSchemeRadius).Turned(angle);

    internal static Vector3 DrawOffset(float min, float max, bool isWanted)
    {
        var dice = RandomServiceProvider.GetDefault();
        var offset = dice.InsideUnitCircle.Normalized.OnGround * dice.Range(min, max);
        return isWanted ? offset : Vector3.Zero;
    }
}
