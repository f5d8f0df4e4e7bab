/*
 * Runs the zip from the button press to the perch. OnBeforeUse copies the target and the velocity,
 * OnUse prepares the body, camera and anchor, and SkillSequence picks a WebZipConfig, plays the
 * shot and waits for the flight. Animation events arrive in AnimatorEventsListener during this
 * time and spawn the threads or start the jump. FinalizeSkill releases what OnUse and
 * SkillSequence have taken. The target, the config and the button state are fields because the
 * flight methods and the event handlers share them.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero along two threads to the zip target and perches there. If the button is held until the end, the hero may leap on instead.
public sealed partial class WebZipSkill(
    IUnit unit,
    WebZipSkillModel data,
    IConfigProviderService configProviderService,
    IWebPositionProvider webPositionProvider,
    IWebHandlesScanner webHandlesScanner,
    ICameraManager cameraManager,
    IWebSpawner webSpawner
) : AbstractActiveSkill<WebZipSkillModel>(unit, data, configProviderService)
{
    private const string LaunchBoostStat = "WEB_ZIP_LAUNCH_BOOST";

    /// Metres. Smaller movements of the target are ignored.
    private const float FollowFrom = 0.5f;

    private (Vector3 Point, Transform? Followed, WebHandle? Handle) _targetPosition;
    private Vector3 _cachedSpeed;
    /// <summary>
    /// The scene object to which both threads are attached. It exists from OnUse to FinalizeSkill,
    /// and FollowTarget moves it.
    /// </summary>
    private Transform? _generatedTarget;
    private WebZipConfig _zipConfig = null!;
    private ButtonState _currentButtonState;

    public bool IsLaunchBoostEnabled => StatsStorage.GetStat(LaunchBoostStat) > 0;

    /// <summary>
    /// A followed object that has moved 0.3 m still gives the stored point. From 0.5 m on, its own
    /// position counts. If it is gone, the stored point remains valid.
    /// </summary>
    private Vector3 TargetPosition =>
        _targetPosition.Followed is { IsAlive: true } place && Vector3.Distance(place.Position, _targetPosition.Point) >= FollowFrom
            ? place.Position
            : _targetPosition.Point;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState)
        && HasCharges
        && Data.LaunchCondition?.IsPassed(Unit) != false
        && webPositionProvider is { HasZipPoint: true, IsEnemyZipPoint: false };

    /// Uses every press, so that no other skill of the same button starts meanwhile.
    public override bool TryContinue(ButtonState buttonState)
    {
        _currentButtonState = buttonState;
        return true;
    }

    /// <summary>
    /// The zip point must be copied here, because SkillSequence clears it in the provider before
    /// the flight begins.
    /// </summary>
    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _cachedSpeed = UnitBody.Velocity;
        _targetPosition = webPositionProvider.CurrentZipPoint;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        Unit.CombatManager.ReactionManager?.InterruptAll();
        _currentButtonState = buttonState;
        cameraManager.SetCameraDamping(CameraType.Game, Data.CameraZipDamping, setImmediately: true);
        UnitBody.Gravity = false;
        // The anchor has to exist before the animator events are registered, since SpawnWeb uses
        // it without a null check.
        _generatedTarget = WebShots.CreateAnchor("webZippingTempTarget", TargetPosition);
        Unit.UseOutOfStageLayer();
        UnitBody.SetIsTrigger(true);
        RegisterAnimatorEvents();
        Unit.Events.Fire(new WebZipStartedSignal(this, _targetPosition.Followed, _targetPosition.Point));
        StartSkillSequence();
        cameraManager.SetCamera(CameraType.WebSwing);
    }

    protected override Routine SkillSequence()
    {
        // The kind of zip depends on the distance and stance at the start, and stays the same for
        // the whole flight.
        _zipConfig = GetZipConfig(GetZipType(Vector3.Distance(UnitBody.Position, TargetPosition)));
        // The scanner stays off during the zip, and FinalizeSkill turns it on again.
        webHandlesScanner.Disable();
        webPositionProvider.ClearCurrentZipPoint();
        StateMachine.Enter<TurnToPositionState, Vector3>(TargetPosition);

        if (_zipConfig is { HasShootAnimation: true, WebShootAniamtion: { } shot })
            yield return Wait.For(StartTrigger(shot));
        yield return Wait.ForAll(Fly(), PlayFlight());
        // The glide and the landing move the body by position, so the velocity of the acceleration
        // is still set here. Without the reset it would carry the hero off the perch.
        UnitBody.Velocity = Vector3.Zero;
        // TryContinue keeps the button state current, so what counts is the state on arrival, not
        // the one at the press.
        if (IsLaunchBoostEnabled && _currentButtonState == ButtonState.Hold)
            yield return Wait.For(LaunchOn());
    }

    protected override void OnSkillComplete()
    {
        if (!IsLaunchBoostEnabled)
            Unit.State.Attributes.TryApply(OnPillar);
        base.OnSkillComplete();
    }

    protected override void FinalizeSkill()
    {
        cameraManager.SetCameraDamping(CameraType.Game, Data.CameraBaseDamping, setImmediately: false);
        UnitBody.SetIsTrigger(false);
        Unit.RestoreLayer();
        UnitBody.Forward = UnitBody.Forward.Flat;
        Unit.State.Attributes.TryRemove(PlayingWebJumpAnimation);
        UnitBody.Gravity = true;
        // The events are cut off before the anchor is destroyed, so that a late one cannot call
        // SpawnWeb without a target.
        UnregisterAnimatorEvents();
        _generatedTarget?.SceneObject.Destroy();
        _generatedTarget = null;
        webHandlesScanner.Enable();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.WEB_SPAWN)
            SpawnWeb();
        if (eventName == Data.JumpTrigger)
            AddJumpOutForce();
    }

    /// <summary>
    /// The limit belongs to the short kinds: with a ShortDistance of 15, exactly 15 m is short. Air
    /// is tested before pillar, and a missing condition counts as not met, which leaves the ground
    /// kinds.
    /// </summary>
    private WebZipType GetZipType(float distance)
    {
        var isShort = distance <= Data.ShortDistance;
        if (Data.IsOnAir?.IsPassed(Unit) == true)
            return isShort ? WebZipType.ShortAir : WebZipType.LongAir;
        if (Data.IsOnPillar?.IsPassed(Unit) == true)
            return isShort ? WebZipType.ShortPillar : WebZipType.LongPillar;
        return isShort ? WebZipType.ShortGround : WebZipType.LongGround;
    }

    /// <summary>
    /// ZipVariants needs at least one entry, because First throws on an empty collection.
    /// </summary>
    private WebZipConfig GetZipConfig(WebZipType type) =>
        Data.ZipVariants.TryGetValue(type, out var config) ? config : Data.ZipVariants.Values.First();

    /// <summary>
    /// Both hands shoot at the same anchor, so moving it takes both threads along.
    /// </summary>
    private void SpawnWeb()
    {
        GlobalAudioPlayer.PlaySFX(Data.WebShootSound);
        foreach (var hand in (ReadOnlySpan<HumanBone>)[HumanBone.LeftHand, HumanBone.RightHand])
            Unit.ShootWeb(webSpawner, hand, _generatedTarget!, _zipConfig.SpawnWebData, _zipConfig.DestroyWebData)
                .LetGoOnArrival(Data.WebLifetime);
    }
}
