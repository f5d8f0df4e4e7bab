/*
 * Senses objects around the unit, tells the button whether a find is among them, and lights finds
 * up on request. OnFrame renews the shared list _near through Look at intervals and acts only when
 * the answer changes. HighlightObjectsOfInterest looks at once, then hands a copy of the list to a
 * delayed routine. The pulse has a routine of its own, so using the sense silences it while the
 * button stays lit; it starts again only after the finds have gone and one is near again.
 */
namespace Korrin.World;

/// Shows the hero what is interesting nearby. While there is something, the button pulses.
public sealed class HeroSenseDetector : UnitComponent
{
    private const float LookInterval = 0.25f;

    private readonly CoroutineContainer _highlighting = new();
    private readonly CoroutineContainer _pulsing = new();
    private readonly List<BaseHeroSenseObject> _near = [];
    private HeroSenseDetectorConfig _settings = null!;
    private ISignalObserver _signalObserver = null!;
    private bool _isHighlightedButtonActive;
    private bool _isButtonPulsing;
    private float _sinceLook;

    private bool HasEnemy => _near.Exists(item => item is { ObjectType: HeroSenseObjectType.Enemy, IsActive: true });

    public void Construct(HeroSenseDetectorConfig settings, ISignalObserver signalObserver)
    {
        _settings = settings;
        _signalObserver = signalObserver;
    }

    /// Sends out a wave of light, and lights up the objects it reaches.
    public void HighlightObjectsOfInterest(SceneCamera? camera)
    {
        Look();
        _signalObserver.Fire(new HeroSenseUsedSignal(_isHighlightedButtonActive));
        StopPulse();
        // The routine gets a copy because Look clears and refills _near while it waits.
        _highlighting.Start(HighlightLater([.. _near]));
        Find<SensorDetector>()?.StartSensor(camera);
    }

    protected override void OnFrame()
    {
        _sinceLook += Clock.Delta;
        if (_sinceLook < LookInterval)
            return;
        Look();
        var isSomethingNear = _near.Exists(CanBeFound);
        if (isSomethingNear == _isHighlightedButtonActive)
            return;
        if (isSomethingNear)
        {
            SetButton(true);
            _pulsing.Start(PulseLater());
        }
        else
        {
            StopPulse();
            SetButton(false);
        }
    }

    protected override void OnDisabled()
    {
        _highlighting.Stop();
        StopPulse();
        // The button hears of the end only if it was lit, so on and off messages stay paired.
        if (_isHighlightedButtonActive)
            SetButton(false);
        _near.Clear();
    }

    /// True for what counts as a find. Enemies and people are sensed too, but are not finds.
    private static bool CanBeFound(BaseHeroSenseObject item) =>
        item is { IsAlive: true, IsActive: true, ObjectType: HeroSenseObjectType.LootBox or HeroSenseObjectType.WorldPuzzle };

    private void Look()
    {
        // A look on request also restarts the interval, so OnFrame doesn't repeat it straight
        // away.
        _sinceLook = 0;
        _near.Clear();
        var calm = SandSphere.AroundPlayer; // objects outside the sphere are out of reach
        var room = Places.RoomAt(Transform.Position); // and so are objects in another hall or above the ceiling
        // Without a sphere the test yields null, which is not false, so no object is ruled out.
        // Distances are compared squared: with a radius of 45 the limit is 2025.
        foreach (var item in BaseHeroSenseObject.All)
            if (
                item.IsActive
                && calm?.Contains(item.Transform.Position) != false
                && Vector3.DistanceSquared(item.Transform.Position, Transform.Position) <= _settings.Radius * _settings.Radius
                && Places.RoomAt(item.Transform.Position) == room
            )
                _near.Add(item);
    }

    private Routine HighlightLater(BaseHeroSenseObject[] itemsToHighlight)
    {
        yield return Wait.Seconds(_settings.Duration);
        // Checked again, because an item may have been opened or destroyed during the delay.
        foreach (var item in itemsToHighlight)
            if (CanBeFound(item))
                item.EnableHighlight();
        // One sensed person is enough to prevent the signal, though people are never lit here.
        // HasEnemy reads the current list, so an enemy that arrived during the delay prevents it
        // too.
        if (itemsToHighlight.Length == 0 && !HasEnemy)
            _signalObserver.Fire(new ForceSpawnEncounterSignal());
        _signalObserver.Fire(new ScannerEffectEndedSignal());
    }

    private Routine PulseLater()
    {
        yield return Wait.Seconds(_settings.LocatorDelay);
        yield return Wait.Until(() => !Unit.State.IsCinematicPlaying); // no search during a cutscene
        Tell(HighlightType.PlayHighlightedAnimation);
        _isButtonPulsing = true;
    }

    private void StopPulse()
    {
        // Stopping the routine also drops a pulse that is still waiting to begin; in that case no
        // stop message is sent.
        _pulsing.Stop();
        if (_isButtonPulsing)
            Tell(HighlightType.StopHighlightedAnimation);
        _isButtonPulsing = false;
    }

    private void SetButton(bool isActive)
    {
        _isHighlightedButtonActive = isActive;
        Tell(isActive ? HighlightType.OnHighlightIcon : HighlightType.OffHighlightIcon);
    }

    private void Tell(HighlightType response) => Unit.Events.Fire(new HighlightLaunchResponseSignal(response));
}
