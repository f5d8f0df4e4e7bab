namespace Engine.Rendering;

/// A storm around a place: from outside a turning wall of dust, behind it wind and sand in the air.
public sealed record Storm(Vector2 Middle)
{
    /// Metres over which the air changes from clear to full of sand.
    private const float Wall = 20;

    /// The direction of the wind, as the island's flags show it.
    public static readonly Vector2 FromIsland = new(0.94f, -0.34f);
    private static readonly Vector3 Sand = new(1.22f, 0.80f, 0.45f);

    /// The sky above the golden air: pale at first, then deep blue, so that sand and clay stand out against it.
    private static readonly Vector3 Pale = new(0.30f, 0.56f, 0.92f);
    private static readonly Vector3 Above = new(0.04f, 0.17f, 0.62f);

    /// The dust changes from dark to bright between these strengths of the sunlight.
    private const float Dark = 0.5f;
    private const float Bright = 5;

    /// At night the sky is deep blue above, and the sand near the ground reflects a little of the lamps' light.
    private static readonly Vector3 NightTop = new(0.020f, 0.022f, 0.085f);
    private static readonly Vector3 NightMiddle = new(0.060f, 0.046f, 0.135f);
    private static readonly Vector3 NightEdge = new(0.175f, 0.100f, 0.150f);

    /// Added because moonlight alone would make the sand grey.
    private static readonly Vector3 NightGlow = new(0.19f, 0.18f, 0.40f);

    /// The radius of the wall's foot and the height of its top, in metres.
    public float Radius { get; init; } = 162;
    public float Height { get; init; } = 195;

    /// The storm's strength, from 1 to 0 as it ends. It sinks and thins meanwhile.
    public float Strength { get; init; } = 1;
    public Vector2 Wind { get; init; } = FromIsland;

    /// The share of the storm around an eye: 0 outside the wall, 1 behind it.
    public float ShareAt(Vector3 eye) => Strength * Math.Clamp((Radius - Vector2.Distance(new(eye.X, eye.Z), Middle)) / Wall, 0, 1);

    /// The light of an hour as changed by the storm: the sun is a disc, everything distant is sand, lamps are on.
    public static Mood Over(Mood hour, Vector2 wind, float share)
    {
        var bright = Math.Clamp((hour.SunLight.Length() - Dark) / (Bright - Dark), 0.1f, 1);
        return Mood.Blend(
            hour,
            hour with
            {
                SunLight = hour.SunLight * new Vector3(0.66f, 0.60f, 0.54f),
                SkyTop = Vector3.Max(NightTop, Above * bright),
                SkyMiddle = Vector3.Max(NightMiddle, Pale * bright),
                SkyEdge = Vector3.Max(NightEdge, Sand * 0.74f * bright),
                SunGlow = new Vector3(1.0f, 0.58f, 0.24f) * bright,
                // The light nearby stays that of the evening, even after sunset: blue people against brown air.
                AmbientSky = Vector3.Lerp(Vector3.Max(hour.AmbientSky, NightGlow), new(0.38f, 0.44f, 0.68f), bright),
                AmbientGround = Vector3.Lerp(hour.AmbientGround, new(0.42f, 0.25f, 0.22f), bright),
                HazeDensity = 0.0022f,
                HazeHeight = 26,
                HazeBlue = 0.35f,
                Night = Math.Max(hour.Night, 0.6f),
                LitShare = 0.8f,
                Wet = 0,
                Dust = 1,
                Wind = wind,
                Exposure = Math.Max(hour.Exposure, 0.62f),
                Bloom = 0.2f,
                Contrast = 0.42f,
                Vividness = 1.12f,
                ShadeTint = new(0.98f, 0.97f, 1.06f),
                LightTint = new(1.03f, 1.0f, 0.95f),
            },
            share
        );
    }
}
