using R3;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class ChangeSizeBaseOnHPPercentagePassiveSkillModel : PassiveSkillModel
{
    public float UnitSizeMin { get; init; }
    public float UnitSizeMax { get; init; }

    /// The size factor over the share of remaining health.
    public Curve SizeModificationCurve { get; init; } = Curve.Line(0, 1, 1, 2);

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new ChangeSizeBaseOnHPPercentage(this, unit);
}

/// Changes the unit's size with its health.
public sealed class ChangeSizeBaseOnHPPercentage(ChangeSizeBaseOnHPPercentagePassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<ChangeSizeBaseOnHPPercentagePassiveSkillModel>(model, unit)
{
    private const float Seconds = 0.3f;

    private Vector3 _originalSize;
    private IDisposable? _hpSubscription;
    private Tween _sizeTweener;

    protected override void EnableOnUnit()
    {
        _originalSize = Unit.Body.Transform.LocalScale;
        _hpSubscription = Unit.Health.ReactiveHealth.Subscribe(this, static (health, skill) => skill.Resize(health));
    }

    protected override void DisableOnUnit()
    {
        _hpSubscription?.Dispose();
        _sizeTweener.Stop();
    }

    private void Resize(int health)
    {
        if (Unit.Animator.SkinTransform is not { IsAlive: true } skin)
            return;
        var times = MathF.Max(
            Model.UnitSizeMin,
            MathF.Min(Model.UnitSizeMax, Model.SizeModificationCurve.At((float)health / Unit.Health.MaxHp))
        );
        _sizeTweener.Stop();
        _sizeTweener = Tween.Scale(skin, _originalSize * times, Seconds).With(Ease.QuadOut).TiedTo(skin);
    }
}

public sealed class LockPlayerCameraBaseOnSizePassiveSkillModel : PassiveSkillModel
{
    /// The sizes at which the camera stays on the unit, smallest and largest; both 0: always.
    public Vector2 CameraLockSizeBounds { get; init; }

    /// Metres to the player below which the camera is not locked.
    public float CameraLockMinDistance { get; init; }
    public HumanBone CameraLockBone { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new LockPlayerCameraBaseOnSizePassiveSkill(this, unit, container.Get<ICameraLockService>(), container.Get<IPlayerProvider>());
}

/// Locks the camera on the unit while it has a certain size.
public sealed class LockPlayerCameraBaseOnSizePassiveSkill(
    LockPlayerCameraBaseOnSizePassiveSkillModel model,
    IUnit unit,
    ICameraLockService cameraLockService,
    IPlayerProvider playerProvider
) : AbstractPassiveSkill<LockPlayerCameraBaseOnSizePassiveSkillModel>(model, unit)
{
    /// Metres from the unit beyond which the player counts as having left the fight.
    private const float Reach = 60;

    private (Vector3 Size, Vector3 Position) _seen;
    private Transform? _held;

    private float ToPlayer =>
        playerProvider.Unit is { IsExist: true } player ? Vector3.Distance(player.Body.Position, Unit.Body.Position) : float.MaxValue;

    private bool IsPlayerWatching => ToPlayer < Reach && ToPlayer >= Model.CameraLockMinDistance;

    private bool IsRightSize =>
        Model.CameraLockSizeBounds == Vector2.Zero
        || _seen.Size.X >= Model.CameraLockSizeBounds.X && _seen.Size.X <= Model.CameraLockSizeBounds.Y;

    protected override void EnableOnUnit() => CheckAndLockCamera();

    protected override void DisableOnUnit() => LetGo();

    protected override void OnTick(float step)
    {
        if (_held is not null && ToPlayer >= Reach)
            LetGo();
        if (IsActive && Unit.Animator.SkinTransform is { } skin && _seen != (skin.LocalScale, skin.Position))
            CheckAndLockCamera();
    }

    private void CheckAndLockCamera()
    {
        if (Unit.Animator.SkinTransform is not { IsAlive: true } skin)
            return;
        _seen = (skin.LocalScale, skin.Position);
        // Not for a giant in the air: the camera would look up and lose the hero.
        var locks = IsPlayerWatching && IsRightSize && Unit.State.IsOnGround;
        if (!locks)
            LetGo();
        else if (!cameraLockService.IsLocked)
        {
            _held = Unit.Animator.Bones.GetBone(Model.CameraLockBone);
            cameraLockService.LockCamera(_held, null, CameraType.LockCamera);
        }
    }

    /// Frees only a lock of its own. The camera may now be locked by a conversation, for example.
    private void LetGo()
    {
        if (_held is not null)
            cameraLockService.FreeCamera(true, _held);
        _held = null;
    }
}
