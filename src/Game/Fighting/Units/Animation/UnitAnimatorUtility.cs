/*
 * Names the animator's parameters in one place and maps game values to them. UnitAnimator and
 * UnitAnimatorState write these names through the driver, so a name here has to match the graph;
 * the driver skips a trigger that the animator lacks. The lists further down tell which triggers
 * ResetAllTriggers clears, which number belongs to a weapon grip, and which unit attributes are
 * tested as a group.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.Animation;

/// The animator parameters that the game sets. Triggers with variants are fired by their names.
public static class UnitAnimatorUtility
{
    /// <summary>
    /// Plain text, because presets find variants and durations by it; the NameId fields below are
    /// for the driver.
    /// </summary>
    public const string HitTrigger = "Hit";
    /// <summary>
    /// Easy to mix up: this constant holds Defend, while the text DefendTrigger belongs to
    /// DefendTransitionTrigger.
    /// </summary>
    public const string DefendTrigger = "Defend";
    public const string DefendTransitionTrigger = "DefendTrigger";
    public const string EvasionTrigger = "Evasion";
    public const string DeathTrigger = "Death";
    /// <summary>
    /// Fired by UnitAnimator.Death when a unit dies, while the text Death names the flag that the
    /// same method sets or clears.
    /// </summary>
    public const string DeathTrigger2 = "DeathTrigger";
    public const string SetWeaponTrigger = "SetWeapon";
    public const string StandUpTrigger = "StandUp";
    public const string InterruptTrigger = "interrupt";
    /// <summary>
    /// Neither this trigger nor BehaviourScenarioTrigger is in Triggers, so ResetAllTriggers leaves
    /// them pending.
    /// </summary>
    public const string IdleStyleTrigger = "IdleStyle";
    public const string BehaviourScenarioTrigger = "BehaviourScenario";

    public static readonly NameId HitTriggerHash = HitTrigger;
    /// <summary>
    /// Has to stay HitTrigger plus Id, since SetTrigger builds the parameter's name that way while
    /// TakeHit uses this field.
    /// </summary>
    public static readonly NameId HitIndexParameterHash = "HitId";
    public static readonly NameId RotationStartTriggerHash = "StartRotate";
    public static readonly NameId ForceClimbingTriggerHash = "ForceClimbing";
    public static readonly NameId SetWeaponTriggerHash = SetWeaponTrigger;
    public static readonly NameId BehaviourScenarioTriggerHash = BehaviourScenarioTrigger;
    public static readonly NameId InterruptTriggerHash = InterruptTrigger;

    public static readonly NameId DeathParameterHash = DeathTrigger;
    public static readonly NameId DeathIndexParameterHash = "DeathType";
    public static readonly NameId SetWeaponIndexParameterHash = "WeaponType";
    public static readonly NameId MoveStyleTriggerParameterHash = "MoveStyle";
    /// <summary>
    /// Shared by plain and special idles: RefreshStyle writes the plain number, and SetTrigger
    /// overwrites it when a special idle starts.
    /// </summary>
    public static readonly NameId IdleStyleIndexParameterHash = "IdleStyleId";
    public static readonly NameId IsRelaxedParameterHash = "IsRelaxed";

    public static readonly NameId RotateDirectionIsRightParameterHash = "RotateDirection";
    public static readonly NameId RotationEnabledParameterHash = "Rotate";
    public static readonly NameId FallingParameterHash = "Falling";
    public static readonly NameId IsRunParameterHash = "IsRun";
    public static readonly NameId IsGroundedParameterHash = "isGrounded";
    public static readonly NameId IsOnPillarParameterHash = "isOnPillar";
    public static readonly NameId MovementSpeedCorrectorParameterHash = "MoveSpeedCorrector";
    public static readonly NameId IsClimbingParameterHash = "IsClimbing";
    public static readonly NameId ClimbSpeedParameterHash = "ClimbSpeed";
    public static readonly NameId MoveSideNameParameterHash = "MoveSide";
    public static readonly NameId MoveForwardNameParameterHash = "MoveForward";
    public static readonly NameId ForwardTiltNameParameterHash = "ForwardTilt";
    public static readonly NameId IsEvadingParameterHash = "IsEvading";
    public static readonly NameId DazoIdParameterHash = "DazoId";
    public static readonly NameId IsMountedParameterHash = "IsMounted";
    public static readonly NameId CrouchAnimationKey = "IsCrouch";
    public static readonly NameId MovementSpeedKey = "MovementSpeed";

    /// The triggers that are reset when a unit is reset.
    public static readonly IReadOnlyList<string> Triggers =
    [
        HitTrigger,
        DefendTrigger,
        DefendTransitionTrigger,
        EvasionTrigger,
        DeathTrigger,
        DeathTrigger2,
        SetWeaponTrigger,
        StandUpTrigger,
        InterruptTrigger,
    ];

    /// <summary>
    /// Right and left share 1, so the animator can't tell the hands apart by this number.
    /// </summary>
    public static readonly IReadOnlyList<WeaponAnimatorConfig> WeaponsConfig =
    [
        new(WeaponEquipType.Hands, 0),
        new(WeaponEquipType.Right, 1),
        new(WeaponEquipType.Left, 1),
        new(WeaponEquipType.TwoHanded, 2),
    ];

    public static readonly IReadOnlyList<UnitAttribute> WallRunningAttributes = [WallRunning, BeginWallRunning];
    public static readonly IReadOnlyList<UnitAttribute> DangerSenseBlockerAttributes = [Invulnerable, Invisible, Evading, Jump];
    /// <summary>
    /// One of these is enough for AttributesChanged to skip RefreshStyle; SetStyles doesn't test
    /// them.
    /// </summary>
    public static readonly IReadOnlyList<UnitAttribute> BlockRefreshStyleAttributes = [CinematicPlaying, OnPillar];

    /// <summary>
    /// Goes straight to the driver, so the value isn't kept in State.
    /// </summary>
    public static void SetIsGrounded(this IUnitAnimator animator, bool isOnGround) =>
        animator.Driver.SetBool(IsGroundedParameterHash, isOnGround);

    /// The number for the way the arms hold a weapon.
    public static int GetWeaponIndex(WeaponEquipType equipType)
    {
        foreach (var (type, index) in WeaponsConfig)
            if (type == equipType)
                return index;
        // A grip missing from the table gets the same number as bare hands.
        return 0;
    }

    /// <summary>
    /// Values other than the four listed limbs fall back to the chest instead of throwing.
    /// </summary>
    public static HumanBone GetBone(Limb ikGoal) =>
        ikGoal switch
        {
            Limb.LeftFoot => HumanBone.LeftFoot,
            Limb.RightFoot => HumanBone.RightFoot,
            Limb.LeftHand => HumanBone.LeftHand,
            Limb.RightHand => HumanBone.RightHand,
            _ => HumanBone.Chest,
        };
}
