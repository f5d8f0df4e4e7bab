using Newtonsoft.Json;
using R3;

namespace Korrin.Units.CoreUnit;

/// The input of an enemy. Its direction is the one in which the body looks.
public sealed class EnemyInput : AbstractUnitInput
{
    public override Vector3 Direction => Unit.Body.Forward;

    /// Holds the direction at the time of the call and never changes.
    [JsonIgnore]
    public override ReactiveProperty<Vector3> ReactiveDirection => new(Direction);
}
