/*
 * Supplies LeaveSkill, which does the leap itself, with a direction that points from the centre of
 * the closest active DistrictLocker to the hero.
 */
using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class LeaveFromDistrictLockerSkillModel : LeaveSkillModel
{
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LeaveFromDistrictLockerSkill>(unit, this);
}

/// Leaps away from the nearest curtain of salt.
public sealed class LeaveFromDistrictLockerSkill(IUnit unit, LeaveFromDistrictLockerSkillModel model, IConfigProviderService configs)
    : LeaveSkill<LeaveFromDistrictLockerSkillModel>(unit, model, configs)
{
    protected override Vector3 GetWay()
    {
        var place = UnitBody.Position;
        var nearest = Scenes
            .FindAll<DistrictLocker>()
            .Where(locker => locker.SceneObject.IsActiveInScene)
            .MinBy(locker => Vector3.DistanceSquared(locker.Center, place));
        // A hero at X 5 and a centre at X 2 give +3, so away from it; with no active locker, zero
        // keeps the present direction.
        return nearest is null ? Vector3.Zero : place - nearest.Center;
    }
}
