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

    private const float StandHeight = 0.75f;

    /// Metres from the middle of a body.
    private const float Shoulder = 0.5f;

    /// Degrees by which it looks farther and farther round for a free side, and seconds for which that has to stay free as it circles on.
    private const float Step = 20;
    private const float Stay = 2;

    /// Metres of air around the lens.
    private const float Air = 0.5f;

    /// Seconds between two looks at what may have come before the lens.
    private const float Glance = 0.2f;

    private static readonly Layers Obstacles = Layers.Of("stage", "Environment", "EnvironmentDecor");
    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor");

    private IPlayerProvider? _playerProvider;
    private FatalitySkill? _skill;
    private CloseUp? _closeUp;
    private ISkillTarget? _victim;
    private Vector3 _way;
    private float _ground;
    private double _nextGlance;
    private bool _hasMoved;

    public required VirtualCamera Lens { get; init; }

    /// Below the lens, for whoever looks whether there is room for it.
    public required Transform Stand { get; init; }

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
        {
            Aim();
            LeaveCover();
        }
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
        LookFrom(heading, FindFreeTurn(heading, side * closeUp.Angle) ?? side * closeUp.Angle);
        _hasMoved = false;
        Lens.SceneObject.IsActive = true;
        if (!Lens.SceneObject.IsActive)
            Forget(); // no room: the game's camera sees it
        else if (closeUp.Cuts)
            Get<CameraRig>().Cut();
    }

    private void LookFrom(float heading, float turn)
    {
        Lens.Yaw.Value = heading + turn;
        Lens.Yaw.Input = MathF.CopySign(Drift, turn);
        Stand.Position = Lens.Follow!.Position - FindAhead(heading + turn) * Lens.Distance - Vector3.Up * StandHeight;
    }

    /// Cuts to a free side, once, when the two fight on behind something.
    private void LeaveCover()
    {
        if (_hasMoved || Clock.Now < _nextGlance)
            return;
        _nextGlance = Clock.Now + Glance;
        if (IsFree(Lens.Yaw.Value))
            return;
        var heading = _way.Heading;
        if (FindFreeTurn(heading, MathF.CopySign(_closeUp!.Angle, -Lens.Yaw.Input)) is not { } turn)
            return;
        LookFrom(heading, turn);
        Get<CameraRig>().Cut();
        _hasMoved = true;
    }

    /// The turn nearest to the wanted one, or to its like on the other side, from where nothing stands before the two, now and soon.
    private float? FindFreeTurn(float heading, float wanted)
    {
        for (var off = 0f; off <= 180; off += Step)
            foreach (var turn in (ReadOnlySpan<float>)[wanted - off, -wanted + off, wanted + off, -wanted - off])
                if (
                    MathF.IEEERemainder(turn, 360) is var near
                    && IsFree(heading + near)
                    && IsFree(heading + near + MathF.CopySign(Drift * Stay, near))
                )
                    return near;
        return null;
    }

    /// Whether a camera with this heading sees hero and victim, and a shoulder's width to either side of them.
    private bool IsFree(float yaw)
    {
        var ahead = FindAhead(yaw);
        var aside = Vector3.Right.Turned(yaw) * Shoulder;
        var middle = Lens.Follow!.Position;
        var eye = middle - ahead * Lens.Distance;
        var half = _way.ClampMagnitude(0, _closeUp!.Width) / 2;
        foreach (
            var point in (ReadOnlySpan<Vector3>)[middle - half - aside, middle - half + aside, middle + half - aside, middle + half + aside]
        )
            if (Physics.Cast(new(point, eye - point), Vector3.Distance(eye, point), Obstacles, out _))
                return false;
        return !Physics.IsAnythingIn(Shape.Sphere(Air), Place.At(eye), Things);
    }

    private Vector3 FindAhead(float yaw) => Quaternion.Angles(Lens.Pitch.Value, yaw, 0) * Vector3.Forward;

    private void Hear(string animationEvent)
    {
        if (animationEvent == AnimatorEventsConfig.DISABLE_CAMERA)
            End();
    }

    private void End()
    {
        if (_skill is null)
            return;
        Forget();
        if (!Lens.IsAlive)
            return;
        Lens.SceneObject.IsActive = false;
        if (_closeUp!.Cuts)
            Get<CameraRig>().Cut();
    }

    private void Forget()
    {
        if (_skill!.Owner.IsExist)
            _skill.Owner.Animator.AnimationEvent -= Hear;
        _skill = null;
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
