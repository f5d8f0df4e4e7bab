namespace Korrin.Missions;

/// Remembers the round that a player has reached before a boss: the next try goes on from there, also on another day.
public sealed class BossRounds(IGameStateStorage gameStateStorage)
{
    private Dictionary<string, float> Left => gameStateStorage.Get().Player.BossRounds;

    /// The share of the boss's health that the next try begins with.
    public float LeftOf(FightWaveSetConfig fight) => Left.GetValueOrDefault(fight.Path, 1);

    public void Remember(FightWaveSetConfig fight, float healthLeft, int rounds)
    {
        var left = MathF.Ceiling(healthLeft * rounds) / rounds;
        if (left <= 0 || left >= LeftOf(fight))
            return;
        Left[fight.Path] = left;
        gameStateStorage.Save();
    }

    public void Forget(FightWaveSetConfig fight)
    {
        if (Left.Remove(fight.Path))
            gameStateStorage.Save();
    }
}
