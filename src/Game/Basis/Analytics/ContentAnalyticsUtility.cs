/*
 * Reduces a piece of content to a type and a value, both as text, for use as event fields.
 * CreateContentInfo joins the results of the other two methods, which can also be called alone.
 */
using System.Globalization;

namespace Korrin;

/// Describes what was obtained.
public static class ContentAnalyticsUtility
{
    public static Dictionary<string, object?> CreateContentInfo(IContent? content) =>
        new() { ["ContentType"] = GetContentType(content), ["ContentValue"] = GetContentValue(content) };

    /// <summary>
    /// The names come from the classes, so renaming a class changes what is reported: SkillContent
    /// gives "Skill". A resource is named by its own class instead of the wrapper's, and null stays
    /// null.
    /// </summary>
    public static string? GetContentType(IContent? content) =>
        content is ResourceContent resource
            ? resource.Resource.GetType().Name
            : content?.GetType().Name.Replace("Content", "", StringComparison.Ordinal);

    /// <summary>
    /// An amount or an id, depending on the kind. Null and kinds without a case give an empty
    /// string, so a new kind needs its own line here.
    /// </summary>
    public static string GetContentValue(IContent? content) =>
        content switch
        {
            ResourceContent resource => resource.Resource.Amount.ToString(CultureInfo.InvariantCulture),
            HealCharacterContent heal => heal.AdditionalNormalizedHeal.ToString(CultureInfo.InvariantCulture),
            SkillContent skill => $"{skill.SkillId}",
            TemporarySkillContent skill => $"{skill.SkillId}",
            CharacterContent hero => $"{hero.CharacterId}",
            TemporaryCharacterContent hero => $"{hero.CharacterId}",
            GadgetContent gadget => $"{gadget.GadgetId}",
            CharacterSkinContent skin => $"{skin.CharacterSkinId}",
            CharacterSkinProgressionRewardContent skin => $"{skin.CharacterSkinId}",
            EquipmentContent equipment => $"{equipment.EquipmentId}",
            _ => "",
        };
}
