namespace Korrin.Missions;

/// Changes the hero for as long as it is applied. If the player changes heroes meanwhile, the next one is changed instead.
public abstract class HeroRevertableAction(IPlayerProvider playerProvider) : IRevertableAction
{
    private IUnit? _hero;

    public void Invoke()
    {
        Revert();
        playerProvider.OnSpawnPlayer += PassOn;
        if (playerProvider.Unit is { } hero)
            PassOn(hero);
    }

    public void Revert()
    {
        playerProvider.OnSpawnPlayer -= PassOn;
        if (_hero is { IsExist: true } hero)
            Restore(hero);
        _hero = null;
    }

    protected abstract void Change(IUnit hero);
    protected abstract void Restore(IUnit hero);

    private void PassOn(IUnit hero)
    {
        if (_hero is { IsExist: true } before)
            Restore(before);
        _hero = hero;
        Change(hero);
    }
}
