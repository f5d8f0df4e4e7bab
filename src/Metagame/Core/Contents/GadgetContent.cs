/*
 * Grants a gadget and says whether to equip it at once.
 */
namespace Korrin.Common.Metagame.Core;

public sealed class GadgetContent(GadgetId gadgetId, bool equipImmediately) : IUniqueContent
{
    public GadgetId GadgetId { get; private set; } = gadgetId.NotEmpty();
    public bool EquipImmediately { get; set; } = equipImmediately;

    /// <summary>
    /// Compares the gadget only; EquipImmediately plays no part.
    /// </summary>
    public bool IsMatch(IContent? other) => other is GadgetContent content && content.GadgetId == GadgetId;

    public IContent Clone() => new GadgetContent(GadgetId, EquipImmediately);
}
