using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class LeaveSandSphereSkillModel : LeaveSkillModel
{
    /// Whether it leads out of the calm; else into it.
    public bool FromSandSphere { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LeaveSandSphereSkill>(unit, this);
}

/// Leaps out of the calm in a storm, or back into it.
public sealed class LeaveSandSphereSkill(IUnit unit, LeaveSandSphereSkillModel model, IConfigProviderService configs)
    : LeaveSkill<LeaveSandSphereSkillModel>(unit, model, configs)
{
    protected override Vector3 GetWay() =>
        Scenes.FindTagged(SandSphere.Tag) is { } sphere
            ? (UnitBody.Position - sphere.Transform.Position) * (Data.FromSandSphere ? 1 : -1)
            : Vector3.Zero;
}
