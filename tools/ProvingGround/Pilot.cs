using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// Steers a hero over the course: ahead, up the wall or through the air.
public sealed class Pilot(Lab lab, IUnit hero)
{
    private const float LandingHeight = 2;

    private readonly bool _hovers =
        lab.MachineOf(hero)
        is MovementStateMachineFactoryType.RidiVir
            or MovementStateMachineFactoryType.WizardBoy
            or MovementStateMachineFactoryType.Wizard;

    /// Presses the buttons that the course needs next. Call it before each update.
    public void Steer()
    {
        var position = hero.Body.Position;
        var attributes = hero.State.Attributes;
        var isBusy = hero.CombatManager.ActiveSkills!.HasRunningSkill;
        lab.Drive(hero, new(0, 1));
        if (!_hovers)
        {
            // A hero with wings begins to glide after leaving the roof.
            if (position.Z > Course.HouseAt + 20 && attributes.Has(Falling))
                attributes.TryApply(GlidingInAir);
            return;
        }
        if (position.Z is > Course.HouseAt - 15 and < Course.HouseAt - 13 && hero.State.IsOnGround && !isBusy)
            lab.Use(hero, LabSkills.Jump);
        if (position.Z > Course.HouseAt - 13 && !hero.State.IsOnGround && !isBusy)
            attributes.TryApply(FloatInAir);
        if (position.Y < Course.RoofHeight + LandingHeight && attributes.Has(FloatInAir) && position.Z < Course.HouseAt)
            lab.Press(LabSkills.Ascend);
        else
            lab.Release(LabSkills.Ascend);
    }
}
