namespace Korrin.Units.CoreUnit.Combat;

/// Who strikes, and with what.
public sealed record DamageTemporaryData
{
    /// Who strikes; none until it is sent.
    public IUnit? Inflictor { get; set; }

    /// The skill that deals the blow; none for others.
    public IActiveSkill? Skill { get; set; }

    /// What the victim's skills must withstand to go on.
    public int Priority { get; set; }
}
