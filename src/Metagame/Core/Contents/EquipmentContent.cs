/*
 * Grants a piece of equipment and says whether to put it on at once.
 */
namespace Korrin.Common.Metagame.Core;

public sealed class EquipmentContent(EquipmentId equipmentId, bool equipImmediately) : IUniqueContent
{
    public EquipmentId EquipmentId { get; private set; } = equipmentId.NotEmpty();
    public bool EquipImmediately { get; set; } = equipImmediately;

    /// <summary>
    /// EquipImmediately is ignored, so it never separates two grants.
    /// </summary>
    public bool IsMatch(IContent? other) => other is EquipmentContent content && content.EquipmentId == EquipmentId;

    public IContent Clone() => new EquipmentContent(EquipmentId, EquipImmediately);
}
