namespace Korrin.Missions;

/// Remembers the round that a player had reached who fell before a boss, until the game is left: the next try goes on from there.
public sealed class BossRounds
{
    private readonly Dictionary<FightWaveSetConfig, float> _left = [];

    /// The share of the boss's health that the next try begins with.
    public float LeftOf(FightWaveSetConfig fight) => _left.GetValueOrDefault(fight, 1);

    public void Remember(FightWaveSetConfig fight, float healthLeft, int rounds) =>
        _left[fight] = MathF.Ceiling(healthLeft * rounds) / rounds;

    public void Forget(FightWaveSetConfig fight) => _left.Remove(fight);
}
