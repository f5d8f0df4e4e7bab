namespace DefaultUtils;

/// Shows the particles of the effect on its object between widgets instead of in the world.
public sealed class UIParticleSystem : UiGraphic
{
    private ParticleEffect? _effect;
    private float[] _ages = [];
    private int[] _order = [];

    public Texture? ParticleImage { get; init; }

    /// Whether each particle begins at a picture of its own where the image has several.
    public bool RandomizeStartFrameFromTextureSheet { get; init; }
    public UIParticlesSortMode SortMode { get; init; }
    public UIParticleSystemRenderMode RenderMode { get; init; }

    /// The length of stretched particles is multiplied by `LengthScale`, plus `SpeedScale` for each unit a second.
    public float SpeedScale { get; init; }
    public float LengthScale { get; init; } = 1;

    /// Moves each picture by so many of its sizes.
    public Vector2 Pivot { get; init; }

    /// Whether the effect fills the widget's box.
    public bool ScaleShapeByRectTransform { get; init; }

    protected override void OnCreated()
    {
        _effect = Get<ParticleEffect>();
        _effect.IsDrawn = false;
        CatchesPointers = false;
    }

    protected override void OnLateFrame()
    {
        if (ScaleShapeByRectTransform)
            _effect!.Settings.Source = Shape.Box(new(Box.Size, 0));
        Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        if (!_effect.IsAlive)
            return;
        var particles = _effect.Particles;
        Sort(particles);
        for (var i = 0; i < particles.Length; i++)
            Draw(pen, particles[_order[i]]);
    }

    private void Draw(UiPen pen, in Particle particle)
    {
        var (size, color, part) = _effect!.LookOf(particle, RandomizeStartFrameFromTextureSheet ? particle.Seed : 0);
        var tint = color * Color;
        var place = _effect.Settings.MovesWithObject ? particle.Position : Transform.ToLocal(particle.Position);
        var turn = particle.Rotation;
        if (RenderMode == UIParticleSystemRenderMode.StretchedBillboard)
        {
            turn = MathF.Atan2(particle.Velocity.Y, particle.Velocity.X);
            size.X *= LengthScale + particle.Velocity.Length() * SpeedScale;
        }
        var (sin, cos) = MathF.SinCos(turn);
        var min = part.Min;
        var max = part.Max;
        var lowerLeft = Corner(-0.5f, -0.5f);
        var upperLeft = Corner(-0.5f, 0.5f);
        var upperRight = Corner(0.5f, 0.5f);
        var lowerRight = Corner(0.5f, -0.5f);
        pen.Triangle(lowerLeft, upperLeft, upperRight, tint, ParticleImage, min, new(min.X, max.Y), max);
        pen.Triangle(lowerLeft, upperRight, lowerRight, tint, ParticleImage, min, max, new(max.X, min.Y));

        Vector2 Corner(float x, float y)
        {
            var right = (x + Pivot.X) * size.X;
            var up = (y + Pivot.Y) * size.Y;
            return new(place.X + right * cos - up * sin, place.Y + right * sin + up * cos);
        }
    }

    /// Puts particles in the order in which they are drawn.
    private void Sort(ReadOnlySpan<Particle> particles)
    {
        if (_order.Length < particles.Length)
        {
            _order = new int[particles.Length * 2];
            _ages = new float[particles.Length * 2];
        }
        var sign = SortMode == UIParticlesSortMode.OldestInFront ? 1 : -1;
        for (var i = 0; i < particles.Length; i++)
        {
            _order[i] = i;
            _ages[i] = particles[i].Age * sign;
        }
        if (SortMode != UIParticlesSortMode.None)
            _ages.AsSpan(0, particles.Length).Sort(_order.AsSpan(0, particles.Length));
    }
}
