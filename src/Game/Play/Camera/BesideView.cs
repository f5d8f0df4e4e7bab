using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Lets the camera drift aside when a blow begins whose target the hero's own back would hide.
/// The player's hand always wins.
public sealed class BesideView : SceneComponent
{
    /// Seconds after the beginning of a skill.
    private const float Longest = 0.9f;
    private const float LeastSpeed = 12;
    private const float SpeedPerDegree = 5; // degrees a second

    private IPlayerProvider? _playerProvider;
    private ISkillTarget? _target;
    private double _until;

    /// Degrees between the look and the way to the target.
    public float Angle { get; init; } = 36;

    public void Construct(IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        playerProvider.Subscribe<SkillStartSignal>(Begin);
    }

    protected override void OnGone() => _playerProvider?.Unsubscribe<SkillStartSignal>(Begin);

    protected override void OnLateFrame()
    {
        if (_target is not { HasTarget: true } target || _playerProvider?.Unit is not { IsExist: true } hero || Clock.Now > _until)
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
        var missing = Angle - MathF.Abs(away);
        if (missing <= 0)
            return;
        var step = Math.Min(missing, (LeastSpeed + SpeedPerDegree * missing) * Clock.Delta);
        camera.AxisRotations = now with { X = now.X - MathF.CopySign(step, away) };
    }

    private void Begin(SkillStartSignal signal)
    {
        _target = signal.Skill.SkillTarget;
        _until = Clock.Now + Longest;
    }
}
