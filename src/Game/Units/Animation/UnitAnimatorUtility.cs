/*
 * Keeps the animator parameter names of movement in one place, with two small helpers around the
 * animator. SetIsGrounded writes its flag through the unit's driver, and GetBone turns a limb into
 * the bone at its end.
 */
namespace Korrin.Units.Animation;

/// Names of the parameters that movement writes.
public static class UnitAnimatorUtility
{
    /// <summary>
    /// The names mix upper and lower case at the start; keep each exactly as the animator has it.
    /// </summary>
    public static readonly NameId IsGroundedParameterHash = "isGrounded";
    public static readonly NameId IsRunParameterHash = "IsRun";
    public static readonly NameId FallingParameterHash = "Falling";
    public static readonly NameId IsOnPillarParameterHash = "isOnPillar";
    public static readonly NameId RotateDirectionParameterHash = "RotateDirection";
    public static readonly NameId StartRotateParameterHash = "StartRotate";

    public static void SetIsGrounded(this IUnitAnimator animator, bool isOnGround) => animator.Driver.SetBool(IsGroundedParameterHash, isOnGround);

    /// <summary>
    /// Any value but the four limbs gives the chest instead of an exception.
    /// </summary>
    public static HumanBone GetBone(Limb ikGoal) => ikGoal switch
    {
        Limb.LeftFoot => HumanBone.LeftFoot,
        Limb.RightFoot => HumanBone.RightFoot,
        Limb.LeftHand => HumanBone.LeftHand,
        Limb.RightHand => HumanBone.RightHand,
        _ => HumanBone.Chest,
    };
}
