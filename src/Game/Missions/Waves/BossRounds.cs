namespace Korrin.Missions;

/// Saves the round that the player has reached against a boss. The next try continues there, also in a later session.
public sealed class BossRounds(IGameStateStorage gameStateStorage)
{
    private Dictionary<string, float> Left => gameStateStorage.Get().Player.BossRounds;

    /// The share of the boss's health at the beginning of the next try.
    public float LeftOf(FightWaveSetConfig fight) => Left.GetValueOrDefault(fight.Path, 1);

    /// A round ends where the boss changes his way of fighting. For a boss who never does, all rounds are equal.
    public void Remember(FightWaveSetConfig fight, IUnit boss, int rounds)
    {
        var health = boss.State.HealthNormalized;
        var left = boss.Stats.Preset.Skills.PassiveSkills.OfType<UnitStagesModel>().FirstOrDefault() is { } stages
            ? stages.Borders.Prepend(1).Last(border => border >= health)
            : MathF.Ceiling(health * rounds) / rounds;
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
