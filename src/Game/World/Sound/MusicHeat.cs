namespace Korrin.World;

/// How many layers of the music play. In a fight this depends on the number of enemies and the hero's health, otherwise on the hero's
/// speed.
public sealed class MusicHeat(IPlayerProvider playerProvider, IGameAudioContext audioContext, IMusicManager musicManager) : ITick
{
    /// Metres a second.
    private const float Stroll = 2;
    private const float FullSwing = 14;

    /// Seconds in which the heat rises from 0 to 1, and falls again. A fight raises it at once. At 0 the first layer still plays.
    private const float Rise = 2.5f;
    private const float Fall = 9;

    /// Heat for any fight, and for each enemy in it. Below this share of health, every fight has full heat.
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

    /// The hero's speed. On the ground the vertical part is ignored, because it only presses the hero down.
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
