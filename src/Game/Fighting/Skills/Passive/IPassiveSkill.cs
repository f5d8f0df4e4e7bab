namespace Korrin.Units.CoreUnit.Skills;

/// What a unit's manager tells all its passive skills.
public enum UnitEvent
{
    TakeHit = 0,
    HealthChanged = 1,
}

/// Something that works by itself for one unit.
public interface IPassiveSkill
{
    string Key { get; }
    string Family { get; }

    /// Seconds since it began.
    float Lifetime { get; }

    /// Seconds that are left; none without an end.
    float? TimeLeft { get; }

    /// Whether it works now.
    bool IsActive { get; }

    /// Whether the unit has it.
    bool IsEnabled { get; set; }

    /// Makes it work; if it does already, its time begins anew.
    void Activate();
    void Deactivate();
    void Tick(float step);
    void HandleEvent(UnitEvent eventType);
}
