/*
 * Counts the hits that each unit's shield still absorbs, whatever their damage. TryAbsorbHits
 * spends one hit through UpdateAbsorbHits, which raises the event, and then GiveBack may answer
 * the attacker. The table holds its units weakly, so an entry does not keep a unit alive.
 */
using System.Runtime.CompilerServices;

namespace Korrin.Session;

/// Shields that absorb whole hits.
public interface IAbsorbHitService
{
    event Action<IUnit>? OnAbsorbHitChanged;
    bool TryAbsorbHits(IUnit unit, DamageObject receivedDamage);
    int GetAbsorbHits(IUnit? unit);

    /// Replaces the unit's shield by a copy of this one, without raising an event.
    void SetupAbsorbHits(IUnit unit, AbsorbHitModel model);

    /// Changes how many hits a unit's shield still takes; does nothing for units without one.
    void UpdateAbsorbHits(IUnit unit, int absorbHits);
}

public sealed class AbsorbHitService(ICombatMessagesReceiver combatMessagesReceiver, IHighlightUnitEffectService highlight)
    : IAbsorbHitService
{
    private readonly ConditionalWeakTable<IUnit, AbsorbHitModel> _absorbHitModels = [];

    public event Action<IUnit>? OnAbsorbHitChanged;

    public int GetAbsorbHits(IUnit? unit) => unit is not null && _absorbHitModels.TryGetValue(unit, out var model) ? model.AbsorbHits : 0;

    /// <summary>
    /// The copy keeps the countdown out of the caller's model, which can be used again for the next
    /// shield.
    /// </summary>
    public void SetupAbsorbHits(IUnit unit, AbsorbHitModel model) => _absorbHitModels.AddOrUpdate(unit, model with { });

    public bool TryAbsorbHits(IUnit unit, DamageObject receivedDamage)
    {
        var left = GetAbsorbHits(unit);
        if (left < 1)
            return false;
        combatMessagesReceiver.BuildMessage(unit, CombatMessageType.Block, 0, receivedDamage.TemporaryData.Inflictor);
        UpdateAbsorbHits(unit, left - 1);
        // The last hit is answered too: the shield stays in the table with 0 hits. Listeners have
        // already seen the new count by now.
        GiveBack(unit, receivedDamage.TemporaryData.Inflictor);
        return true;
    }

    public void UpdateAbsorbHits(IUnit unit, int absorbHits)
    {
        // Setting the same count again raises no event.
        if (!_absorbHitModels.TryGetValue(unit, out var model) || model.AbsorbHits == absorbHits)
            return;
        model.AbsorbHits = absorbHits;
        OnAbsorbHitChanged?.Invoke(unit);
    }

    private void GiveBack(IUnit unit, IUnit? attacker)
    {
        // Damage that a unit does to itself is absorbed but not answered.
        if (attacker is not { IsExist: true } || attacker == unit)
            return;
        if (!_absorbHitModels.TryGetValue(unit, out var shield) || shield is not { ShouldBeReflected: true, ReflectionDamage: { } answer })
            return;
        // The model's damage serves for each answer, so inflictor and priority are written to a
        // copy.
        var damage = new DamageObject(answer);
        damage.TemporaryData.Inflictor = unit;
        damage.TemporaryData.Priority = shield.BreakPriority;
        unit.CombatManager.SendDamage(damage, [attacker]);
        highlight.StartEffect(unit);
    }
}
