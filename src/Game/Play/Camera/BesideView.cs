using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Lets the camera drift aside during blows whose target the hero's own back would hide, or that would hide him.
/// The player's hand always wins.
public sealed class BesideView : SceneComponent
{
    /// Seconds after the beginning of a skill, and those of a whole combo.
    private const float Shortest = 0.9f;
    private const float Longest = 3;
    private const float LeastSpeed = 12;
    private const float SpeedPerDegree = 5; // degrees a second

    /// Metres across the picture from the hero's middle to that of his target: there is air between two heads.
    private const float Apart = 1.15f;

    private IPlayerProvider? _playerProvider;
    private IActiveSkill? _skill;
    private ISkillTarget? _target;
    private double _began;

    /// Degrees between the look and the way to the target: to a far one, and to one at arm's length.
    public Interval Angle { get; init; } = new(36, 58);

    private bool IsOver => Clock.Now - _began > (_skill is { Status: SkillStatus.Running } ? Longest : Shortest);

    public void Construct(IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        playerProvider.Subscribe<SkillStartSignal>(Begin);
    }

    protected override void OnGone() => _playerProvider?.Unsubscribe<SkillStartSignal>(Begin);

    protected override void OnLateFrame()
    {
        if (_target is not { HasTarget: true } target || _playerProvider?.Unit is not { IsExist: true } hero || IsOver)
            return;
        if (Get<ICameraManager>().PlayerCamera is not { FreeLookCamera: not null } camera)
            return;
        if (!camera.AxisRotationsInput.IsZero())
        {
            _target = null;
            return;
        }
        var way = (target.TargetPosition - hero.Body.Position).Flat;
        if (!way.HasLength)
            return;
        var now = camera.AxisRotations;
        var away = float.AngleBetween(now.X, way.Heading);
        var wanted = Math.Clamp(float.Degrees(MathF.Asin((Apart / way.Length()).Clamped01)), Angle.Min, Angle.Max);
        // Who stands between camera and hero is passed on the nearer side.
        if (MathF.Abs(away) > 90)
            away = float.AngleBetween(now.X, (-way).Heading);
        var missing = wanted - MathF.Abs(away);
        if (missing <= 0)
            return;
        var step = Math.Min(missing, (LeastSpeed + SpeedPerDegree * missing) * Clock.Delta);
        camera.AxisRotations = now with { X = now.X - MathF.CopySign(step, away) };
    }

    private void Begin(SkillStartSignal signal)
    {
        _skill = signal.Skill;
        _target = signal.Skill.SkillTarget;
        _began = Clock.Now;
    }
}
