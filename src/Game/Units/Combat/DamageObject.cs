using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// One hit. Everybody on its way may change it, so whoever strikes sends a copy of what designers have settled.
public sealed class DamageObject
{
    public DamageObject() { }

    public DamageObject(DamageObject source)
    {
        Data = new(source.Data);
        Collider = source.Collider;
        TemporaryData = source.TemporaryData with { };
    }

    public DamageData Data { get; init; } = new();
    public DamageCollider Collider { get; init; } = new();

    [JsonIgnore]
    public DamageTemporaryData TemporaryData { get; } = new();
}
