namespace Korrin.Units.CoreUnit.Skills;

/// A skill of one unit that is used, ready or running.
public interface IActiveSkill
{
    IUnit Owner { get; }
    string Key { get; }
    /// The name of its class.
    string TypeName { get; }
    string Family { get; }
    SkillStatus Status { get; }
    /// The unit goes on moving while it runs.
    bool AllowRun { get; }
    ISkillTarget? SkillTarget { get; }
    bool IsAvailable(string family, ButtonState buttonState);
    void Use(ButtonState buttonState, object[] args);
    void Interrupt();
    /// Gives way to what is at least as strong; true if it did.
    bool TryInterrupt(int priority);
    void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
    void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action);
    void Reset();
}
