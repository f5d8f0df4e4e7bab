using Korrin.Common.Metagame.Core;
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// One thing that happens to a unit: what designers say of it. The class chooses the reaction.
public abstract class UnitReactionData : ICloneable<UnitReactionData>
{
    private const string Ending = "ReactionData";

    /// What the unit holds as long as it lasts.
    public IReadOnlyList<UnitAttribute> TemporaryAttributes { get; init; } = [];

    [JsonIgnore]
    public Type ReactionType =>
        UnitReactionsUtility.GetReactionType(this) ?? throw new InvalidOperationException($"No reaction belongs to {GetType().Name}.");

    [JsonIgnore]
    public string Name => GetType().Name.Replace(Ending, "");

    public virtual UnitReactionData Clone() => (UnitReactionData)MemberwiseClone();
}
