/*
 * Takes a thrown object from the hand to its end. Construct and Init must both come before Throw,
 * which needs the marker, the settings and the thrower. ThrowController then moves the object, and
 * Break is called either by it or by a collision with one of TriggerLayers. Break lets the
 * subclass release the contents and destroys the object.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A container with contents. It is held in a hand, thrown, and breaks once.
public abstract class AbstractThrowableContainer : SceneComponent
{
    /// Degrees a second, at most.
    private const float Spin = 600;

    private DangerMark _mark = null!;
    private Vector3 _torque;
    private bool _isBroken;

    /// A collision with these layers breaks it on its way.
    public Layers TriggerLayers { get; init; }
    public SoundKey? BreakSound { get; init; }

    /// The effect when it breaks.
    public EffectId? SpawnEffectId { get; init; }

    protected EffectsPoolsManger Effects { get; private set; } = null!;
    protected AbstractThrowSkillModel Settings { get; private set; } = null!;

    /// The unit that throws it.
    protected IUnit Receiver { get; private set; } = null!;

    private ThrowController Thrower => field ??= Find<ThrowController>() ?? Add(new ThrowController());
    private Collider Collider => field ??= Get<Collider>();

    public void Construct(EffectsPoolsManger effects)
    {
        Effects = effects;
        _mark = new(effects);
    }

    public void Init(AbstractThrowSkillModel settings, IUnit receiver)
    {
        Settings = settings;
        Receiver = receiver;
    }

    public void Throw(Vector3 point)
    {
        var dice = RandomServiceProvider.GetDefault();
        // Spin limits each axis on its own. With all three near 1 the vector is about 1039 long,
        // and OnFrame turns the object by that length a second.
        _torque = new Vector3(dice.Range(0f, 1f), dice.Range(0f, 1f), dice.Range(0f, 1f)) * Spin;
        Collider.IsOn = !Settings.DisableCollisionsDetect;
        var goal = Ground.Below(point);
        // With the default settings, 16 metres take 2 seconds, while 4 metres would take 0.5 and
        // are raised to 0.7. The marker gets the same time as the flight.
        var seconds = Settings.GetFlightSeconds(Vector3.Distance(Receiver.Body.Position, goal));
        _mark.Show(Settings.Mark, goal, Settings.MarkSize, seconds);
        Thrower.Throw(Settings.HeightCurve, seconds, Settings.MaxHeight, goal, calculateStartLerp: true, Break);
    }

    /// Releases the contents where it broke.
    protected abstract void BreakContainer(Vector3 position);

    protected override void OnCreated()
    {
        // Off while the object is held, so that nothing near the hand can break it; Throw decides
        // whether it goes on.
        Collider.IsOn = false;
        Collider.Entered += other =>
        {
            if (TriggerLayers.Contains(other.SceneObject.Layer))
                Break();
        };
    }

    protected override void OnFrame()
    {
        if (Thrower.IsActive)
            Transform.LocalRotation *= Quaternion.About(_torque.Normalized, _torque.Length() * Clock.Delta);
    }

    /// <summary>
    /// Takes the marker away when the object breaks before its flight is over.
    /// </summary>
    protected override void OnGone() => _mark.Hide();

    private void Break()
    {
        // A collision and the end of the flight can both get here; only the first releases the
        // contents.
        if (_isBroken)
            return;
        _isBroken = true;
        var place = Transform.Position;
        GlobalAudioPlayer.PlaySFXAtPosition(BreakSound, place);
        Effects.ShowAt(SpawnEffectId, place);
        BreakContainer(place);
        SceneObject.Destroy();
    }
}
