using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Sees a finishing move from its side, the one that the player looks from, so that hero and victim are both in the picture.
public sealed class CloseUpCamera : SceneComponent
{
    private IPlayerProvider? _playerProvider;
    private FatalitySkill? _skill;
    private ISkillTarget? _victim;

    public required VirtualCamera Lens { get; init; }
    /// Degrees between the way of the blow and the look.
    public float SideAngle { get; init; } = 62;
    /// Degrees a second that it circles on.
    public float Drift { get; init; } = 9;
    /// Metres that the hero is away from the middle of the picture, where the victim has room.
    public float Room { get; init; } = 0.6f;

    public void Construct(IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        playerProvider.Subscribe<SkillStartSignal>(Begin);
    }

    protected override void OnGone() => _playerProvider?.Unsubscribe<SkillStartSignal>(Begin);

    protected override void OnLateFrame()
    {
        if (_skill is null) return;
        // The game's camera lies below and feels every blow.
        Lens.Shake = Get<ICameraManager>().PlayerCamera?.FreeLookCamera?.Shake ?? default;
        if (_skill is { Status: SkillStatus.Running, Owner.IsExist: true }) return;
        _skill = null;
        Lens.SceneObject.IsActive = false;
    }

    /// The move itself is told before the skill that chose it.
    private void Begin(SkillStartSignal signal)
    {
        if (signal.Skill is not FatalitySkill { CloseUpDistance: > 0 and var distance } finish)
        {
            _victim = signal.Skill.SkillTarget;
            return;
        }
        var hero = finish.Owner;
        var way = _victim is { HasTarget: true } victim ? (victim.TargetPosition - hero.Body.Position).Flat : Vector3.Zero;
        var heading = (way.HasLength ? way : hero.Body.Forward).Heading;
        var side = MathF.CopySign(1, float.AngleBetween(heading, CameraUtility.Main?.Transform.Forward.Heading ?? heading));

        _skill = finish;
        (Lens.Follow, Lens.Distance) = (hero.Body.Transform, distance);
        Lens.Offset = Lens.Offset with { X = -side * Room };
        (Lens.Yaw.Value, Lens.Yaw.Input) = (heading + side * SideAngle, side * Drift);
        Lens.SceneObject.IsActive = true;
    }
}
