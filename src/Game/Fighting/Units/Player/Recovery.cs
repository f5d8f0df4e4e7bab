namespace Korrin.Units;

/// After a fight the hero and the squad gradually regain their health.
public sealed class Recovery(IPlayerProvider playerProvider, IHeroesSquadService squad, IActiveEnemyProvider enemies) : ITick
{
    /// Seconds without a fight before health is restored.
    private const float Peace = 8;

    /// Seconds from no health to full health.
    private const float Rest = 10;

    /// Seconds between two updates of the health.
    private const float Sip = 0.25f;

    /// Metres. There is no recovery this near to a boss.
    private const float BossAway = 70;

    private float _peaceSeconds;
    private float _nextSipAt = Peace;
    private float _health;
    private bool _isResting;

    /// Raised when a recovery starts. Bosses that the player has left recover as well.
    public event Action? Begun;

    public void Tick()
    {
        if (playerProvider.Unit is not { IsExist: true, State: { IsDead: false } state } hero)
            return;
        var isHit = state.HealthNormalized < _health;
        _health = state.HealthNormalized;
        if (isHit || state.InBattle.CurrentValue || IsBossNear(hero))
        {
            _peaceSeconds = 0;
            _nextSipAt = Peace;
            _isResting = false;
            return;
        }
        _peaceSeconds += Clock.Delta;
        if (_peaceSeconds < _nextSipAt)
            return;
        _nextSipAt += Sip;
        for (var i = 0; i < squad.Members.Count; i++)
            if (squad.Members[i] is { HealthNormalized.Value: < 1 } hurt)
                Heal(hurt);
    }

    private void Heal(IHeroSquadMember hurt)
    {
        if (!_isResting)
            Begun?.Invoke();
        _isResting = true;
        squad.SetMemberHealth(hurt.CharacterId, MathF.Min(hurt.HealthNormalized.Value + Sip / Rest, 1));
    }

    private bool IsBossNear(IUnit hero)
    {
        var alive = enemies.AliveEnemies;
        for (var i = 0; i < alive.Count; i++)
            if (alive[i].HasAttribute(UnitAttributesUtility.Boss) && alive[i].DistanceBetweenCenters(hero) < BossAway)
                return true;
        return false;
    }
}
