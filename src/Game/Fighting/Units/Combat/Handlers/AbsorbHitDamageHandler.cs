/*
 * Takes hits on shields in two stages. The absorb service may swallow the whole hit, which ends
 * the chain. Otherwise the pool of absorb health pays for what it can, and the hit goes on with
 * the rest, even if that is 0.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class AbsorbHitDamageHandlerBuilder : DamageHandlerBuilder<AbsorbHitDamageHandler>;

/// Lets shields absorb whole hits, or lose their own health first.
public sealed class AbsorbHitDamageHandler(
    ImpactVibration vibration,
    IAbsorbHitService absorbHitService,
    ICombatMessagesReceiver combatMessagesReceiver
) : AbstractDamageHandler
{
    private const float ShareOfStunLeft = 0.5f;

    /// A shield with less health than this breaks. The unit's state ignores such small changes.
    private const float LeastShield = 0.1f;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // IgnoreAbsorbHits skips only this stage; the pool below still applies.
        if (!receivedDamage.HasAttribute(DamageAttributesUtility.IgnoreAbsorbHits) && absorbHitService.TryAbsorbHits(unit, receivedDamage))
        {
            unit.ShowCaughtBlow();
            return false;
        }
        var pool = unit.State.AbsorbHealth.CurrentValue;
        if (pool <= 0)
            return true;

        // With 30 damage and a pool of 20, 20 is absorbed and 10 goes on. With 5 damage and a pool
        // of 5.05, the 0.05 left is set to 0.
        var absorbed = MathF.Min(receivedDamage.Data.Damage, pool);
        if (absorbed > 0)
        {
            combatMessagesReceiver.BuildMessage(unit, CombatMessageType.Absorb, (int)absorbed, receivedDamage.TemporaryData.Inflictor);
            receivedDamage.Data.Damage -= absorbed;
            unit.State.SetAbsorbHealth(pool - absorbed < LeastShield ? 0 : pool - absorbed);
        }
        vibration.Play(receivedDamage);
        Soften(receivedDamage.Reactions.Reactions);
        return true;
    }

    /// <summary>
    /// Changes only the first reaction of each type, in the hit's own list, so it must run before
    /// the handler that starts them.
    /// </summary>
    private static void Soften(List<UnitReactionData> reactions)
    {
        if (reactions.OfType<WebDisableReactionData>().FirstOrDefault() is { } web)
            web.DisableDuration = 0;
        if (reactions.OfType<StunnReactionData>().FirstOrDefault() is { } stun)
            stun.RecoveryDuration *= ShareOfStunLeft;
    }
}
