using Newtonsoft.Json;
using R3;

namespace Korrin.Units.CoreUnit;

/// The input of an enemy, which wants to go where it looks.
public sealed class EnemyInput : AbstractUnitInput
{
    public override Vector3 Direction => Unit.Body.Forward;

    /// The direction as it is now; the property never changes.
    [JsonIgnore]
    public override ReactiveProperty<Vector3> ReactiveDirection => new(Direction);
}
