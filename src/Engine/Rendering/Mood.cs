namespace Engine.Rendering;

/// Light and air at one time of day. Colours are linear; their length is their strength.
public sealed record Mood
{
    /// The sun's heading in degrees, clockwise from north. At night it is the moon's.
    public float SunAzimuth { get; init; } = 236;

    /// The sun's angle above the horizon, in degrees.
    public float SunHeight { get; init; } = 31;

    public Vector3 SunLight { get; init; } = new(3.9f, 2.85f, 1.75f);
    public Vector3 SkyTop { get; init; } = new(0.08f, 0.34f, 1.0f);
    public Vector3 SkyMiddle { get; init; } = new(0.42f, 0.96f, 1.6f);
    public Vector3 SkyEdge { get; init; } = new(2.2f, 2.08f, 1.85f);
    public Vector3 SunGlow { get; init; } = new(1.0f, 0.62f, 0.28f);
    public Vector3 AmbientSky { get; init; } = new(0.74f, 0.90f, 1.26f);
    public Vector3 AmbientGround { get; init; } = new(0.68f, 0.54f, 0.47f);

    /// The density of the haze at sea level, per metre.
    public float HazeDensity { get; init; } = 0.00023f;

    /// The height in metres at which the haze has thinned to a third.
    public float HazeHeight { get; init; } = 190;

    /// How much more blue light is scattered than red.
    public float HazeBlue { get; init; } = 0.7f;
    public float HazeBrightness { get; init; } = 1;

    /// How dark it is: 0 by day and 1 at night. For lamps, stars and the moon.
    public float Night { get; init; }

    /// The share of all windows that are lit.
    public float LitShare { get; init; } = 0.05f;

    /// How wet the streets are, from 0 to 1. Wet streets mirror the city.
    public float Wet { get; init; }

    /// The height of a mirroring floor, if it is not the street.
    public float? WetFloor { get; init; }

    /// The sand in the air. At 1 only the sun's disc is visible in the sky.
    public float Dust { get; init; }

    /// The direction of the wind in the world. At a length of 1 it bends palms.
    public Vector2 Wind { get; init; }

    public float Exposure { get; init; } = 0.47f;
    public float Bloom { get; init; } = 0.10f;
    public Vector3 ShadeTint { get; init; } = new(0.97f, 0.98f, 1.05f);
    public Vector3 LightTint { get; init; } = new(1.02f, 1.0f, 0.975f);
    public float Vividness { get; init; } = 1.18f;
    public float Contrast { get; init; } = 0.38f;

    public static Mood Day { get; } = new();

    public static Mood Dusk { get; } =
        new()
        {
            SunAzimuth = 262,
            SunHeight = 7,
            SunLight = new(5.0f, 2.45f, 0.95f),
            SkyTop = new(0.04f, 0.12f, 0.42f),
            SkyMiddle = new(0.42f, 0.31f, 0.56f),
            SkyEdge = new(1.6f, 0.70f, 0.28f),
            SunGlow = new(2.2f, 0.80f, 0.20f),
            AmbientSky = new(0.33f, 0.43f, 0.68f),
            AmbientGround = new(0.33f, 0.24f, 0.25f),
            HazeDensity = 0.0007f,
            Night = 0.55f,
            LitShare = 0.42f,
            Exposure = 0.72f,
            Bloom = 0.16f,
            Contrast = 0.3f,
            ShadeTint = new(0.96f, 0.98f, 1.07f),
        };

    public static Mood Dark { get; } =
        new()
        {
            SunAzimuth = 150,
            SunHeight = 38,
            SunLight = new(0.36f, 0.55f, 1.02f),
            SkyTop = new(0.008f, 0.014f, 0.055f),
            SkyMiddle = new(0.026f, 0.035f, 0.12f),
            SkyEdge = new(0.13f, 0.09f, 0.22f),
            SunGlow = new(0.05f, 0.07f, 0.14f),
            AmbientSky = new(0.15f, 0.205f, 0.42f),
            AmbientGround = new(0.16f, 0.125f, 0.17f),
            HazeDensity = 0.0014f,
            Night = 1,
            LitShare = 0.55f,
            Wet = 0.8f,
            Exposure = 1.08f,
            Bloom = 0.2f,
            ShadeTint = new(0.95f, 0.97f, 1.09f),
            Contrast = 0.12f,
        };

    public Vector3 ToSun
    {
        get
        {
            var azimuth = SunAzimuth * MathF.PI / 180;
            var height = SunHeight * MathF.PI / 180;
            return new(MathF.Sin(azimuth) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(azimuth) * MathF.Cos(height));
        }
    }

    /// The light between two times of day. The sun takes the short way round.
    public static Mood Blend(Mood from, Mood to, float share)
    {
        if (share <= 0)
            return from;
        if (share >= 1)
            return to;
        return new()
        {
            SunAzimuth = from.SunAzimuth + (MathF.IEEERemainder(to.SunAzimuth - from.SunAzimuth, 360) * share),
            SunHeight = Mix(from.SunHeight, to.SunHeight),
            SunLight = Tone(from.SunLight, to.SunLight),
            SkyTop = Tone(from.SkyTop, to.SkyTop),
            SkyMiddle = Tone(from.SkyMiddle, to.SkyMiddle),
            SkyEdge = Tone(from.SkyEdge, to.SkyEdge),
            SunGlow = Tone(from.SunGlow, to.SunGlow),
            AmbientSky = Tone(from.AmbientSky, to.AmbientSky),
            AmbientGround = Tone(from.AmbientGround, to.AmbientGround),
            HazeDensity = Mix(from.HazeDensity, to.HazeDensity),
            HazeHeight = Mix(from.HazeHeight, to.HazeHeight),
            HazeBlue = Mix(from.HazeBlue, to.HazeBlue),
            HazeBrightness = Mix(from.HazeBrightness, to.HazeBrightness),
            Night = Mix(from.Night, to.Night),
            LitShare = Mix(from.LitShare, to.LitShare),
            Wet = Mix(from.Wet, to.Wet),
            Dust = Mix(from.Dust, to.Dust),
            Wind = Vector2.Lerp(from.Wind, to.Wind, share),
            Exposure = Mix(from.Exposure, to.Exposure),
            Bloom = Mix(from.Bloom, to.Bloom),
            ShadeTint = Tone(from.ShadeTint, to.ShadeTint),
            LightTint = Tone(from.LightTint, to.LightTint),
            Vividness = Mix(from.Vividness, to.Vividness),
            Contrast = Mix(from.Contrast, to.Contrast),
        };

        float Mix(float a, float b) => a + (b - a) * share;
        Vector3 Tone(Vector3 a, Vector3 b) => Vector3.Lerp(a, b, share);
    }
}
