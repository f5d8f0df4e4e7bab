namespace Korrin.Units.CoreUnit.Skills;

/// Events that a unit's manager passes to all passive skills.
public enum UnitEvent
{
    TakeHit = 0,
    HealthChanged = 1,
}

/// A skill that works without being started by a button.
public interface IPassiveSkill
{
    string Key { get; }
    string Family { get; }
    PassiveSkillModel Model { get; }

    /// Seconds since the activation.
    float Lifetime { get; }

    /// Remaining seconds; null without an end.
    float? TimeLeft { get; }

    /// Whether the skill is working at this moment.
    bool IsActive { get; }

    /// Whether the unit has it.
    bool IsEnabled { get; set; }

    /// Whether it belongs to a mission and not to the unit.
    bool IsLent { get; set; }

    /// Activates the skill. If it is active already, its time starts again.
    void Activate();

    /// Continues as if the skill had already worked for these seconds.
    void GoOn(float seconds);
    void Deactivate();
    void Tick(float step);
    void HandleEvent(UnitEvent eventType);
}
