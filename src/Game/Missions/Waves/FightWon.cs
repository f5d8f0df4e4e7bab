namespace Korrin.Missions;

/// What a won fight does for the hero.
public sealed class FightWon(IPlayerProvider playerProvider)
{
    /// The hero who fell with the last enemy gets up again.
    public void Revive()
    {
        if (playerProvider.Unit is { IsExist: true } hero)
            hero.DeathHandler.Revive();
    }
}
