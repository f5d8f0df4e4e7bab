namespace Korrin.Common.Metagame.Core;

/// A hero's gadget.
public sealed class GadgetId(string? value = "") : StringEntityId<GadgetId>(value)
{
    /// The gadget's icon bears its name.
    public static explicit operator SpriteAssetId(GadgetId? id) => new((string?)id);
}
