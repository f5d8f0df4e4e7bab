namespace Engine.Desktop.Drawing;

/// What of the city is drawn, from where, and how. `Tell` gives each shader its values, and distances are measured from the eye.
internal readonly record struct SceneryView(
    string Fragment,
    string Definitions,
    Action<ShaderProgram> Tell,
    Frustum Frustum,
    Vector3 Eye,
    GraphicsQuality Quality
)
{
    /// How many of the finest levels are skipped.
    public int Coarser { get; init; }

    /// Copies with a smaller radius in metres are left out; if it is above 0, flat ones are, too.
    public float Smallest { get; init; }
    public CopyChoice Choice { get; init; }

    /// Walls, sea and the rest each get their own shader, because on a processor every line of a shader costs time, even if it is not needed.
    public bool BySurface { get; init; }

    /// Defined only in the sea's shader.
    public string? Sea { get; init; }
    public Sight? Sight { get; init; }
    public Vector4 InSight { get; init; }
    public bool HasPeephole { get; init; }

    /// Each zone has a shader of its own for its parts.
    public LightZones? Zones { get; init; }
    public ShadowReach? Reach { get; init; }
}
