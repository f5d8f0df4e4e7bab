namespace Korrin.Units.CoreUnit.Skills;

/// The length of a zip, and where the hero is when it starts.
public enum WebZipType
{
    ShortGround = 0,
    ShortPillar = 1,
    ShortAir = 2,
    LongGround = 3,
    LongPillar = 4,
    LongAir = 5,
}

/// Movement and animations of one kind of zip. Metres and seconds.
public sealed record WebZipConfig
{
    /// Whether a shooting animation comes before the flight.
    public bool HasShootAnimation { get; init; }
    public AnimatorTriggerInfo? WebShootAniamtion { get; init; }

    /// The animation of the push at the start of the flight.
    public AnimatorTriggerInfo? JumpAniamtion { get; init; }

    /// Shares of the speed, over the time of the acceleration.
    public Curve AccelerationPattern { get; init; } = Curve.Constant(1);
    public float AccelerationDuration { get; init; }

    /// The speed of the flight. A hero who is already faster keeps that speed.
    public float FlySpeed { get; init; }

    /// The animation of the flight. It replaces FlyStyle.
    public AnimatorTriggerInfo? FlyAniamtion { get; init; }
    public string FlyStyle { get; init; } = "WebZip";
    public int FlyStyleId { get; init; }

    /// The share of the landing over the share of its time. The landing begins CompleteFlyDistance metres before the target.
    public Curve LandingPattern { get; init; } = Curve.Line(0, 0, 1, 1);
    public float LandTimeScale { get; init; } = 1;
    public float CompleteFlyDistance { get; init; }
    public MathWebBehaviourPreset? SpawnWebData { get; init; }
    public MathWebBehaviourPreset? DestroyWebData { get; init; }
}
