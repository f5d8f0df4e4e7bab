namespace Korrin.Missions;

/// Whoever falls before a boss goes on from the round they had reached, until the game is left.
public sealed class BossRounds
{
    private readonly Dictionary<FightWaveSetConfig, float> _left = [];

    /// Share of the boss's health that the next try begins with.
    public float LeftOf(FightWaveSetConfig fight) => _left.GetValueOrDefault(fight, 1);

    public void Remember(FightWaveSetConfig fight, float healthLeft, int rounds) =>
        _left[fight] = MathF.Ceiling(healthLeft * rounds) / rounds;

    public void Forget(FightWaveSetConfig fight) => _left.Remove(fight);
}
