/*
 * Plays the sound of a hit, slightly above the victim's position.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class SoundEffectHandlerBuilder : DamageHandlerBuilder<SoundEffectHandler>;

public sealed class SoundEffectHandler : AbstractDamageHandler
{
    /// <summary>
    /// The check reads the sound in the effects, while the key that is played comes from
    /// GetHitSoundKey.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !string.IsNullOrEmpty(receivedDamage.Effects.Sound);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        GlobalAudioPlayer.PlaySFXAtPosition(receivedDamage.GetHitSoundKey(), unit.Body.Position + Vector3.Up);
        return true;
    }
}
