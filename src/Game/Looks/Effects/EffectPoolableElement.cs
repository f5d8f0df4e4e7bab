namespace Korrin.Visuals;

/// An effect out of its pool: plays while it is on, and goes back when its time is over.
public sealed class EffectPoolableElement : AbstractPoolableElement
{
    private float _left;
    private int _firstFrame;

    /// The particles that stop first when a lasting effect ends.
    public ParticleEffect? MainParticleSystem { get; init; }

    /// Seconds; below 0 until StopLoop is called. Kept from use to use.
    public float Lifetime { get; set; } = 1;
    public bool UseRealTime { get; set; }

    /// Whether it lies on the ground below whoever is hit. Otherwise it is shown on the body.
    public bool IsOnGround { get; init; }

    /// Seconds that a lasting effect needs to fade.
    public float LoopedReturnDelay { get; init; } = 0.5f;
    public IReadOnlyList<IEffectElementModificator> Modificators { get; init; } = [];

    /// Particles that play exactly as long as the effect lives.
    public IReadOnlyList<ParticleEffect> LifeTimeListeners { get; init; } = [];

    // Looked for when first needed: the effect is coloured before it wakes.
    private EffectColorBinder? ColorBinder => field ??= Find<EffectColorBinder>(In.AllChildren);

    public void SetColor(Color color) => ColorBinder?.ApplyColor(color);

    /// From 0 to 1.
    public void SetPower(float power)
    {
        foreach (var modificator in Modificators)
            modificator.SetPower(power);
    }

    /// Ends a lasting effect: no new particles come, the old ones fade, then the effect returns to its pool.
    public void StopLoop()
    {
        MainParticleSystem?.Stop();
        _left = LoopedReturnDelay;
        _firstFrame = Clock.Frame;
    }

    protected internal override void OnRetrieved()
    {
        _left = Lifetime < 0 ? float.PositiveInfinity : Lifetime;
        _firstFrame = Clock.Frame;
        if (Lifetime < 0)
            return;
        foreach (var particles in LifeTimeListeners)
        {
            particles.Clear(false);
            particles.Settings.Seconds = Lifetime;
            particles.Settings.Lifetime = new(Lifetime, Lifetime);
            particles.Play(false);
        }
    }

    protected internal override void OnReturned()
    {
        ColorBinder?.ResetColor();
        // The body that its particles rose from may be gone by the next use.
        foreach (var particles in FindAll<ParticleEffect>(In.AllChildren))
            particles.Settings.Skin = null;
    }

    protected override void OnFrame()
    {
        if (Slot < 0 || Clock.Frame == _firstFrame)
            return;
        _left -= UseRealTime ? Clock.RealDelta : Clock.Delta;
        if (_left <= 0)
            ReturnElement();
    }
}
