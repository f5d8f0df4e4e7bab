/*
 * Starts slow motion through the victim's camera, with the hit's own config or the duration from
 * the game settings.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class SlowMotionEffectHandlerBuilder : DamageHandlerBuilder<SlowMotionEffectHandler>;

/// Starts the slow motion of hits that define one.
public sealed class SlowMotionEffectHandler(IGameSettingsConfiguration gameSettings) : AbstractDamageHandler
{
    /// <summary>
    /// A hit without an attacker, from a neutral one or from the victim's own team does not pass.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage is { Effects.SlowMotion: true, TemporaryData.Inflictor: { Team: not UnitTeam.Neutral } attacker }
        && attacker.Team != unit.Team;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // A duration of 0 means that the hit brings no values of its own.
        var config = receivedDamage.Effects.SlowMotionConfig;
        if (config.Duration != 0)
            unit.Animator.Camera.SlowMotion(config);
        else
            unit.Animator.Camera.SlowMotion(gameSettings.SlowMotionDuration);
        return true;
    }
}
