namespace Korrin.World;

/// Plays sounds when a fight begins, when it becomes dangerous, and when it is won.
public sealed class FightSounds(
    IPlayerProvider playerProvider,
    IPlayerInBattleStatusProvider battle,
    IActiveEnemyProvider enemies,
    ISpeechService speech,
    GameAudioContext audioContext
) : ITick
{
    /// Seconds without enemies after which a fight is won, and after which the next fight counts as a new one.
    private const double Victory = 0.8;
    private const double Peace = 6;

    /// Seconds for which the victory sound waits for an enemy who is still flying through the air.
    private const double LongestFall = 4;

    /// The shortest fight, in seconds, with a victory sound.
    private const double ShortestFight = 5;

    /// The share of the full health below which the hero's heartbeat is played, and the seconds between two beats at the lowest health and
    /// at this share.
    private const float LowHealth = 0.28f;
    private const float FastBeat = 0.62f;
    private const float SlowBeat = 1.15f;

    /// Metres within which an enemy that fights belongs to the hero's fight.
    private const float Reach = 60;

    /// Seconds for which the music makes room for the sound of a victory.
    private const float JingleSeconds = 1;

    private readonly HashSet<IUnit> _foes = [];

    /// Real seconds, but without those in which the game was paused.
    private double _now;
    private bool _isFight;
    private double _begun;
    private double _lastFoe = double.MinValue;
    private double _nextBeat;

    public void Tick()
    {
        if (Clock.Delta <= 0 || playerProvider.Unit is not { IsExist: true } player)
            return;
        var now = _now += Clock.RealDelta;
        var health = player.State.HealthNormalized;
        if (battle.IsInBattle.CurrentValue)
        {
            // The sound is played at once, because the music changes only at its next bar line.
            if (now - _lastFoe > Peace)
                GlobalAudioPlayer.PlaySFX("FightBegins");
            if (!_isFight)
            {
                _begun = now;
                _foes.Clear();
            }
            _isFight = true;
            _lastFoe = now;
            MeetFoes(player);
            if (health is > 0 and < LowHealth && now >= _nextBeat)
                Beat(now, health);
        }
        else if (_isFight && now - _lastFoe > (IsSomebodyFalling() ? LongestFall : Victory))
        {
            _isFight = false;
            if (health > 0 && _lastFoe - _begun > ShortestFight && IsWon())
            {
                speech.PlayJingle("FightWon", JingleSeconds);
                audioContext.EndFight();
            }
        }
    }

    private void MeetFoes(IUnit player)
    {
        for (var i = 0; i < enemies.ActiveEnemy.Count; i++)
            if (
                enemies.ActiveEnemy[i].Unit is { State: { HasAgro: true, IsDead: false } } foe
                && Vector3.Distance(foe.Body.Position, player.Body.Position) < Reach
            )
                _foes.Add(foe);
    }

    /// Whether all enemies of the fight are dead or dying. If the hero ran away or was defeated, some of them are still alive.
    private bool IsWon() => _foes.Count > 0 && _foes.All(static foe => foe.State.IsDead || foe.HasAttribute(UnitAttributesUtility.Dying));

    private bool IsSomebodyFalling()
    {
        foreach (var enemy in enemies.ActiveEnemy)
            if (enemy.Unit is { IsExist: true, State.IsDead: false } unit && unit.HasAttribute(UnitAttributesUtility.Dying))
                return true;
        return false;
    }

    private void Beat(double now, float health)
    {
        _nextBeat = now + float.Lerp(FastBeat, SlowBeat, health / LowHealth);
        GlobalAudioPlayer.PlaySFX("HealthLow");
    }
}
