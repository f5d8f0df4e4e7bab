namespace Korrin.World;

/// How much of the band is called for: in a fight by how many there are and how it stands, else by how fast the hero goes.
public sealed class MusicHeat(IPlayerProvider playerProvider, IGameAudioContext audioContext, IMusicManager musicManager) : ITick
{
    /// Metres a second.
    private const float Stroll = 2;
    private const float FullSwing = 14;

    /// Seconds from nothing to all, and back.
    private const float Rise = 2.5f;
    private const float Fall = 9;

    /// Heat of any fight, and of each enemy in it. With less health than this, every fight is a full one.
    private const float OfFight = 0.21f;
    private const float OfEach = 0.13f;
    private const float Danger = 0.3f;

    private float _heat;

    public void Tick()
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        var isFight = audioContext.CurrentActivityType == MusicActivityType.Battle;
        var wanted = isFight ? HeatOfFight(player) : float.Share(Stroll, FullSwing, SpeedOf(player));
        _heat = isFight && wanted > _heat ? wanted : float.MoveTowards(_heat, wanted, Clock.RealDelta / (wanted > _heat ? Rise : Fall));
        musicManager.Heat = _heat;
    }

    /// The speed of a hero. One who stands is pressed to the ground, which is no speed.
    private static float SpeedOf(IUnit player) => (player.State.IsOnGround ? player.Body.Velocity.Flat : player.Body.Velocity).Length();

    private static float HeatOfFight(IUnit player)
    {
        if (player.State.HealthNormalized < Danger)
            return 1;
        var foes = 0;
        foreach (var enemy in player.CombatManager.EnemyAround.InTurn())
            if (enemy.State is { IsDead: false, HasAgro: true })
                foes++;
        return Math.Min(OfFight + foes * OfEach, 1);
    }
}
