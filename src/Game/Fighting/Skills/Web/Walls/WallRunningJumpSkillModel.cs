/*
 * Limits the speed of a jump off a wall and picks its animations by angle, from separate rows for
 * jumps and backflips.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The jump off a wall. Metres a second.
public sealed class WallRunningJumpSkillModel : ActiveSkillModel
{
    /// <summary>
    /// Raises a slower run to this speed, unless the jump's arguments give another; MaxJumpForce
    /// then caps it. With 8 and 12, a run at 5 jumps at 8, and one at 15 at 12.
    /// </summary>
    public float JumpForce { get; init; }
    public float MaxJumpForce { get; init; }

    /// Whether all jumps on to roofs use the same animation.
    public bool SimplifyJumpUpAngle { get; init; }
    public IReadOnlyList<WallRunningJumpSettings> JumpConfigurations { get; init; } = [];
    public IReadOnlyList<WallRunningJumpSettings> BackflipConfigurations { get; init; } = [];

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningJumpSkill>(unit, this);

    public WallRunningJumpSettings? GetJumpConfig(float angle) => For(JumpConfigurations, angle);

    public WallRunningJumpSettings? GetBackflipConfig(float angle) => For(BackflipConfigurations, angle);

    /// <summary>
    /// The first fitting row wins, so order matters where ranges overlap. Without one the result is
    /// null and no animation plays.
    /// </summary>
    private static WallRunningJumpSettings? For(IReadOnlyList<WallRunningJumpSettings> rows, float angle) =>
        rows.FirstOrDefault(row => row.AngleRange.IsBetween(angle));
}
