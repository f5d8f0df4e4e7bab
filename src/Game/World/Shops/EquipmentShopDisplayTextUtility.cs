using System.Globalization;
using Korrin.Common.Metagame.Configuration.LogicOperations;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.World;

/// Texts for prices and conditions.
public static class EquipmentShopDisplayTextUtility
{
    /// The text of a price; empty if it is free.
    public static string FormatPrice(IPrice? price) =>
        price is ResourcePrice { Resources: { } resources } ? Join(resources.Select(FormatResourceAmount)) : "";

    public static string FormatResourceAmount(IResource? resource) => resource is null ? "" : Texts.Number(resource.Amount);

    public static string FormatConditions(IReadOnlyList<IConditionConfig>? conditions, string fallbackLabel) =>
        conditions is not { Count: > 0 } ? fallbackLabel : Join(conditions.Select(FormatCondition));

    /// The text of a condition; its type name if there is no text for it.
    public static string FormatCondition(IConditionConfig? condition)
    {
        if (condition is null)
            return "";
        var name = condition.GetType().Name;
        var wanted = condition switch
        {
            CampaignLevelGreaterConditionConfig { RequiredCampaignLevel: var passed } => passed + 1,
            CharactersObtainedCountConditionConfig { Count: var heroes } => heroes,
            _ => 0,
        };
        return Texts.Find($"condition/{name}") is null
            ? name
            : Texts.Get($"condition/{name}", ("Param1", wanted.ToString(CultureInfo.InvariantCulture)));
    }

    /// The text with this id; the id itself if there is none.
    public static string GetLocalizedText(LocalizationId? id) => string.IsNullOrEmpty(id) ? "" : Texts.Get(id!);

    private static string Join(IEnumerable<string> texts) => string.Join(" ", texts.Where(text => !string.IsNullOrWhiteSpace(text)));
}
