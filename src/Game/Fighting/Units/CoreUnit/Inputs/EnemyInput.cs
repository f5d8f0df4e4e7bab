using Newtonsoft.Json;
using R3;

namespace Korrin.Units.CoreUnit;

/// Wants to go where it looks.
public sealed class EnemyInput : AbstractUnitInput
{
    public override Vector3 Direction => Unit.Body.Forward;

    /// As it is now; it never changes.
    [JsonIgnore]
    public override ReactiveProperty<Vector3> ReactiveDirection => new(Direction);
}
