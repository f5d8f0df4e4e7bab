namespace Korrin.Missions;

/// A formation with one unit on the point and the others in rows in front of it.
public sealed record LineSpawnScheme : ISpawnScheme
{
    public IReadOnlyList<SpawnLine> Lines { get; init; } = [];

    /// Metres from the point to the first row.
    public float EnemyLineDistance { get; init; }
    public float DistanceBetweenLines { get; init; }

    /// Whether rows with an even number of units are centred, so that nobody stands in the middle.
    public bool CenterLines { get; init; }

    public (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    )
    {
        var taken = 0;
        for (var i = 0; i < Lines.Count && unitIndex > 0; i++)
        {
            var line = Lines[i];
            var place = unitIndex - 1 - taken;
            if (place < line.MaxEnemyAmount)
            {
                var count = totalUnitsCount - 1 >= taken + line.MaxEnemyAmount ? line.MaxEnemyAmount : totalUnitsCount - taken;
                var offset = new Vector3(GetAcross(line, place, count), 0, EnemyLineDistance + i * DistanceBetweenLines);
                return (missionSpawnPosition + missionSpawnRotation * offset, Quaternion.Inverse(missionSpawnRotation));
            }
            taken += line.MaxEnemyAmount;
        }
        return (missionSpawnPosition, missionSpawnRotation);
    }

    private float GetAcross(SpawnLine line, int place, int count)
    {
        var side = place % 2 == 0 ? line.LineWidthGaps : -line.LineWidthGaps;
        return CenterLines && count % 2 == 0 ? side * (MathF.Ceiling((place + 1) / 2f) - 0.5f) : side * MathF.Ceiling(place / 2f);
    }

    public sealed record SpawnLine
    {
        /// Metres between two units of the row.
        public float LineWidthGaps { get; init; }
        public int MaxEnemyAmount { get; init; }
    }
}
