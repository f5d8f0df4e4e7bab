namespace Korrin.Common.Metagame.Core;

/// A district of the city.
public sealed class DistrictId(string? value = "") : StringEntityId<DistrictId>(value)
{
    public static readonly DistrictId Business = new("Business");
    public static readonly DistrictId Chinatown = new("Chinatown");
    public static readonly DistrictId SandIsland = new("SandIsland");
    public static readonly DistrictId Summer = new("Summer");
    public static readonly DistrictId WizardsVillage = new("WizardsVillage");

    /// The districts whose progress is listed: only this one.
    public static readonly IReadOnlyList<DistrictId> All = [WizardsVillage];
}
