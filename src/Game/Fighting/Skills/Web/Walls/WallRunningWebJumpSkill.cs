using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero to the edge of the roof and throws him over it.
public sealed class WallRunningWebJumpSkill(
    IUnit unit,
    WallRunningWebJumpSkillModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner,
    ICameraManager cameraManager
) : AbstractWallWebJump<WallRunningWebJumpSkillModel>(unit, data, configProviderService, webSpawner)
{
    protected override Routine SkillSequence()
    {
        if (!Data.ZipConfig.HasShootAnimation)
            ShootWebs();
        yield return Wait.For(base.SkillSequence());

        var push = -WallNormal * Data.PushToRoofForce;
        UnitBody.Velocity += push;
        Unit.State.Attributes.TryApply(PlayingWebJumpAnimation);
        var from = UnitBody.Forward;
        var to = push.Flat.Normalized;
        yield return Wait.For(
            CoroutineExtention.StartLerp(Data.ResetForwardDuration, share => UnitBody.Forward = Vector3.Blend(from, to, share))
        );
    }

    protected override void FinalizeSkill()
    {
        cameraManager.SetCamera(CameraType.Air);
        Unit.State.Attributes.TryRemove(WallRunning);
        base.FinalizeSkill();
    }

    /// The initial push. It leads past the edge at a distance of the body's radius.
    protected override Vector3 GetImpulseVelocity()
    {
        var way = Goal + WallNormal * UnitBody.Radius - UnitBody.Position;
        return way.Normalized * GetForceForReachHeight(way.Y + Data.MinimalHeightOverRoof);
    }
}
