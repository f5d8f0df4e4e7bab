namespace Korrin.Units.CoreUnit.Combat;

/// Who strikes, and with what.
public sealed record DamageTemporaryData
{
    /// None until it is sent.
    public IUnit? Inflictor { get; set; }

    /// None for blows that no skill deals.
    public IActiveSkill? Skill { get; set; }

    /// What the victim's skills must withstand to go on.
    public int Priority { get; set; }
}
