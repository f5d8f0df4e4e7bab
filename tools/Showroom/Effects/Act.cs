namespace Korrin.Showroom;

/// One attack, told by a clock. Places are metres from the middle: right, up, away from the camera.
internal sealed record Act
{
    public required string Place { get; init; }
    /// From where the place is entered.
    public Vector3 Middle { get; init; }
    public float Turn { get; init; }
    public Mood Mood { get; init; } = Mood.Day;
    public Vector3 Eye { get; init; } = new(0, 2.7f, -6.4f);
    public Vector3 LooksAt { get; init; } = new(0, 1.25f, 1);
    public float FieldOfView { get; init; } = 42;
    public required IReadOnlyList<Role> Roles { get; init; }
    public IReadOnlyList<Onlooker> Onlookers { get; init; } = [];
    public IReadOnlyList<ActEffect> Cues { get; init; } = [];
    /// When pictures are taken.
    public required IReadOnlyList<float> Moments { get; init; }
}

/// Who is there. Seconds are of the act.
internal sealed record Role(string Who, Vector3 At, float Heading)
{
    public IReadOnlyList<(float At, string Trigger, int Index)> Does { get; init; } = [];
    public IReadOnlyList<ActWay> Ways { get; init; } = [];
    public float AppearsAt { get; init; }
    public float GoneAt { get; init; } = float.PositiveInfinity;
    /// Crumbles until it is gone.
    public float CrumblesFor { get; init; }
    public string Holds { get; init; } = "";
}

/// An effect from one place to another, over a bow so high. What flies is gone when it arrives.
internal sealed record ActEffect(float At, string Effect, Vector3 From)
{
    public Vector3? To { get; init; }
    public float Bow { get; init; }
    public float Seconds { get; init; } = 3;
    public float Size { get; init; } = 1;
    public float Heading { get; init; }
    public bool FacesCamera { get; init; }
}

internal sealed record ActWay(float From, float Until, Vector3 To, float Bow = 0);

internal sealed record Onlooker(string Who, Vector3 At, float Heading, string Clip = "WatchFight");
