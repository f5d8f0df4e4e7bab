namespace Korrin.Missions;

/// What a won fight does for the heroes.
public sealed class FightWon(IPlayerProvider playerProvider, IHeroesSquadService squad)
{
    /// The hero who fell with the last enemy gets up again. With `heals`, the whole squad is healthy afterwards.
    public void Revive(bool heals)
    {
        if (playerProvider.Unit is { IsExist: true } hero)
            hero.DeathHandler.Revive();
        if (heals)
            squad.RestoreSquadHealth();
    }
}
