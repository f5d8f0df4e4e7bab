using Korrin.Units.Animation;
using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Shows a finishing move from the side, so that the hero and the victim are both visible. It takes the side on which the player's camera
/// is. It ends with the move, or earlier when the hero can be controlled again.
public sealed class CloseUpCamera : SceneComponent
{
    /// Metres from the ground to the hips, and the least distance to a victim that counts as a separate body.
    private const float Waist = 1;
    private const float Closest = 0.4f;

    /// The share of a jump by which the camera rises, and the most metres that the hips may be above the middle of the picture.
    private const float Rise = 0.65f;
    private const float Highest = 0.9f;

    private const float StandHeight = 0.75f;

    /// Metres from the middle of a body to its side.
    private const float Shoulder = 0.5f;

    /// Metres beside the bodies without a wall from which the camera blends into the close-up. Otherwise it cuts: the blend would begin with
    /// the wall.
    private const float Elbowroom = 2.5f;

    /// The step in degrees for the search for a free side, and the seconds for which that side has to stay free while the camera circles.
    private const float Step = 20;
    private const float Stay = 2;

    /// Metres of free space around the camera.
    private const float Air = 0.5f;

    /// Seconds between two checks for obstacles in front of the camera.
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

    /// The point below the camera, for the check whether there is room for it.
    public required Transform Stand { get; init; }

    /// Degrees a second by which the camera circles around the scene.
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
        // The player's camera is not shown meanwhile, but it still gets the shake of every hit.
        Lens.Shake = Get<ICameraManager>().PlayerCamera?.FreeLookCamera?.Shake ?? default;
        if (_skill is { Status: SkillStatus.Running, Owner.IsExist: true })
        {
            Aim();
            LeaveCover();
        }
        else
            End();
    }

    /// Starts with the finishing move. The signal of the skill that launched the move comes later and carries the victim.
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
        var view = CameraUtility.Main?.Transform.Forward.Heading ?? heading;
        var side = MathF.CopySign(1, float.AngleBetween(heading, view));

        Lens.Distance = closeUp.Distance;
        Lens.Pitch.Value = closeUp.Pitch;
        var cuts = closeUp.Cuts || !IsFree(view, Elbowroom);
        LookFrom(heading, FindFreeTurn(heading, side * closeUp.Angle) ?? side * closeUp.Angle);
        _hasMoved = false;
        Lens.SceneObject.IsActive = true;
        if (!Lens.SceneObject.IsActive)
            Forget(); // there is no room for the close-up, so the game's camera stays
        else if (cuts)
            Get<CameraRig>().Cut();
    }

    private void LookFrom(float heading, float turn)
    {
        Lens.Yaw.Value = heading + turn;
        Lens.Yaw.Input = MathF.CopySign(Drift, turn);
        Stand.Position = Lens.Follow!.Position - FindAhead(heading + turn) * Lens.Distance - Vector3.Up * StandHeight;
    }

    /// Cuts once to a free side when an obstacle hides the fight.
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

    /// The free direction nearest to the wanted angle, or to the same angle on the other side. It has to stay free for a while. Null if
    /// there is none.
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

    /// Whether a camera with this heading sees the hero, the victim, and the space beside them.
    private bool IsFree(float yaw, float beside = Shoulder)
    {
        var ahead = FindAhead(yaw);
        var aside = Vector3.Right.Turned(yaw) * beside;
        var middle = Lens.Follow!.Position;
        var eye = middle - ahead * Lens.Distance;
        var half = _way.ClampMagnitude(0, _closeUp!.Width) / 2;
        foreach (
            var point in (ReadOnlySpan<Vector3>)[middle - half - aside, middle - half + aside, middle + half - aside, middle + half + aside]
        )
            if (Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out _))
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

    /// Aims at the middle between the hero and the victim. In a jump it rises less than the hero, so that the hero and the ground both stay
    /// in the picture.
    private void Aim()
    {
        var hips = _skill!.Owner.Animator.Bones.GetBone(HumanBone.Hips).Position;
        _ground = MathF.Min(_ground, _skill.Owner.Body.Position.Y); // the hero may land during the skill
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
