namespace Korrin.Missions;

/// A formation of rows that become wider, in front of the point or behind it.
public sealed record WedgeSpawnScheme : ISpawnScheme
{
    public WedgeDirection Direction { get; init; } = WedgeDirection.Backward;
    public float BaseDistance { get; init; } = 2;
    public float LineSeparation { get; init; } = 1.5f;
    public float WidthMultiplier { get; init; } = 1.2f;

    /// Whether the width grows by a constant amount for each row instead of by a constant factor.
    public bool UseLinearProgression { get; init; } = true;
    public IReadOnlyList<SpawnLine> Lines { get; init; } = [];

    public (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    )
    {
        var taken = 0;
        for (var i = 0; i < Lines.Count; i++)
        {
            if (unitIndex < taken + Lines[i].MaxEnemyAmount)
            {
                var depth = BaseDistance + LineSeparation * i;
                var across = GetAcross(GetWidth(i), unitIndex - taken, Math.Min(Lines[i].MaxEnemyAmount, totalUnitsCount - taken));
                return (
                    missionSpawnPosition
                        + missionSpawnRotation * new Vector3(across, 0, Direction == WedgeDirection.Backward ? -depth : depth),
                    missionSpawnRotation
                );
            }
            taken += Lines[i].MaxEnemyAmount;
        }
        return (missionSpawnPosition, missionSpawnRotation);
    }

    private float GetWidth(int line) =>
        Lines[line].LineWidthGaps * (UseLinearProgression ? (WidthMultiplier - 1) * line + 1 : MathF.Pow(WidthMultiplier, line));

    /// The sideways position of a place in a row. The places on the left come first, starting at the outer end.
    private static float GetAcross(float width, int place, int count)
    {
        if (count == 1)
            return width / 2;
        var half = (count + 1) / 2;
        return place < half ? width / half * (place + 0.5f) - width : width / (count / 2) * (place - half + 0.5f);
    }

    public sealed record SpawnLine
    {
        public float LineWidthGaps { get; init; } = 2;
        public int MaxEnemyAmount { get; init; } = 2;
    }
}

public enum WedgeDirection
{
    Forward,
    Backward,
}
