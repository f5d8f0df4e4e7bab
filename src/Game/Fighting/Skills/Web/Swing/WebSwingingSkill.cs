using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Travels on threads. The hero jumps if necessary, and swings from point to point as long as the button is held. At walls in the way the
/// hero changes to a wall run.
public sealed partial class WebSwingingSkill(
    IUnit unit,
    WebSwingingSkillModel data,
    IConfigProviderService configProviderService,
    Container container,
    IWebPositionProvider webPositionProvider,
    IWebSpawner webSpawner,
    ICameraManager cameraManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    SwingDebugSettings debugSettings,
    IInputManager inputManager
) : AbstractActiveSkill<WebSwingingSkillModel>(unit, data, configProviderService)
{
    /// Metres a second that a run adds to the first jump, and the speed that the jump itself gains until its highest point. Both limit the
    /// jump, so that repeated hops don't make the hero faster.
    private const float RunUp = 9;
    private const float WonByJump = 18;

    private readonly Vector3 _gForce = Vector3.Down * unit.Settings.DefaultGravityAcceleration;

    private readonly InputActionState _button = inputManager.States.GetActionState(data.SkillFamily);
    private ButtonState _btnState;
    private WebSwingHand _lastHand;
    private WebSwingPoint? _selectedSwingPoint;
    private Vector3 _cachedVelocity;
    private IActiveSkill? _jump;
    private bool _isOnGroundOnTap;
    private bool _isSittingOnPillar;
    private bool _isPressedAnew;

    private WebSwingHand NextPreferredHand => _lastHand == WebSwingHand.Left ? WebSwingHand.Right : WebSwingHand.Left;
    private bool IsTapEnabled => gameFeaturesConfiguration.IsWebSwingOnTapEnabled;
    private bool IsOnGround => Unit.State.IsOnGround;
    private bool IsReleased => _btnState == ButtonState.Release;
    private bool IsRising => UnitBody.Velocity.Y > Data.MaxYVelocityCondition;
    private bool IsHeld => _btnState is ButtonState.Hold or ButtonState.Press;
    private bool CanSwing => (IsTapEnabled || IsHeld) && !IsOnGround && _selectedSwingPoint is not null;
    private IUnitAttributesState Attributes => Unit.State.Attributes;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState) && HasCharges && Data.RunSkillCondition?.IsPassed(Unit) != false;

    /// Called for each new state of the button: press, hold and release.
    public override bool TryContinue(ButtonState btnState)
    {
        _isPressedAnew |= btnState == ButtonState.Press && IsReleased;
        _btnState = btnState;
        return false;
    }

    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _isSittingOnPillar = Attributes.Has(OnPillar);
        _cachedVelocity = UnitBody.Velocity;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        Unit.CombatManager.ReactionManager?.InterruptAll();
        _selectedSwingPoint = null;
        _btnState = buttonState == ButtonState.None ? ButtonState.Hold : buttonState;
        if (buttonState != ButtonState.None)
            _button.OnSetState += HearLettingGo;
        _isOnGroundOnTap = IsOnGround;
        UnitBody.Velocity = _cachedVelocity;
        Attributes.OnAttributesChanged += UpdateAttributes;
        StartSkillSequence();
    }

    /// Handles a press that is dropped while the player's input is off, for example in a cutscene. TryContinue is not called then.
    private void HearLettingGo(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.None)
            _btnState = ButtonState.Release;
    }

    protected override void OnInterrupt()
    {
        _jump?.Interrupt();
        base.OnInterrupt();
    }

    protected override void FinalizeSkill()
    {
        Attributes.OnAttributesChanged -= UpdateAttributes;
        _button.OnSetState -= HearLettingGo;
        _pendulum = null;
        _selectedSwingPoint = null;
        Attributes.TryRemove(PlayingWebJumpAnimation);
        Attributes.TryRemove(WebSwinging);
        LetGoOfWeb();
        Unit.Sounds?.StopSwingSound();
        // The figure is straightened here, because no other code does it on a wall.
        Unit.StraightenSkin();
        _lean = 0;
    }

    protected override Routine SkillSequence()
    {
        if (IsOnGround)
        {
            Attributes.TryRemove(ForceMoving);
            yield return Wait.For(JumpOffGround());
            FindSwingPoint();
            if (IsTapEnabled && _isOnGroundOnTap)
                yield break;
        }
        do
        {
            Attributes.TryApply(WebSwinging);
            yield return Wait.For(FlyToNextPoint());
            if (!CanSwing)
                yield break;

            cameraManager.SetCamera(CameraType.WebSwing);
            Unit.Sounds?.PlaySwingSound();
            yield return Wait.For(Swing());
            Unit.Sounds?.StopSwingSound();
            yield return Wait.For(Release());
            _selectedSwingPoint = null;
        } while (!IsReleased && Data.AutoSwinging && !IsOnGround);
    }

    /// Flies normally until the hero falls again and a point to swing from is found.
    private Routine FlyToNextPoint()
    {
        while (!IsReleased && !IsOnGround && (IsRising || !FindSwingPoint()))
        {
            Attributes.TryApply(PlayingWebJumpAnimation);
            yield return Wait.Frame;
        }
        Attributes.TryRemove(PlayingWebJumpAnimation);
        // The jump has moved the body already in this frame.
        yield return Wait.Frame;
    }

    private bool FindSwingPoint()
    {
        _selectedSwingPoint = webPositionProvider.GetPointForSwinging(UnitBody, NextPreferredHand) ?? _selectedSwingPoint;
        return _selectedSwingPoint is not null;
    }

    private Routine JumpOffGround()
    {
        if (Data.JumpModel is not { } model)
            yield break;
        cameraManager.SetCamera(CameraType.WebSwing);
        UnitBody.Velocity = GetRunUp(UnitBody.Velocity.Flat);
        if (_isSittingOnPillar)
            UnitBody.Velocity += UnitBody.Forward * Data.JumpFromPillarSpeed;
        _jump ??= model.CreateSkill(Unit, container);
        _jump.Use(ButtonState.None, []);
        while (_jump.Status == SkillStatus.Running)
            yield return Wait.Frame;

        // The leap continues until the hero starts to fall.
        while (IsRising && !TryStartWallRunning())
        {
            yield return Wait.Frame;
            UnitBody.ApplyGravity(Clock.Delta);
            Unit.RotateByInput(Unit.State.MoveDirection, cameraManager.MainCamera?.Transform, model.RotateSpeed);
            UnitBody.Velocity += Unit.State.MoveDirection.ToVector3() * (model.JoystickExtraSpeed * Clock.Scale);
            UnitBody.ApplyVelocity(Clock.Delta);
            Unit.TurnVelocityToForward(UnitBody.Velocity);
        }
    }

    /// The speed for the first jump. A fast landing keeps its horizontal speed, without the speed of the fall.
    private static Vector3 GetRunUp(Vector3 velocity) => velocity.AtMost(MathF.Max(RunUp, velocity.Length() - WonByJump));

    /// Starts a wall run when a wall is in reach. That ends this skill.
    private bool TryStartWallRunning()
    {
        if (_btnState != ButtonState.Hold || !Unit.Movement.Settings.EnableWallRunning || Attributes.Has(WallRunningDisabled))
            return false;
        var (isFound, wall) = Unit.Detector.IsAvailableWallRunning();
        if (!isFound || wall.Collider!.SceneObject.Tag is UnitUtils.UnWalkableTag or UnitUtils.InvisibleBarrierTag)
            return false;
        Attributes.TryApply(BeginWallRunning);
        Interrupt();
        return true;
    }

    /// Ends the skill when a web jump lands, and on a wall.
    private void UpdateAttributes()
    {
        if (IsOnGround && Attributes.Has(PlayingWebJumpAnimation) || Attributes.Has(WallRunning))
            Interrupt();
    }
}
