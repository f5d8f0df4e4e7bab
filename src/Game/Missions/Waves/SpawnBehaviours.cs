namespace Korrin.Missions;

/// Plays an effect when a unit appears.
public sealed record PlayEffectSpawnBehaviour : ISpawnBehaviour
{
    public required EffectPreset EffectPreset { get; init; }

    public void Apply(IUnit unit) => unit.Animator.Effects.CreateAndPlayEffect(EffectPreset);
}

public sealed record SetAttributeSpawnBehaviour : ISpawnBehaviour
{
    public required UnitAttribute UnitAttribute { get; init; }

    public void Apply(IUnit unit) => unit.State.Attributes.TryApply(UnitAttribute);
}

/// Plays an idle animation on a unit until it notices an enemy.
public sealed record SetIdleAnimationSpawnBehaviour : ISpawnBehaviour
{
    /// The least and the most seconds from the unit's appearance to the animation.
    public Vector2 Delay { get; init; }
    public required AnimatorTriggerInfo AnimatorTriggerInfo { get; init; }

    public void Apply(IUnit unit) => new CoroutineContainer().Start(Play(unit));

    private Routine Play(IUnit unit)
    {
        unit.EnemyController?.Data?.Tactic = EnemyTactic.Spawning;
        unit.State.Attributes.TryApply(UnitAttributesUtility.HasCustomScenarioBehaviour);
        yield return Wait.Seconds(RandomUtility.GetRandom(Delay));
        if (unit.IsExist)
            unit.Animator.SetTrigger(AnimatorTriggerInfo);
    }
}

/// Removes a unit when the endless waves begin.
public sealed record DestroyOnInfiniteWaveStartSpawnBehaviour : ISpawnBehaviour
{
    /// The least and the most seconds until the unit is removed.
    public Vector2 Delay { get; init; }

    /// The effect when the unit is removed.
    public EffectPreset? EffectPreset { get; init; }

    public void Apply(IUnit unit)
    {
        unit.Events.Subscribe<StartInfinityWavesSignal>(Hear);
        unit.Body.OnUnitDestroyed += _ => unit.Events.Unsubscribe<StartInfinityWavesSignal>(Hear);

        void Hear()
        {
            unit.Events.Unsubscribe<StartInfinityWavesSignal>(Hear);
            Routines.Start(CoroutineExtention.WaitAndStart(RandomUtility.GetRandom(Delay), Leave));
        }

        void Leave()
        {
            if (!unit.IsExist)
                return;
            unit.Animator.Effects.CreateAndPlayEffect(EffectPreset);
            unit.Body.Destroy();
        }
    }
}
