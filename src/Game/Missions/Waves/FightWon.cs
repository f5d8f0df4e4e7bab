namespace Korrin.Missions;

/// What a won fight does for the hero, and what it leaves of a boss.
public sealed class FightWon(IPlayerProvider playerProvider)
{
    /// Where the last boss was facing whose place another character takes. Null if there was none.
    public Quaternion? BossRotation { get; set; }

    /// The hero who fell with the last enemy gets up again.
    public void Revive()
    {
        if (playerProvider.Unit is { IsExist: true } hero)
            hero.DeathHandler.Revive();
    }
}
