namespace Korrin.UI.ViewMediators;

/// Sets the hero's pace, by which parts of the interface fade out: menus are needed only on the ground, and buttons only while the player
/// acts.
public sealed class PaceViewMediator(
    IPlayerProvider playerProvider,
    IInputManager inputManager,
    PlayerInputSettings inputSettings,
    IWindowModelsFactory windowModelsFactory
) : IBattleScreenPart
{
    /// Seconds in the air before the menus fade out, and seconds without a press before the rest does.
    private const float AloftAfter = 0.35f;
    private const float CalmAfter = 2.5f;

    private readonly CoroutineContainer _watching = new();
    private TutorialPopupViewModel _lessons = null!;
    private float _aloft;
    private float _calm;

    public void Begin(BattleScreenViewModel screen) => _lessons = windowModelsFactory.Build<TutorialPopupViewModel>(asSingle: true);

    public void Enable()
    {
        _calm = 0; // after a window the whole interface is visible again
        inputManager.States.OnSetState += OnInput;
        _watching.Start(Watch());
    }

    public void Disable()
    {
        inputManager.States.OnSetState -= OnInput;
        _watching.Stop();
        Receding.Pace = HeroPace.Busy;
    }

    /// Keys for travelling do not count: otherwise the interface would appear with every jump.
    private void OnInput(string action, ButtonState state, float duration)
    {
        if (state != ButtonState.Press || inputSettings.KeyboardConfig.IsTravel(action))
            return;
        _calm = 0;
        _aloft = -CalmAfter;
    }

    private Routine Watch()
    {
        while (true)
        {
            if (playerProvider is { IsUnitExist: true, Unit: { } hero })
                Receding.Pace = PaceOf(hero);
            yield return Wait.Frame;
        }
    }

    private HeroPace PaceOf(IUnit hero)
    {
        _aloft = hero.Body.IsGrounded ? 0 : _aloft + Clock.Delta;
        _calm += Clock.Delta;
        if (!hero.Input.IsActive || hero.State.IsCinematicPlaying)
            return HeroPace.Bound;
        if (hero.State.InBattle.CurrentValue)
            return HeroPace.Busy;
        // A lesson's arrow to a window or to another hero waits until the hero stands: on the way the player needs neither.
        if (_lessons.Arrow.IsVisible.Value && hero.Body.IsGrounded && inputManager.Input.Value.Direction.IsZero())
            _calm = 0;
        return _aloft > AloftAfter ? HeroPace.Aloft
            : _calm > CalmAfter ? HeroPace.Calm
            : HeroPace.Busy;
    }
}
