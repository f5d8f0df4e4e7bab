namespace Korrin.Units.CoreUnit.Skills;

/// A skill of one unit.
public interface IActiveSkill : IHasChargesSkill
{
    string Key { get; }

    /// The name of the skill's class.
    string TypeName { get; }

    /// Whether the unit can move while the skill runs.
    bool AllowRun { get; }
    ButtonState UseTrigger { get; }
    SkillStatus Status { get; }
    bool HasCharges { get; }

    /// Whether the skill has all that it needs itself, such as a charge. Its button and its targets are not checked.
    bool IsReady { get; }

    /// Whether a press cannot start the skill beside another one, only instead of it.
    bool RunsAlone { get; }

    /// Whether a new press of its button ends the skill and starts it again.
    bool CanBeInterrupted { get; }

    /// Metres, nearest and farthest.
    Vector2 UsageRange { get; }
    IUnit Owner { get; }

    /// Null while the skill has no target.
    ISkillTarget? SkillTarget { get; }
    ISkillStats StatsStorage { get; }

    /// The result of the last search, kept until the skill ends.
    IReadOnlyList<IUnit> FoundTargets { get; }

    /// Makes it as if it had never been used.
    void Reset();

    /// Continues to charge from this number of charges, as if charging had already run for some seconds.
    void GoOnCharging(float charges, float seconds);
    void Interrupt();

    /// Called when the target that the unit fights is gone.
    void BrainTargetChanged();

    /// Ends the skill if the priority is at least as high as its own; true if it did.
    bool TryInterrupt(int priority);

    /// Starts the skill. With `insteadOf` it sees the unit as it was during that skill, which then ends before this one begins.
    void Use(ButtonState buttonState, object[] args, IActiveSkill? insteadOf = null);

    /// Called when its button is pressed again while the skill runs; true if the skill uses the press.
    bool TryContinue(ButtonState btnState);

    /// Whether this button can start the skill now. Searches for targets.
    bool IsAvailable(string family, ButtonState buttonState);

    /// Whether the skill counts as used at this moment. Normally that means that it is running.
    bool IsUsed();
    void SetParameters(object[] args);

    /// A hit of this skill, ready to be sent.
    DamageObject ConstructDamage(DamageObject baseDamage);
    void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
    void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
}
