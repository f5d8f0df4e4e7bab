namespace Korrin.Units.CoreUnit.Skills;

/// A skill of one unit that is used, ready or running.
public interface IActiveSkill : IHasChargesSkill
{
    string Key { get; }

    /// The name of its class.
    string TypeName { get; }

    /// The unit goes on moving while it runs.
    bool AllowRun { get; }
    ButtonState UseTrigger { get; }
    SkillStatus Status { get; }
    bool HasCharges { get; }

    /// Whether it would do anything now, whoever asks.
    bool IsReady { get; }

    /// A new press of its button ends it and starts afresh.
    bool CanBeInterrupted { get; }

    /// Metres, nearest and farthest.
    Vector2 UsageRange { get; }
    IUnit Owner { get; }

    /// What it aims at; none until it does.
    ISkillTarget? SkillTarget { get; }
    ISkillStats StatsStorage { get; }

    /// Whom its last search has found, until the skill ends.
    IReadOnlyList<IUnit> FoundTargets { get; }

    /// Makes it as if it had never been used.
    void Reset();

    /// Fills up from so many charges, as if it had done so for some seconds already.
    void GoOnCharging(float charges, float seconds);
    void Interrupt();

    /// Whom the unit fights is gone.
    void BrainTargetChanged();

    /// Gives way to what is at least as strong; true if it did.
    bool TryInterrupt(int priority);
    void Use(ButtonState buttonState, object[] args);

    /// Its button is pressed again while it runs; true if the skill takes the press for itself.
    bool TryContinue(ButtonState btnState);

    /// Whether this button may start it now. Looks for targets.
    bool IsAvailable(string family, ButtonState buttonState);
    bool IsUsed();
    void SetParameters(object[] args);

    /// A hit of this skill, ready to be sent.
    DamageObject ConstructDamage(DamageObject baseDamage);
    void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
    void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
}
