using Korrin.Common.Metagame.Core;
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// The settings of one reaction. The class decides which reaction is used.
public abstract class UnitReactionData : ICloneable<UnitReactionData>
{
    private const string Ending = "ReactionData";

    /// The attributes that the unit has during the reaction.
    public IReadOnlyList<UnitAttribute> TemporaryAttributes { get; init; } = [];

    [JsonIgnore]
    public Type ReactionType =>
        UnitReactionsUtility.GetReactionType(this) ?? throw new InvalidOperationException($"No reaction belongs to {GetType().Name}.");

    [JsonIgnore]
    public string Name => GetType().Name.Replace(Ending, "");

    public virtual UnitReactionData Clone() => (UnitReactionData)MemberwiseClone();
}
