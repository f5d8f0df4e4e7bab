namespace Engine.Rendering;

/// A storm that stands round a place: from outside a turning wall of dust, behind it wind and sand in the air.
public sealed record Storm(Vector2 Middle)
{
    /// Metres on which the air turns from clear to full of sand.
    private const float Wall = 20;

    /// Where the storm comes from, as the flags of the island show.
    public static readonly Vector2 FromIsland = new(0.94f, -0.34f);
    private static readonly Vector3 Sand = new(1.22f, 0.80f, 0.45f);

    /// Above the golden air the sky is dim, and less yellow than anything below; higher up its blue comes through.
    private static readonly Vector3 Dusky = new(0.50f, 0.36f, 0.42f);
    private static readonly Vector3 Above = new(0.08f, 0.17f, 0.46f);

    /// The strengths of the hour's light between which the dust goes from dark to bright.
    private const float Dark = 0.5f;
    private const float Bright = 5;

    /// By night the sky is deep blue above, and the sand near the ground holds a little of the lamps' glow.
    private static readonly Vector3 NightTop = new(0.020f, 0.022f, 0.085f);
    private static readonly Vector3 NightMiddle = new(0.060f, 0.046f, 0.135f);
    private static readonly Vector3 NightEdge = new(0.175f, 0.100f, 0.150f);

    /// Moonlight alone would turn the sand grey.
    private static readonly Vector3 NightGlow = new(0.27f, 0.13f, 0.30f);

    /// The radius of the wall's foot, and the height of its crown, in metres.
    public float Radius { get; init; } = 162;
    public float Height { get; init; } = 195;

    /// The storm's strength, from 1 down to 0 as it dies away: it sinks and thins.
    public float Strength { get; init; } = 1;
    public Vector2 Wind { get; init; } = FromIsland;

    /// How much of the storm is around an eye: 0 before the wall, 1 behind it.
    public float ShareAt(Vector3 eye) => Strength * Math.Clamp((Radius - Vector2.Distance(new(eye.X, eye.Z), Middle)) / Wall, 0, 1);

    /// An hour's light in the storm: the sun is a disc, everything far is sand, lamps are on.
    public static Mood Over(Mood hour, Vector2 wind, float share)
    {
        var bright = Math.Clamp((hour.SunLight.Length() - Dark) / (Bright - Dark), 0.1f, 1);
        return Mood.Blend(
            hour,
            hour with
            {
                SunLight = hour.SunLight * new Vector3(0.62f, 0.49f, 0.35f),
                SkyTop = Vector3.Max(NightTop, Above * bright),
                SkyMiddle = Vector3.Max(NightMiddle, Dusky * bright),
                SkyEdge = Vector3.Max(NightEdge, Sand * 0.74f * bright),
                SunGlow = new Vector3(1.4f, 0.84f, 0.38f) * bright,
                // The light near by stays that of the evening, even after sunset: blue people before brown air.
                AmbientSky = Vector3.Lerp(Vector3.Max(hour.AmbientSky, NightGlow), new(0.45f, 0.40f, 0.50f), bright),
                AmbientGround = Vector3.Lerp(hour.AmbientGround, new(0.42f, 0.25f, 0.22f), bright),
                HazeDensity = 0.0052f,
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
                ShadeTint = new(1.02f, 0.96f, 1.0f),
                LightTint = new(1.03f, 1.0f, 0.95f),
            },
            share
        );
    }
}
