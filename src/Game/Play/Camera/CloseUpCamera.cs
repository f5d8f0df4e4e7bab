using Korrin.Units.Animation;
using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Sees a finishing move from its side, the one that the player looks from, so that hero and victim are both in the picture.
/// The player looks again when it ends, or when the hero's hands are free before that.
public sealed class CloseUpCamera : SceneComponent
{
    /// Metres from the ground to the hips, and from a hero to a victim that is somebody else.
    private const float Waist = 1;
    private const float Closest = 0.4f;

    /// The share of a leap that the camera goes along, and metres above the middle of the picture that hips may be.
    private const float Rise = 0.65f;
    private const float Highest = 0.9f;

    private IPlayerProvider? _playerProvider;
    private FatalitySkill? _skill;
    private CloseUp? _closeUp;
    private ISkillTarget? _victim;
    private Vector3 _way;
    private float _ground;

    public required VirtualCamera Lens { get; init; }

    /// Degrees a second that it circles on.
    public float Drift { get; init; } = 9;

    public void Construct(IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        playerProvider.Subscribe<SkillStartSignal>(Begin);
    }

    protected override void OnGone() => _playerProvider?.Unsubscribe<SkillStartSignal>(Begin);

    protected override void OnLateFrame()
    {
        if (_skill is null)
            return;
        // The game's camera lies below and feels every blow.
        Lens.Shake = Get<ICameraManager>().PlayerCamera?.FreeLookCamera?.Shake ?? default;
        if (_skill is { Status: SkillStatus.Running, Owner.IsExist: true })
            Aim();
        else
            End();
    }

    /// Begins with the finishing move. The skill that chose it is told afterwards, and knows the victim.
    private void Begin(SkillStartSignal signal)
    {
        if (signal.Skill is not FatalitySkill { CloseUp: { } closeUp } finish)
        {
            _victim = signal.Skill.SkillTarget;
            return;
        }
        End();
        var hero = finish.Owner;
        _skill = finish;
        _closeUp = closeUp;
        _ground = hero.Body.Position.Y;
        _way = hero.Body.Forward * 2;
        hero.Animator.AnimationEvent += Hear;
        Aim();
        var heading = _way.Heading;
        var side = MathF.CopySign(1, float.AngleBetween(heading, CameraUtility.Main?.Transform.Forward.Heading ?? heading));

        Lens.Distance = closeUp.Distance;
        Lens.Pitch.Value = closeUp.Pitch;
        Lens.Yaw.Value = heading + side * closeUp.Angle;
        Lens.Yaw.Input = side * Drift;
        Lens.SceneObject.IsActive = true;
        if (closeUp.Cuts)
            Get<CameraRig>().Cut();
    }

    private void Hear(string animationEvent)
    {
        if (animationEvent == AnimatorEventsConfig.DISABLE_CAMERA)
            End();
    }

    private void End()
    {
        if (_skill is null)
            return;
        if (_skill.Owner.IsExist)
            _skill.Owner.Animator.AnimationEvent -= Hear;
        _skill = null;
        if (!Lens.IsAlive)
            return;
        Lens.SceneObject.IsActive = false;
        if (_closeUp!.Cuts)
            Get<CameraRig>().Cut();
    }

    /// Aims half-way to the victim, and not quite as high as the hero is: neither he nor the ground leaves the picture in a leap.
    private void Aim()
    {
        var hips = _skill!.Owner.Animator.Bones.GetBone(HumanBone.Hips).Position;
        _ground = MathF.Min(_ground, _skill.Owner.Body.Position.Y); // he may come down for it
        var way = _victim is { HasTarget: true } victim ? (victim.TargetPosition - hips).Flat : Vector3.Zero;
        if (way.Length() > Closest)
            _way = way;
        Lens.Follow!.Position =
            hips with
            {
                Y = MathF.Max(_ground + Waist + (hips.Y - _ground - Waist) * Rise, hips.Y - Highest),
            }
            + _way.ClampMagnitude(0, _closeUp!.Width) / 2;
    }
}
