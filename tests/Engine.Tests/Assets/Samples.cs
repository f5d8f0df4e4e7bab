/*
 * Sample types for the document tests. Door and Plate are components that test documents name by
 * `$type`; a Plate holds references to doors, transforms and objects, and its step actions change
 * them when run. Potion, the effects and DoorSound give a document different kinds of value to
 * fill in, most with a default that stays when nothing is given.
 */
namespace Engine.Tests.Assets;

public sealed class Potion : Asset
{
    public required string Title { get; init; }
    public int Price { get; init; } = 10;
    public float Strength { get; init; }
    public Taste Taste { get; init; }
    public Color Color { get; init; }
    public Vector3 Offset { get; init; }
    public Interval Range { get; init; }
    public Curve Fading { get; init; } = new();
    public Layers Hits { get; init; }
    public TimeSpan Time { get; init; }
    public IReadOnlyList<Effect> Effects { get; init; } = [];
    public IReadOnlyDictionary<Taste, int> Recipe { get; init; } = new Dictionary<Taste, int>();
    public Potion? Stronger { get; init; }
    public PotionId Key { get; init; }
    public Shape Flask { get; init; }
    public IReadOnlyDictionary<int, string> Ranks { get; init; } = new Dictionary<int, string>();
}

public enum Taste
{
    Sweet,
    Sour,
    Bitter,
}

public readonly record struct PotionId(string Value);

public abstract record Effect;

public sealed record HealEffect(int Amount, float Delay = 0.5f) : Effect;

public sealed record SpeedEffect : Effect
{
    public required float Factor { get; init; }
}

public sealed class Door : SceneComponent
{
    public float Height { get; set; } = 3;
    public string Sign { get; set; } = "";
    /// <summary>
    /// Grows by one per call of Open and cannot be set from outside, so tests can count how often
    /// an action ran, and on which door.
    /// </summary>
    public int Opened { get; private set; }
    public DoorSound Sound { get; init; } = new();

    public void Open() => Opened++;

    /// <summary>
    /// Without a height this sets 1, not the 3 a new door has.
    /// </summary>
    public void Paint(string sign, float height = 1)
    {
        Sign = sign;
        Height = height;
    }
}

/// <summary>
/// Being a record, it compares by value, so tests can match a loaded sound against a new one.
/// </summary>
public sealed record DoorSound
{
    public float Volume { get; init; } = 1;
    public string Name { get; init; } = "creak";
}

public sealed class Plate : SceneComponent
{
    public required Door Door { get; init; }
    public Transform? Way { get; init; }
    public IReadOnlyList<Door> Others { get; init; } = [];
    public DesignerActions StepActions { get; init; } = new();
    public SceneObject? Reward { get; init; }
}
